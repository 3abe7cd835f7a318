/*
 * Builds objects with their components from a parent and a Place. Hang and the functions on top of
 * it make a Place from an edge, corner or the middle; Wide and Tall stretch it along one axis.
 * AddBox then creates the child and applies the Place, filling in the element's own size where
 * none was given. Inside ui, names such as Image and Button mean these functions, so the
 * components are written ::Image and ::Button.
 */
#include "engine/ui/UiBuilder.h"

#include <cmath>

namespace
{
SceneObject& AddBox(ui::Parent parent, const ui::Place& place, const std::string& name, Vector2 ownSize)
{
    SceneObject& object = parent->AddChild(name);
    place.ApplyTo(*object.Add<UiRect>(), ownSize);
    return object;
}

// From an edge or a corner: shares of the parent, and the distance inward.
ui::Place Hang(Vector2 from, Vector2 distance, float width, float height)
{
    // Top(40) has from.y = 1 and gets y = -40, since y is up. The middle, 0.5, keeps the sign, so
    // At can move both ways.
    const Vector2 inward{from.x > 0.5f ? -distance.x : distance.x, from.y > 0.5f ? -distance.y : distance.y};
    return {from, from, from, inward, {width, height}};
}

std::string NameOf(const Sprite& sprite, const std::string& otherwise)
{
    // "icons/gold" becomes "gold". Without a slash, npos + 1 wraps round to 0 and the whole name
    // stays.
    return sprite ? sprite.Name().substr(sprite.Name().rfind('/') + 1) : otherwise;
}

template <class View>
Ref<View> AddScroll(ui::Parent parent, const ui::Place& place)
{
    SceneObject& view = AddBox(parent, place, "Scroll", {400, 400});
    view.Add<ClipArea>();
    // Takes the touches between the elements.
    const auto ground = view.Add<Image>();
    ground->SetColor(Color::Clear());
    ground->TakesTouches = true;

    const auto scroll = view.Add<View>();
    // Anchored and pivoted at the top, so that a taller content grows downwards; Wide changes only
    // the horizontal values.
    scroll->Content = ui::Box(scroll, ui::Top(0).Wide(), "Content");
    return scroll;
}
} // namespace

ui::Place ui::Place::Wide(float left, float right) const
{
    Place wide = *this;
    wide.anchorMin.x = 0;
    wide.anchorMax.x = 1;
    wide.pivot.x = 0.5f;
    // Wide(10, 30) in a parent 400 wide moves the middle by -10 and takes 40 off the width: from
    // 10 to 370.
    wide.position.x = (left - right) / 2;
    wide.size.x = -left - right;
    return wide;
}

ui::Place ui::Place::Tall(float top, float bottom) const
{
    Place tall = *this;
    tall.anchorMin.y = 0;
    tall.anchorMax.y = 1;
    tall.pivot.y = 0.5f;
    // y is up, so a larger top margin moves the middle down.
    tall.position.y = (bottom - top) / 2;
    tall.size.y = -top - bottom;
    return tall;
}

void ui::Place::ApplyTo(UiRect& rectangle, Vector2 ownSize) const
{
    // On a stretched axis a size of 0 means no margins and has to stay; the own size would be
    // added to the parent's there.
    const bool hasOwnWidth = anchorMin.x == anchorMax.x && size.x == 0;
    const bool hasOwnHeight = anchorMin.y == anchorMax.y && size.y == 0;
    rectangle.SetAnchors(anchorMin, anchorMax);
    rectangle.SetPivot(pivot);
    rectangle.SetAnchoredPosition(position);
    rectangle.SetSizeDelta({hasOwnWidth ? ownSize.x : size.x, hasOwnHeight ? ownSize.y : size.y});
}

ui::Place ui::At(float x, float y, float width, float height)
{
    return Hang({0.5f, 0.5f}, {x, y}, width, height);
}

ui::Place ui::Centre(float width, float height)
{
    return At(0, 0, width, height);
}

ui::Place ui::Top(float distance, float width, float height)
{
    return Hang({0.5f, 1}, {0, distance}, width, height);
}

ui::Place ui::Bottom(float distance, float width, float height)
{
    return Hang({0.5f, 0}, {0, distance}, width, height);
}

ui::Place ui::Left(float distance, float width, float height)
{
    return Hang({0, 0.5f}, {distance, 0}, width, height);
}

ui::Place ui::Right(float distance, float width, float height)
{
    return Hang({1, 0.5f}, {distance, 0}, width, height);
}

ui::Place ui::TopLeft(float x, float y, float width, float height)
{
    return Hang({0, 1}, {x, y}, width, height);
}

ui::Place ui::TopRight(float x, float y, float width, float height)
{
    return Hang({1, 1}, {x, y}, width, height);
}

