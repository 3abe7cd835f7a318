/*
 * Turns a finger's place on the track into a value and shows it by the anchors of knob and
 * filling, so that they keep their share when the slider is resized.
 */
#include "engine/ui/Slider.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

void Slider::SetValue(float value, bool raisesEvent)
{
    value = std::clamp(value, Min, Max);
    const bool hasChanged = value != _value;
    _value = value;
    ShowValue();
    if (hasChanged && raisesEvent)
        _changed.Raise(value);
}

void Slider::OnPointerDown(const PointerEvent& pointer)
{
    FollowFinger(pointer.world);
}

void Slider::OnDrag(const PointerEvent& pointer)
{
    FollowFinger(pointer.world);
}

void Slider::OnCreate()
{
    ShowValue();
}

void Slider::ShowValue()
{
    // An empty range puts the knob at the left end instead of dividing by zero.
    const float share = Max > Min ? (_value - Min) / (Max - Min) : 0;
    if (Knob)
        Knob->SetAnchors({share, 0.5f}, {share, 0.5f});
    if (Filled)
        Filled->SetAnchors({0, 0.5f}, {share, 0.5f});
}

void Slider::FollowFinger(Vector2 world)
{
    if (!IsInteractable || !UiGroup::LetsInteract(Object()))
        return;
    const Rect track = Object().Rectangle()->LocalRect();
    const float x = Object().WorldMatrix().Inverse().Apply(world).x;
    // On a track from -100 to 100, x = 50 gives 0.75.
    SetValue(Lerp(Min, Max, Clamp01((x - track.min.x) / track.Size().x)));
}
