/*
 * Makes sure that a UI visual has a rectangle, takes its bounds from it, and decides whether and
 * where it can be touched.
 */
#include "engine/canvas/Touchable.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/UiGroup.h"

UiVisual::UiVisual()
{
    if (!Object().Rectangle())
        Object().Add<UiRect>();
}

Rect UiVisual::LocalBounds() const
{
    return Object().Rectangle()->LocalRect();
}

bool UiVisual::IsTouchable() const
{
    return TakesTouches && !IsDestroyed() && IsActiveAndEnabled() && UiGroup::LetsTouch(Object());
}

bool UiVisual::TouchArea::Contains(Vector2 worldPoint) const
{
    const auto canvas = Object().FindInParents<Canvas>();
    // Box and clip area are both asked about this converted point; without a canvas it stays as
    // given.
    const Vector2 point = canvas ? canvas->FromMainWorld(worldPoint) : worldPoint;
    return BoxCollider::Contains(point) && ClipArea::Shows(Object(), point);
}
