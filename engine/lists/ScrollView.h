#pragma once
#include "engine/canvas/Touchable.h"
#include "engine/core/Event.h"
#include "engine/scene/UiRect.h"

// Moves its content under its own rectangle: with the finger, on by its momentum, softly back from
// beyond the ends. Buttons inside stay buttons: a finger that moves away scrolls instead.
class ScrollView : public Component, public DragHandler
{
public:
    Ref<UiRect> Content; // a child
    bool ScrollsX = false;
    bool ScrollsY = true;

    // 0 to 1 from the left and from the bottom: {0, 1} shows the beginning of a list.
    Vector2 NormalizedPosition() const;
    void SetNormalizedPosition(Vector2 position);

    Vector2 Velocity() const { return _velocity; } // of the content, units a second
    void SetVelocity(Vector2 velocity) { _velocity = velocity; }

    // With the normalised position, in every frame in which the content has moved.
    Event<Vector2>& Scrolled() { return _scrolled; }

    bool Catch() override;
    void OnDragBegin(const PointerEvent&) override;
    void OnDrag(const PointerEvent&) override;
    void OnDragEnd(const PointerEvent&) override;

protected:
    void OnEnable() override;
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDisable() override;

private:
    Vector2 SpeedUnderFinger(float seconds) const;
    Vector2 FingerPlace(const PointerEvent& pointer) const;
    Vector2 ViewSize() const;
    Rect ContentRect() const; // in the view's space
    Vector2 Overshoot() const;
    void MoveContent(Vector2 by);

    Vector2 _velocity;
    bool _isDragged = false;
    Vector2 _fingerAtGrab;
    Vector2 _contentAtGrab; // where it would be if the ends didn't resist
    Vector2 _lastPosition;
    Event<Vector2> _scrolled;
};
