#include "minigames/solitaire/table/HandOrientationElement.h"

#include "engine/scene/SceneObject.h"

void HandOrientationElement::SetOrientation(HandOrientation orientation)
{
    CopyLayout(orientation == HandOrientation::LEFT ? *LeftTransformRef : *RightTransformRef, *RectRoot);
}

void HandOrientationElement::CopyLayout(const UiRect& from, UiRect& to)
{
    to.SetAnchors(from.AnchorMin(), from.AnchorMax());
    to.SetPivot(from.Pivot());
    to.Object().SetLocalScale(from.Object().LocalScale());
    to.SetAnchoredPosition(from.AnchoredPosition());
    to.SetSizeDelta(from.SizeDelta());
}
