#pragma once
#include "engine/canvas/Touchable.h"
#include "engine/input/Input.h"

// Its second tap is meant for what the first one has clicked, not for what has opened there or lay below. So is any tap
// just after that has gone by itself, as when it had waited for an answer.
class DoubleTap
{
public:
    void OnClicked(const Ref<ClickHandler>& clicked, Vector2 place);
    void Look(); // in each frame, whether that is still there
    // Whether the finger that has just come down was meant for another element. So is a third one.
    bool MissesItsGoal(const Touch& touch, const Ref<UiVisual>& element);

private:
    Ref<ClickHandler> _clicked;
    Vector2 _place;
    double _clickedAt = -1; // real seconds
    double _lastTapAt = -1;
    double _seenAt = -1; // after the click
};
