#include "foundation/device/InputController.h"

#include <algorithm>

#include "engine/canvas/Touchable.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"

namespace
{
Vector3 InScreenWidths(const Touch& touch)
{
    return touch.position / static_cast<float>(Screen::Width());
}
} // namespace

void InputController::OnUpdate()
{
    ForgetSpentFingers();
    if (Input::Touches().empty())
        return;

    if (_isInputDetectionActive)
        FollowTouch(Touch(FollowedTouch()));
}

void InputController::ForgetSpentFingers()
{
    const auto hasGone = [](int finger)
    {
        const auto isStillThere = [finger](const Touch& touch) { return touch.id == finger && !touch.HasEnded(); };
        return std::ranges::none_of(Input::Touches(), isStillThere);
    };
    std::erase_if(_spentFingers, hasGone);
}

const Touch& InputController::FollowedTouch() const
{
    const auto& touches = Input::Touches();
    if (!_followsLastFinger)
        return touches.front();
    const auto followed = std::ranges::find(touches, _followedFinger, &Touch::id);
    return followed != touches.end() && _isHolding && _isHolding() ? *followed : touches.back();
}

void InputController::FollowTouch(const Touch& touch)
{
    const auto isOneBefore = [&](const Touch& other)
    { return other.id == _followedFinger && other.id != touch.id && other.phase != TouchPhase::Ended; };
    switch (touch.phase)
    {
    case TouchPhase::Began:
        if (std::ranges::any_of(Input::Touches(), isOneBefore))
            CancelTouch();
        if (_isTouchDown)
            SimulateTouchUp(); // of one that was lifted just now, or while detection was off
        BeginTouch(touch);
        break;
    case TouchPhase::Moved:
    case TouchPhase::Stationary:
        if (_isTouchDown)
            DragTouch(touch);
        else if (_takesEarlyTouches && !_spentFingers.contains(touch.id) && !UiPointers::BeganOverUi(touch.id))
            BeginTouch(touch);
        break;
    case TouchPhase::Ended:
        // It may have gone on in the frame in which it was lifted.
        if (_isTouchDown && InScreenWidths(touch) != _touchPreviousPos)
            DragTouch(touch);
        if (_isTouchDown)
            SimulateTouchUp();
        break;
    case TouchPhase::Cancelled:
        CancelTouch();
        break;
    }
}

void InputController::BeginTouch(const Touch& touch)
{
    if (!_inputCamera || !_inputCamera->IsEnabled())
        return;
    if (Colliders::At(_inputCamera->ScreenToWorld(touch.start), _uiLayerMask))
        return;

    _isTouchDown = true;
    _followedFinger = touch.id;
    _touchTotalDragDelta = {};
    _touchPreviousPos = InScreenWidths(touch);
    OnTouchDown.Raise();
}

void InputController::DragTouch(const Touch& touch)
{
    const Vector3 current = InScreenWidths(touch);
    const Vector3 delta = current - _touchPreviousPos;
    _touchPreviousPos = current;
    _touchTotalDragDelta += delta;
    OnTouchDrag.Raise(delta, _touchTotalDragDelta);
}

void InputController::SimulateTouchUp()
{
    _isTouchDown = false;
    _touchTotalDragDelta = {};
    OnTouchUp.Raise();
}

void InputController::CancelTouch()
{
    if (!std::exchange(_isTouchDown, false))
        return;
    _spentFingers.insert(_followedFinger);
    _touchTotalDragDelta = {};
    OnTouchCancelled.Raise();
}

void InputController::SimulateTouchDownForTheFirstTime()
{
    if (auto handler = Object().Find<PressHandler>())
        handler->OnPointerDown({});
}

void InputController::OnAppPause(bool isPaused)
{
    if (isPaused)
        CancelTouch();
}
