#include "engine/canvas/DoubleTap.h"

#include <algorithm>

#include "engine/core/Time.h"
#include "engine/render/Screen.h"
#include "engine/scene/Handler.h"

void DoubleTap::OnClicked(const Ref<ClickHandler>& clicked, Vector2 place)
{
    _clicked = clicked;
    _place = place;
    _clickedAt = _lastTapAt = Time::UnscaledNow();
    _seenAt = -1;
}

void DoubleTap::Look()
{
    if (_clicked)
        _seenAt = Time::UnscaledNow();
}

bool DoubleTap::MissesItsGoal(const Touch& touch, const Ref<UiVisual>& element)
{
    constexpr double longestBreak = 0.3;  // between lifting the finger and its coming back
    constexpr double longestSeries = 0.7; // then a finger that goes on tapping means what it sees
    constexpr double surprise = 0.5;      // as long a player taps on what isn't there any more
    constexpr float longestWay = 0.05f;   // of the screen's shorter side

    const float shorterSide = std::min(Screen::Size().x, Screen::Size().y);
    const double now = Time::UnscaledNow() - Time::UnscaledDelta(); // it has come since then: what opens may take long
    const bool isInSeries = now - _lastTapAt <= longestBreak && now - _clickedAt <= longestSeries;
    const bool isSurprised = !_clicked && now - _seenAt <= surprise;
    if ((!isInSeries && !isSurprised) || Distance(touch.position, _place) > longestWay * shorterSide)
        return false;
    const auto next = element ? FindHandler<ClickHandler>(element->Object()) : nullptr;
    const bool isForIt = next && _clicked && (next == _clicked || (next->IsPlayedWith() && _clicked->IsPlayedWith()));
    if (!isForIt)
        _lastTapAt = Time::UnscaledNow();
    return !isForIt;
}
