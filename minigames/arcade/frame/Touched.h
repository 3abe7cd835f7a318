#pragma once
#include "engine/canvas/Touchable.h"
#include "engine/input/Collider.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"

// The thing under the finger that came last, or nothing. Who taps "Continue" twice means nothing below it.
template <class T>
Ref<T> Touched(const Camera& camera, int layer)
{
    if (Input::Touches().empty() || UiPointers::IsSecondTap(Input::Touches().back().id))
        return nullptr;
    const auto collider = Colliders::At(camera.ScreenToWorld(Input::Touches().back().position), 1u << layer);
    return collider ? collider->Object().FindInParents<T>() : nullptr;
}
