/*
 * Judges one swipe from its start, its latest place and two flags that record which direction won.
 * Begin comes first, Follow runs before each Advance, and End clears the flags for the next
 * finger.
 */
#include "menu/strip/PageSwipe.h"

#include <cmath>
#include <utility>

void PageSwipe::Begin(Vector2 place, double time)
{
    _dragStartPos = place;
    _dragStartTime = time;
}

bool PageSwipe::Follow(Vector2 place, float screenHeight)
{
    constexpr float scrollHorizontalStartDistanceOffset = 0.05f;
    constexpr float scrollVerticalStartDistanceOffset = 0.05f;
    const Vector2 way = place - _dragStartPos;
    if (!_isHorizontalDragThresholdDistanceReached && std::fabs(way.x) > scrollHorizontalStartDistanceOffset)
    {
        _isHorizontalDragThresholdDistanceReached = true;
        // Starting from here makes the first Advance return 0, so the strip does not jump by the
        // 0.05 already travelled.
        _lastDragPos = place;
    }
    if (!_isHorizontalDragThresholdDistanceReached && std::fabs(way.y) > scrollVerticalStartDistanceOffset)
        _isVerticalDragThresholdDistanceReached = true;
    return _isHorizontalDragThresholdDistanceReached && !_isVerticalDragThresholdDistanceReached &&
           BeganBetweenBars(screenHeight);
}

float PageSwipe::Advance(Vector2 place)
{
    return place.x - std::exchange(_lastDragPos, place).x;
}

int PageSwipe::TurnedPages(Vector2 place, double time) const
{
    constexpr double scrollTimeLimit = 0.2;
    // A flick needs less way: 0.15 to the right turns to the left page within 0.1 seconds, but
    // turns none after half a second.
    const float threshold = time - _dragStartTime < scrollTimeLimit ? 0.1f : 0.5f;
    const float way = place.x - _dragStartPos.x;
    if (way > threshold)
        return -1;
    return way < -threshold ? 1 : 0;
}

void PageSwipe::End()
{
    _isHorizontalDragThresholdDistanceReached = false;
    _isVerticalDragThresholdDistanceReached = false;
}

bool PageSwipe::BeganBetweenBars(float screenHeight) const
{
    // At a height of 1.78 the swipe has to begin between about 0.30 and 1.60.
    return _dragStartPos.y >= screenHeight / 6 && _dragStartPos.y <= screenHeight - screenHeight / 10;
}
