#pragma once
#include "engine/canvas/Touchable.h"
#include "engine/input/Input.h"

// A finger on the UI: whom its events concern, from the press to the release.
class HeldPointer
{
public:
    // One that may not press can still scroll what it came down on.
    HeldPointer(const Touch& touch, const Ref<UiVisual>& pressed, bool mayPress);

    // So far that it no longer taps.
    static bool HasLeftStart(const Touch& touch);
    // Whether something moved below a finger there; now it has stopped.
    static bool Catches(const Ref<UiVisual>& element);

    double Since() const { return _since; }
    bool IsDragging() const { return _isDragging; }
    bool HasClicked() const { return _hasClicked; }
    const Ref<ClickHandler>& Clicked() const { return _clicked; } // it may have gone with its click
    bool Holds(const Ref<UiVisual>& element) const; // as what it presses or would click
    // It clicks and begins to drag only when it is its turn.
    void Step(const Touch& touch, const Ref<UiVisual>& elementBelow, bool isItsTurn);
    void PressNothing(); // it still drags
    void Cancel();

    // Once it has been lifted, and when everybody whom it concerned has gone.
    bool HasEnded() const { return !_press && !_click && !_drag; }

private:
    bool IsDraggedItself(const Ref<PressHandler>& press) const;
    void ForgetWhoHasGone();
    void Drag();
    Vector2 DragStart() const;
    bool IsDragWanted() const;
    void Release(const Ref<UiVisual>& elementBelow);
    void EndPress();

    template <class Handler>
    void Tell(const Ref<Handler>& handler, void (Handler::*event)(const PointerEvent&)) const;
    PointerEvent EventFor(const Component& handler) const;

    Touch _touch;
    double _since; // real seconds
    Ref<PressHandler> _press;
    Ref<ClickHandler> _click;
    Ref<DragHandler> _drag;
    Ref<ClickHandler> _clicked;
    bool _hasClicked = false;
    bool _isOver = true; // over whom it pressed
    bool _isDragging = false;
    bool _isCancelled = false;
};
