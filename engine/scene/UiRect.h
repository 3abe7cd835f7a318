#pragma once
#include <array>

#include "engine/core/Rect.h"
#include "engine/scene/Component.h"

// Gives a root rectangle its size, as a canvas does.
class RectSource
{
public:
    virtual ~RectSource() = default;
    virtual Vector2 RootSize() const = 0;
};

// The rectangle of a UI element: it hangs on its parent's rectangle by two anchors (0 to 1) and its
// own pivot. Everything is computed when read, so it is right at any moment.
class UiRect : public Component
{
public:
    UiRect();
    ~UiRect() override;

    Vector2 AnchorMin() const { return _anchorMin; }
    Vector2 AnchorMax() const { return _anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max) { _anchorMin = min, _anchorMax = max; }
    Vector2 Pivot() const { return _pivot; }
    void SetPivot(Vector2 pivot) { _pivot = pivot; }
    void MovePivot(Vector2 pivot); // the rectangle stays where it is

    // From the anchors' reference point to the pivot.
    Vector2 AnchoredPosition() const { return _anchoredPosition; }
    void SetAnchoredPosition(Vector2 position) { _anchoredPosition = position; }

    // The size beyond the anchors; the whole size when both anchors are one point.
    Vector2 SizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(Vector2 size) { _sizeDelta = size; }

    Vector2 Size() const;
    void SetSize(Vector2 size); // keeps the anchors

    // From the anchors to the lower left and the upper right corner.
    Vector2 OffsetMin() const;
    Vector2 OffsetMax() const;
    void SetOffsets(Vector2 min, Vector2 max);

    // In the object's own space, whose origin is the pivot.
    Rect LocalRect() const;
    // Lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> WorldCorners() const;
    bool ContainsWorldPoint(Vector2 point) const;

    // The pivot's place in the parent's space; for SceneObject.
    Vector2 LocalPivotPosition() const;
    void SetLocalPivotPosition(Vector2 position);

    void SetRootSource(const RectSource* source) { _rootSource = source; }

private:
    const UiRect* ParentRect() const;
    Vector2 ParentSize() const;
    Vector2 AnchorPoint() const; // from which the anchored position counts, in the parent's space

    Vector2 _anchorMin{0.5f, 0.5f};
    Vector2 _anchorMax{0.5f, 0.5f};
    Vector2 _pivot{0.5f, 0.5f};
    Vector2 _anchoredPosition;
    Vector2 _sizeDelta{100, 100};
    const RectSource* _rootSource = nullptr;
};
