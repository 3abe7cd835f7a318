/*
 * Turns the state of the first touch, polled each frame, into begin, drag and end events. _isDown
 * ties them together: moves and lifts count only after a begin that was told.
 */
#include "menu/strip/MenuUIScroll.h"

#include "engine/input/Input.h"
#include "engine/render/Screen.h"

void MenuUIScroll::OnUpdate()
{
    if (Input::Touches().empty())
        return;
    const TouchPhase phase = Input::Touches().front().phase;
    if (phase == TouchPhase::Began && !_isDown)
    {
        _isDown = true;
        Tell(OnDragBegin);
    }
    else if ((phase == TouchPhase::Moved || phase == TouchPhase::Stationary) && _isDown)
        Tell(OnDrag);
    else if (phase == TouchPhase::Ended && _isDown)
    {
        _isDown = false;
        Tell(OnDragEnd);
    }
}

void MenuUIScroll::OnAppPause(bool isPaused)
{
    if (!isPaused)
        return;
    // A finger still down after the pause is ignored until a new touch begins.
    _isDown = false;
    Tell(OnDragEnd);
}

void MenuUIScroll::Tell(Event<Vector2, Vector2>& event)
{
    const Vector2 position = Input::PointerPosition();
    // Both axes are divided by the width: on 1080 by 1920 the centre is {0.5, 0.89}.
    event.Raise(position, position / static_cast<float>(Screen::Width()));
}
