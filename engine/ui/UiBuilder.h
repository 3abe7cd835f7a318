#pragma once
#include <string>

#include "engine/canvas/Canvas.h"
#include "engine/lists/Layout.h"
#include "engine/lists/RecycledList.h"
#include "engine/ui/Controls.h"

// Builds a UI in the words in which a person would describe it:
//
//     ui::Label(panel, ui::Top(40, 600, 80), "Your score", {FontWeight::Bold, 48});
//
// Lengths are canvas units, y is up.
namespace ui
{
// Where a rectangle lies in its parent. A width or height of 0 stands for the element's own.
struct Place
{
    Vector2 anchorMin{0.5f, 0.5f};
    Vector2 anchorMax{0.5f, 0.5f};
    Vector2 pivot{0.5f, 0.5f};
    Vector2 position;
    Vector2 size;

    Place Wide(float left = 0, float right = 0) const; // from edge to edge of the parent, less these
    Place Tall(float top = 0, float bottom = 0) const;
    void ApplyTo(UiRect& rectangle, Vector2 ownSize) const;
};

Place At(float x, float y, float width = 0, float height = 0); // middle on middle, moved by x and y
Place Centre(float width = 0, float height = 0);
// From edge to edge, in the middle of the other direction.
Place Top(float distance, float width = 0, float height = 0);
Place Bottom(float distance, float width = 0, float height = 0);
Place Left(float distance, float width = 0, float height = 0);
Place Right(float distance, float width = 0, float height = 0);
// From corner to corner.
Place TopLeft(float x, float y, float width = 0, float height = 0);
Place TopRight(float x, float y, float width = 0, float height = 0);
Place BottomLeft(float x, float y, float width = 0, float height = 0);
Place BottomRight(float x, float y, float width = 0, float height = 0);
Place Fill(Margins margins = {});

// The object below which something is built, or any component of it.
class Parent
{
public:
    Parent(SceneObject& object) : _object(object) {}
    Parent(const Component* component) : _object(component->Object()) {}
    Parent(const Ref<SceneObject>& object) : _object(*object) {}
    template <class T>
    Parent(const Ref<T>& component) : _object(component->Object())
    {
    }
    SceneObject& operator*() const { return _object; }
    SceneObject* operator->() const { return &_object; }

private:
    SceneObject& _object;
};

struct Lettering
{
    FontWeight weight = FontWeight::Bold;
    float size = 40;
    Color color = Color::White();
    float outlineWidth = 0; // a share of the size
    Color outlineColor = Color::Clear();
    Align align = Align::Centre;
};

// The whole UI of a camera. It is sorted as one element of the camera's picture.
Ref<::Canvas> Canvas(Parent parent, const std::string& name, Ref<Camera> camera, const std::string& sortingLayer = "", int order = 0);

// An empty rectangle, to hold others.
Ref<UiRect> Box(Parent parent, Place place, const std::string& name = "Box");
Ref<::Image> Image(Parent parent, Place place, Sprite sprite, Color color = Color::White());
Ref<::Image> Block(Parent parent, Place place, Color color); // plain, without a sprite
// One line high and as wide as its parent, unless the place says otherwise. It then begins at the
// left edge or corner from which it hangs, or ends at the right one.
Ref<::Text> Label(Parent parent, Place place, const std::string& text, const Lettering& lettering);

// A face that can be pressed. Its Content lies above the face and moves with it.
Ref<::Button> Button(Parent parent, Place place, Sprite face, Callback<> onClick);

// A clipped view; what is built below its Content scrolls.
Ref<ScrollView> Scroll(Parent parent, Place place);
// One whose content stands in a column, in a grid of cells.
Ref<ScrollView> List(Parent parent, Place place, float spacing = 0, Margins padding = {});
Ref<ScrollView> Grid(Parent parent, Place place, Vector2 cellSize, Vector2 spacing = {}, Margins padding = {});
// One of any length, whose cells exist only in sight: as many columns as fit, unless Columns says how many.
Ref<RecycledList> LongGrid(Parent parent, Place place, Vector2 cellSize, Vector2 spacing = {}, Margins padding = {});
} // namespace ui
