#pragma once
#include <array>

#include "engine/render/SpriteView.h"
#include "engine/scene/Template.h"

// A cup, and what it hides: the pet or a poop, which stays on the cloth while the cup is up and goes along
// under a lowered one.
class MinigameShellCupController : public Component
{
public:
    static constexpr int Layer = 3;
    static constexpr int ItemOrder = 1; // below the cups
    static constexpr float OpeningSeconds = 0.525f;

    // Set by the template.
    Ref<SpriteView> _cup;
    Ref<SpriteView> _shadow;
    std::array<Ref<SpriteView>, 2> _ghosts; // follow a moving cup

    void SetHoldedItem(SceneObject& holdedItem, bool isPet);
    bool GetIsHoldedItemPet() const { return _isHoldedItemPet; }

    // Heights are those of the cup's middle.
    void StartOpeningCup(float openedYPosition, float itemYPosition);
    void StartClosingCup(float closedYPosition);
    void StartShiftingCup(float targetXPosition, int shiftCount); // so many places
    void StartFlyingCup(float targetXPosition, float flyingYOffset); // under the others when it is negative
    void LetHoldedItemJump(); // for joy
    bool IsMoving() const { return _movement.IsRunning(); }

protected:
    void OnLateUpdate() override;

private:
    void Move(Sequence movement);
    void Bow(float depth, float seconds);
    void FollowWithGhosts();
    void PlaceShadow();

    Ref<SceneObject> _holdedItemObject;
    Vector3 _holdedItemScale;
    bool _isHoldedItemPet = false;
    float _itemYPosition = 0;
    std::array<Vector3, 2> _ghostPlaces;
    Tween _movement;
};

extern const Template MinigameShellCupTemplate;
extern const Template MinigameShellPoopTemplate;