ui::Place ui::BottomLeft(float x, float y, float width, float height)
{
    return Hang({0, 0}, {x, y}, width, height);
}

ui::Place ui::BottomRight(float x, float y, float width, float height)
{
    return Hang({1, 0}, {x, y}, width, height);
}

ui::Place ui::Fill(Margins margins)
{
    return Place{}.Wide(margins.left, margins.right).Tall(margins.top, margins.bottom);
}

Ref<Canvas> ui::Canvas(Parent parent, const std::string& name, Ref<Camera> camera, const std::string& sortingLayer, int order)
{
    const auto canvas = parent->AddChild(name).Add<::Canvas>();
    canvas->BoundCamera = camera;
    canvas->SortingLayer = sortingLayer.empty() ? 0 : SortingLayers::Find(sortingLayer);
    canvas->Order = order;
    return canvas;
}

Ref<UiRect> ui::Box(Parent parent, Place place, const std::string& name)
{
    return AddBox(parent, place, name, {100, 100}).Rectangle();
}

Ref<Image> ui::Image(Parent parent, Place place, Sprite sprite, Color color)
{
    const auto image = AddBox(parent, place, NameOf(sprite, "Image"), sprite.Size()).Add<::Image>();
    image->SetSprite(sprite);
    image->SetColor(color);
    return image;
}

Ref<Image> ui::Block(Parent parent, Place place, Color color)
{
    return Image(parent, place, Sprite(), color);
}

Ref<Text> ui::Label(Parent parent, Place place, const std::string& text, const Lettering& lettering)
{
    // Leaves out the distance from the edge: a label hung 20 from the left of a panel 300 wide
    // gets 280. Without a parent's rectangle or any room left, the width is 16 times the font
    // size.
    const float room = parent->Rectangle() ? parent->Rectangle()->Size().x - std::fabs(place.position.x) : 0;
    const Vector2 oneLine{room > 0 ? room : lettering.size * 16, lettering.size * 1.3f};
    const auto label = AddBox(parent, place, "Label", oneLine).Add<::Text>();
    label->SetText(text);
    label->Weight = lettering.weight;
    label->Size = lettering.size;
    label->SetColor(lettering.color);
    label->OutlineWidth = lettering.outlineWidth;
    label->OutlineColor = lettering.outlineColor;
    label->AlignX = lettering.align;
    // A box of its own width is nearly as wide as the parent, so centred letters would stand far
    // from the edge it hangs from. This overrides lettering.align, but a given width or a middle
    // pivot keeps it.
    if (place.size.x == 0 && place.anchorMin.x == place.anchorMax.x && place.pivot.x != 0.5f)
        label->AlignX = place.pivot.x == 0 ? Align::Left : Align::Right;
    return label;
}

Ref<Button> ui::Button(Parent parent, Place place, Sprite face, Callback<> onClick)
{
    const auto button = AddBox(parent, place, NameOf(face, "Button"), face.Size()).Add<::Button>();
    // An object of its own, so that the press may squeeze it while others move the button.
    button->Face = Image(button, Fill(), face);
    // The button's own object has no visual, so the face takes the touches for it.
    button->Face->TakesTouches = true;
    button->Content = Box(button->Face, Fill(), "Content");
    if (onClick)
        button->Clicked().Subscribe(button.Get(), std::move(onClick));
    return button;
}

Ref<ScrollView> ui::Scroll(Parent parent, Place place)
{
    return AddScroll<ScrollView>(parent, place);
}

Ref<ScrollView> ui::List(Parent parent, Place place, float spacing, Margins padding)
{
    const auto scroll = Scroll(parent, place);
    // The layout belongs on Content, below which the caller adds the elements to be arranged.
    const auto column = scroll->Content->Object().Add<VerticalLayout>();
    column->Spacing.y = spacing;
    column->Padding = padding;
    return scroll;
}

Ref<ScrollView> ui::Grid(Parent parent, Place place, Vector2 cellSize, Vector2 spacing, Margins padding)
{
    const auto scroll = Scroll(parent, place);
    const auto grid = scroll->Content->Object().Add<GridLayout>();
    grid->CellSize = cellSize;
    grid->Spacing = spacing;
    grid->Padding = padding;
    return scroll;
}

Ref<RecycledList> ui::LongGrid(Parent parent, Place place, Vector2 cellSize, Vector2 spacing, Margins padding)
{
    // The list itself holds the cell settings here; its Content gets no layout, unlike that of
    // Grid.
    const auto list = AddScroll<RecycledList>(parent, place);
    list->Columns = 0;
    list->CellSize = cellSize;
    list->Spacing = spacing;
    list->Padding = padding;
    return list;
}
