#include "engine/lists/Layout.h"

#include <algorithm>
#include <utility>

#include "engine/scene/SceneObject.h"

namespace
{
std::vector<Layout*>& AllLayouts()
{
    static std::vector<Layout*>& all = *new std::vector<Layout*>;
    return all;
}

int DepthOf(const SceneObject& object)
{
    int depth = 0;
    for (auto parent = object.Parent(); parent; parent = parent->Parent())
        ++depth;
    return depth;
}

// One axis of an element, measured from the group's left or upper edge.
void PlaceX(UiRect& element, float left)
{
    const Vector2 size = element.Size();
    element.SetAnchors({0, element.AnchorMin().y}, {0, element.AnchorMax().y});
    element.SetSize(size);
    element.SetAnchoredPosition({left + size.x * element.Pivot().x, element.AnchoredPosition().y});
}

void PlaceY(UiRect& element, float top)
{
    const Vector2 size = element.Size();
    element.SetAnchors({element.AnchorMin().x, 1}, {element.AnchorMax().x, 1});
    element.SetSize(size);
    element.SetAnchoredPosition({element.AnchoredPosition().x, -top - size.y * (1 - element.Pivot().y)});
}

void StretchX(UiRect& element, float left, float right)
{
    element.SetAnchors({0, element.AnchorMin().y}, {1, element.AnchorMax().y});
    element.SetOffsets({left, element.OffsetMin().y}, {-right, element.OffsetMax().y});
}
} // namespace

Layout::Layout()
{
    AllLayouts().push_back(this);
}

Layout::~Layout()
{
    std::erase(AllLayouts(), this);
}

void Layout::LayOutNow()
{
    LayOutInside(&Object());
}

void Layout::LayOutAll()
{
    LayOutInside(nullptr);
}

UiRect& Layout::Rectangle() const
{
    return *Object().Rectangle();
}

void Layout::LayOutInside(const SceneObject* object)
{
    std::vector<std::pair<int, Layout*>> byDepth;
    for (Layout* layout : AllLayouts())
        if (!layout->IsDestroyed() && layout->IsActiveAndEnabled() && (!object || layout->Object().IsInside(*object)))
            byDepth.emplace_back(-DepthOf(layout->Object()), layout);
    std::stable_sort(byDepth.begin(), byDepth.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
    for (const auto& [depth, layout] : byDepth)
        layout->Arrange();
}

std::vector<UiRect*> LayoutGroup::Elements() const
{
    std::vector<UiRect*> elements;
    for (int i = 0; i < Object().ChildCount(); ++i)
        if (const SceneObject& child = Object().Child(i); child.IsActiveSelf() && child.Rectangle())
            elements.push_back(child.Rectangle());
    return elements;
}

void VerticalLayout::Arrange()
{
    float top = Padding.top;
    for (UiRect* element : Elements())
    {
        if (StretchesWidth)
            StretchX(*element, Padding.left, Padding.right);
        else
            PlaceX(*element, (Rectangle().Size().x + Padding.left - Padding.right - element->Size().x) / 2);
        PlaceY(*element, top);
        top += element->Size().y + Spacing.y;
    }
    if (FitsContent)
        Rectangle().SetSize({Rectangle().Size().x, std::max(0.0f, top - Spacing.y) + Padding.bottom});
}

void HorizontalLayout::Arrange()
{
    float left = Padding.left;
    for (UiRect* element : Elements())
    {
        PlaceX(*element, left);
        PlaceY(*element, (Rectangle().Size().y + Padding.top - Padding.bottom - element->Size().y) / 2);
        left += element->Size().x + Spacing.x;
    }
    if (FitsContent)
        Rectangle().SetSize({std::max(0.0f, left - Spacing.x) + Padding.right, Rectangle().Size().y});
}

void GridLayout::Arrange()
{
    const std::vector<UiRect*> elements = Elements();
    const Vector2 step = CellSize + Spacing;
    const float room = Rectangle().Size().x - Padding.left - Padding.right;
    const int fitting = static_cast<int>((room + Spacing.x) / step.x);
    const int columns = Columns > 0 ? Columns : std::max(1, fitting);
    const int rows = (static_cast<int>(elements.size()) + columns - 1) / columns;
    const float left = Padding.left + (room - columns * step.x + Spacing.x) / 2;

    for (int i = 0; i < static_cast<int>(elements.size()); ++i)
    {
        elements[i]->SetSize(CellSize);
        PlaceX(*elements[i], left + i % columns * step.x);
        PlaceY(*elements[i], Padding.top + i / columns * step.y);
    }
    if (FitsContent)
        Rectangle().SetSize({Rectangle().Size().x, Padding.top + std::max(0.0f, rows * step.y - Spacing.y) + Padding.bottom});
}
