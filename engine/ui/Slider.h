#pragma once
#include "engine/core/Event.h"
#include "engine/ui/Controls.h"

// A knob on a track: follows the finger wherever it comes down on the slider's rectangle.
class Slider : public Component, public PressHandler, public DragHandler
{
public:
    Ref<UiRect> Knob;   // moves between the ends of the slider's rectangle
    Ref<UiRect> Filled; // reaches from the left end to the knob
    float Min = 0;
    float Max = 1;
    bool IsInteractable = true;

    float Value() const { return _value; }
    void SetValue(float value, bool raisesEvent = true);
    Event<float>& Changed() { return _changed; }

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override {}
    void OnDragBegin(const PointerEvent&) override {}
    void OnDrag(const PointerEvent&) override;
    void OnDragEnd(const PointerEvent&) override {}

protected:
    void OnCreate() override;

private:
    void ShowValue();
    void FollowFinger(Vector2 world);

    float _value = 0;
    Event<float> _changed;
};
