#pragma once
#include "engine/ui/Text.h"
#include "engine/scene/Template.h"
#include "engine/tween/Tween.h"

// A speech bubble over a pet. It shows itself, rises, fades, and goes back to the pool.
class PetChatComponent : public Component
{
public:
    static constexpr float FirstHeight = 4; // where the hair ends, in units of a pet view
    static constexpr float LastHeight = 7;

    // Set by the template.
    Ref<Text> _chatText;
    Ref<UiRect> _chatParent;
    Ref<UiRect> _bubble; // as large as the words need

    void ShowChatMessage(const std::string& chatMessage, Callback<> onComplete = {});
    void HideChatMessage();
    void Follow(Ref<SceneObject> pet) { _pet = pet; }
    bool IsOver(const SceneObject& pet) const { return _pet.Get() == &pet; }

    Rect PlaceOverPet() const { return _placeOverPet; } // on its parent, from the middle
    void MakeRoomBelow(float height) { _roomBelow = height; }

protected:
    void OnLateUpdate() override { StandOverPet(); }

private:
    void FitToWords(const std::string& chatMessage);
    void StandOverPet();
    void KeepInSight();
    void MoveUp(float height);

    Ref<SceneObject> _pet; // whom it follows
    float _height = FirstHeight;
    Rect _placeOverPet;
    float _roomBelow = 0; // for others, between the pet and this
    float _rise = 0;      // follows it smoothly
    float _riseSpeed = 0;
    Tween _chatTextSequence;
};

extern const Template PetChatTemplate;
