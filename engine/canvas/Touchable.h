#pragma once
#include "engine/input/Collider.h"
#include "engine/render/Visual.h"

struct PointerEvent
{
    int id = 0;
    Vector2 position; // screen pixels, y up
    Vector2 delta;
    Vector2 world;    // on the canvas of the element
    bool isCancelled = false; // at a drag's end: no finger was lifted
};

// A UI element that is drawn in its rectangle and may take touches (also at alpha 0).
class UiVisual : public Visual
{
public:
    UiVisual();

    bool TakesTouches = false;
    Rect LocalBounds() const override;

    // Takes touches, and no group above lets them fall through.
    bool IsTouchable() const;

private:
    // Lets boards find out that a touch lies over the UI.
    class TouchArea : public BoxCollider
    {
    public:
        explicit TouchArea(const UiVisual& visual) : _visual(visual) {}
        bool Contains(Vector2 worldPoint) const override;
        bool IsAnswering() const override { return _visual.IsTouchable(); }
        int Layer() const override { return Colliders::UiLayer; }

    protected:
        Rect LocalRect() const override { return _visual.LocalBounds(); }

    private:
        const UiVisual& _visual;
    };
    TouchArea _touchArea{*this};
};

// Each kind of event goes to the nearest component upward from the touched element that handles it.
class PressHandler
{
public:
    virtual ~PressHandler() = default;
    virtual void OnPointerDown(const PointerEvent&) = 0;
    virtual void OnPointerUp(const PointerEvent&) = 0; // always follows a down, also when cancelled
    // The finger, still down, has left the element or come back.
    virtual void OnPointerOver(bool /*isOver*/) {}
};
class ClickHandler
{
public:
    virtual ~ClickHandler() = default;
    virtual void OnClick(const PointerEvent&) = 0; // released over the pressed element, never after a drag
    // Cards on a table follow each other in one place: there the second tap may well mean the next one.
    virtual bool IsPlayedWith() const { return false; }
};
class DragHandler
{
public:
    virtual ~DragHandler() = default;
    // A finger has come down on or below this. True: it has caught something that moves, and
    // presses nothing else.
    virtual bool Catch() { return false; }
    // The finger has gone so far that it may want to drag. False: it still clicks.
    virtual bool WantsDrag(const PointerEvent&) { return true; }
    virtual void OnDragBegin(const PointerEvent&) = 0; // after 2 % of the screen's width
    virtual void OnDrag(const PointerEvent&) = 0;
    virtual void OnDragEnd(const PointerEvent&) = 0;
};

// Hands this frame's touches to the UI. One finger plays at a time, others wait for their turn; one that only rests
// on something plays nothing.
class UiPointers
{
public:
    static bool BeganOverUi(int touchId);
    static bool IsSecondTap(int touchId); // of a double tap: it was meant for what the first one has clicked
    static Ref<UiVisual> ElementAt(Vector2 screen);

    // For the frame loop.
    static void Reset();
    static void Step();
    static void Cancel(); // fingers end where they are; nothing is clicked
};
