#pragma once
#include <functional>
#include <set>

#include "engine/core/Event.h"
#include "engine/input/Collider.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"

// Turns one finger into events for the game that is played: the first on the screen, unless the game wants the last.
// A touch that begins on the UI raises nothing for its whole life.
class InputController : public Component
{
public:
    // Set by the scene: through it touches are held against the UI.
    Ref<Camera> _inputCamera;
    uint32_t _uiLayerMask = 1u << Colliders::UiLayer;
    bool _followsLastFinger = false;
    std::function<bool()> _isHolding; // while the game holds something, no later finger counts
    bool _takesEarlyTouches = false; // a finger that came while detection was off counts once it is on

    Event<> OnTouchDown;
    Event<> OnTouchUp;        // the finger was lifted
    Event<> OnTouchCancelled; // it wasn't, but its touch is over: what it held goes back
    // In every frame with the finger down: the way since the last frame, and since the touch down.
    // A way across the whole screen is 1.
    Event<Vector3, Vector3> OnTouchDrag;

    bool _isInputDetectionActive = false;
    void SetInputDetectionStatus(bool isActive) { _isInputDetectionActive = isActive; }

    const Touch& FollowedTouch() const; // while there is any

    // As if the finger had been lifted; raises OnTouchUp in any case.
    void SimulateTouchUp();
    // Ends a held touch as cancelled.
    void CancelTouch();
    // Presses this controller's own object.
    void SimulateTouchDownForTheFirstTime();

protected:
    void OnUpdate() override;
    void OnAppPause(bool isPaused) override;

private:
    void ForgetSpentFingers();
    void FollowTouch(const Touch& touch);
    void BeginTouch(const Touch& touch);
    void DragTouch(const Touch& touch);

    int _followedFinger = 0;
    bool _isTouchDown = false;
    std::set<int> _spentFingers; // their touches were cancelled, though they are still there
    Vector3 _touchPreviousPos;
    Vector3 _touchTotalDragDelta;
};
