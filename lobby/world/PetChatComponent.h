#pragma once
#include <optional>

#include "engine/scene/Template.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"

// A speech bubble beside a pet. It shows itself, rises, fades, and goes back to the pool.
class PetChatComponent : public Component
{
public:
    static constexpr float FirstHeight = 4; // where the hair ends, in units of a pet view
    static constexpr float LastHeight = 7;

    // Set by the template.
    Ref<Text> _chatText;
    Ref<UiRect> _chatParent;
    Ref<UiRect> _bubble; // as large as the words need
    Ref<UiRect> _tail;

    void ShowChatMessage(const std::string& chatMessage, Callback<> onComplete = {});
    void HideChatMessage();
    void Follow(Ref<SceneObject> pet) { _pet = pet; }
    bool IsOver(const SceneObject& pet) const { return _pet.Get() == &pet; }

    // Where it is, ChatBubbles decides. Places are those of its parent.
    bool IsPetInSight() const;
    Rect PlaceAtPet(const Rect& area) const; // over the hair, or below the feet where there is no room above
    std::optional<Vector2> Middle() const;   // none before it has come
    void MoveTo(const Rect& place);          // smoothly, but for the first time
    void SetVisible(bool isVisible);

private:
    void FitToWords(const std::string& chatMessage);
    Vector2 SizeOf(const std::string& words, float widestLine); // they are set then
    Vector2 PlaceOverFeet(float height) const; // in the world's units
    Vector2 Hair(float height) const;
    Vector2 Feet() const { return PlaceOverFeet(0); }

    Ref<SceneObject> _pet; // whom it follows
    float _height = FirstHeight;
    std::optional<Vector2> _way; // from the pet's feet to its middle
    Vector2 _speed;
    Tween _chatTextSequence;
};

extern const Template PetChatTemplate;
