#pragma once
#include <vector>

#include "engine/bodies/ContactHandlers.h"
#include "engine/clips/ClipPlayer.h"
#include "engine/scene/Template.h"

// A hoop on one of the walls. It waits behind the wall until its turn comes; some go up and down then.
class MinigameDunkHoopController : public Component, public ContactHandler
{
public:
    // Set by the template.
    Ref<SceneObject> _parts; // as on the left wall
    Ref<SceneObject> _topPartParent; // the middle of the rim
    Ref<BoxCollider> _dunkTriggerCollider;
    Ref<ClipPlayer> _net;

    // At the height of its rim, or between two: the higher one first.
    void InitializeHoop(bool isHoopOnLeftWall, std::vector<float> yMovementPositions);

    void ShowHoop(Callback<> onComplete = {});
    void HideHoop(Callback<> onComplete = {});
    void StopMoveHoop(); // where it is

    void StartExpandHoop() { Widen(1); }
    void StartShrinkHoop() { Widen(Scale); }
    void SwingNet();
    void OnContactBegan(Collider& /*ball*/) override { SwingNet(); }

    bool GetIsMovingHoop() const { return _yMovementPositions.size() > 1; }
    bool GetIsHoopOnLeftWall() const { return _isHoopOnLeftWall; }
    void SetDunkTriggerColliderStatus(bool isEnabled) { _dunkTriggerCollider->SetEnabled(isEnabled); }

private:
    static constexpr float Scale = 0.75f;

    float Side() const { return _isHoopOnLeftWall ? -1.0f : 1.0f; }
    void Slide(float distanceFromMiddle, Callback<> onComplete);
    void MoveVertically(int target);
    void Widen(float scale);

    bool _isHoopOnLeftWall = false;
    std::vector<float> _yMovementPositions;
    Tween _slide;
    Tween _verticalMovement;
};

extern const Template MinigameDunkHoopTemplate;
