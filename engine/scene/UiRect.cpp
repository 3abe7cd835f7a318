#include "engine/scene/UiRect.h"

#include "engine/scene/SceneObject.h"

UiRect::UiRect()
{
    // An object that already has a place keeps it.
    const Vector3 position = Object().LocalPosition();
    Object()._rectangle = this;
    if (position.XY() != Vector2{})
        SetLocalPivotPosition(position.XY());
}

UiRect::~UiRect()
{
    if (Object()._rectangle == this)
        Object()._rectangle = nullptr;
}

Vector2 UiRect::Size() const
{
    if (_rootSource)
        return _rootSource->RootSize();
    if (_anchorMin == _anchorMax)
        return _sizeDelta;
    return ParentSize() * (_anchorMax - _anchorMin) + _sizeDelta;
}

void UiRect::SetSize(Vector2 size)
{
    _sizeDelta = _anchorMin == _anchorMax ? size : size - ParentSize() * (_anchorMax - _anchorMin);
}

void UiRect::MovePivot(Vector2 pivot)
{
    const Vector2 min = OffsetMin();
    const Vector2 max = OffsetMax();
    _pivot = pivot;
    SetOffsets(min, max);
}

Vector2 UiRect::OffsetMin() const
{
    return _anchoredPosition - _sizeDelta * _pivot;
}

Vector2 UiRect::OffsetMax() const
{
    return _anchoredPosition + _sizeDelta * (Vector2{1, 1} - _pivot);
}

void UiRect::SetOffsets(Vector2 min, Vector2 max)
{
    _sizeDelta = max - min;
    _anchoredPosition = min + _sizeDelta * _pivot;
}

Rect UiRect::LocalRect() const
{
    const Vector2 size = Size();
    const Vector2 min = -(size * _pivot);
    return {min, min + size};
}

std::array<Vector3, 4> UiRect::WorldCorners() const
{
    const Rect rect = LocalRect();
    const Matrix place = Object().WorldMatrix();
    return {place.Apply(rect.min), place.Apply({rect.min.x, rect.max.y}), place.Apply(rect.max),
            place.Apply({rect.max.x, rect.min.y})};
}

bool UiRect::ContainsWorldPoint(Vector2 point) const
{
    const Matrix seen = Object().WorldMatrix().WithoutDepth();
    return !seen.IsFlat() && LocalRect().Contains(seen.Inverse().Apply(point).XY());
}

Vector2 UiRect::LocalPivotPosition() const
{
    return AnchorPoint() + _anchoredPosition;
}

void UiRect::SetLocalPivotPosition(Vector2 position)
{
    _anchoredPosition = position - AnchorPoint();
}

Vector2 UiRect::AnchorPoint() const
{
    const auto* parent = ParentRect();
    if (!parent)
        return {};
    const Vector2 share = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
    return parent->Size() * (share - parent->_pivot);
}

Vector2 UiRect::ParentSize() const
{
    const auto* parent = ParentRect();
    return parent ? parent->Size() : Vector2{};
}

const UiRect* UiRect::ParentRect() const
{
    const auto* parent = Object()._parent;
    return parent ? parent->_rectangle : nullptr;
}
