#pragma once
#include "engine/render/Sorting.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/TweenTargets.h"

// A group's say over everything below it, while it is enabled.
class UiGroup : public Component, public DrawModifier
{
public:
    float Alpha = 1;
    bool IsInteractable = true;
    bool BlocksTouches = true; // false: touches fall through everything below it
    void Modify(DrawScope& scope) const override;

    // What all groups above an object say together.
    static bool LetsInteract(const SceneObject& object);
    static bool LetsTouch(const SceneObject& object);
};

Tween FadeTo(Ref<UiGroup> group, float alpha, float seconds);

// Clips what is drawn below it, and its touches, to its rectangle.
class ClipArea : public Component, public DrawModifier
{
public:
    void Modify(DrawScope& scope) const override;

    // Whether no clip area above an object hides this point of it.
    static bool Shows(const SceneObject& object, Vector2 worldPoint);
};
