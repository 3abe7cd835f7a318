#pragma once
#include "engine/core/Vector.h"

// One finger's way over the pages: whether it pulls them along, and how many it turns. Places and
// lengths are screen widths, y is up.
class PageSwipe
{
public:
    void Begin(Vector2 place, double time);
    // Whether the finger pulls the pages. What it did first decides: once it has gone up or down it never does.
    bool Follow(Vector2 place, float screenHeight);
    float Advance(Vector2 place); // sideways since the last call
    int TurnedPages(Vector2 place, double time) const; // -1: to the page on the left
    void End();

private:
    bool BeganBetweenBars(float screenHeight) const;

    Vector2 _dragStartPos;
    double _dragStartTime = 0;
    Vector2 _lastDragPos;
    bool _isHorizontalDragThresholdDistanceReached = false;
    bool _isVerticalDragThresholdDistanceReached = false;
};
