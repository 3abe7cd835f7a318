/*
 * Checks what the renderer makes of a scene before it becomes a picture: the order of the visuals,
 * what a finger reaches, clipping, fading, and whether two frames look alike. Names joins the
 * objects' names from back to front, so an order can be read as one word. List fills a fresh
 * DrawList, which shows the vertices and batches. With the fixture's camera, a world x lies at
 * pixel 500 + 100x.
 */
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/Screen.h"
#include "engine/render/Sorting.h"
#include "engine/scene/UiRect.h"
#include "engine/testing/EngineFixture.h"

namespace
{
// One world unit square, drawn as one rectangle.
class Square : public Visual
{
public:
    Rect LocalBounds() const override { return {{-0.5f, -0.5f}, {0.5f, 0.5f}}; }

protected:
    void Draw(DrawList& list) override { list.DrawRectangle(LocalBounds(), Paint(GetColor(), Glow())); }
};

class Lens : public Component, public DrawModifier
{
public:
    float Alpha = 1;
    bool IsClipping = false;
    Rect Clip;

    // Replaces the whole scope with this lens's own values; joining them with those of a lens
    // further up is left to the renderer.
    void Modify(DrawScope& scope) const override { scope = {Alpha, IsClipping, Clip}; }
};

// A group that counts as a window, which takes it out of the group it lies in.
class WindowGroup : public SortingGroup
{
public:
    bool CoversWindow() const override { return true; }
};

class RendererTest : public EngineFixture
{
protected:
    // 10 world units wide and high, 100 pixels each.
    void SetUp() override
    {
        EngineFixture::SetUp();
        Screen::SetNative({1000, 1000}, {{0, 0}, {1000, 1000}});
        _camera = Scenes::Root().AddChild("Camera").Add<Camera>();
        _camera->SetSize(5);
    }

    SceneObject& AddSquare(SceneObject& parent, const std::string& name, int layer = 0, int order = 0)
    {
        SceneObject& object = parent.AddChild(name);
        const auto square = object.Add<Square>();
        square->SetSortingLayer(layer);
        square->SetOrder(order);
        return object;
    }

    static std::string Names()
    {
        std::string names;
        for (const DrawnVisual& drawn : Renderer::VisualsInOrder())
            names += drawn.visual->Object().Name();
        return names;
    }

    static DrawList List()
    {
        DrawList list;
        Renderer::FillList(list);
        return list;
    }

    static SceneObject& Root() { return Scenes::Root(); }
    Ref<Camera> _camera;
};
} // namespace

TEST_F(RendererTest, SortsByLayerThenOrderThenHierarchy)
{
    SceneObject& a = AddSquare(Root(), "a");
    AddSquare(a, "b");
    AddSquare(Root(), "c", 1, -5);
    AddSquare(Root(), "d", 0, 3);
    AddSquare(Root(), "e", 0, -1);
    AddSquare(Root(), "f");
    // The order of e is lowest, a, b and f share order 0 and follow the hierarchy, and d has 3.
    // The layer counts before the order, so c comes last in spite of its -5.
    EXPECT_EQ(Names(), "eabfdc");

    a.SetAsLastSibling();
    EXPECT_EQ(Names(), "efabdc");
    // Counted from 0 in "efabdc": a is at 2, but its child b is at 3.
    EXPECT_EQ(Renderer::DrawOrder(a), 3) << "of an object and what is below it the frontmost";

    a.SetActive(false);
    EXPECT_EQ(Names(), "efdc");
    // Nothing of an inactive object is drawn, which gives -1.
    EXPECT_EQ(Renderer::DrawOrder(a), -1);
}

TEST_F(RendererTest, CountsASortingGroupAsOneElement)
{
    SceneObject& pet = AddSquare(Root(), "p", 0, 9);
    // Within the scene the pet now counts as order 1, between a and b. The 9 of its own square
    // matters only inside the group.
    pet.Add<SortingGroup>()->Order = 1;
    AddSquare(pet, "q", 7, 7);
    SceneObject& hat = pet.AddChild("hat");
    hat.Add<SortingGroup>()->Order = 8;
    AddSquare(hat, "h", 9, 9);
    AddSquare(Root(), "a");
    AddSquare(Root(), "b", 0, 2);

    SceneObject& window = pet.AddChild("window");
    window.Add<WindowGroup>();
    AddSquare(window, "w");
    // Inside the pet, the hat's group with order 8 comes before p with 9, and q follows because of
    // its layer; the 9s of h stay within the hat. The window leaves the pet and is drawn after b.
    EXPECT_EQ(Names(), "ahpqbw");
}

TEST_F(RendererTest, SortsAlongTheCamerasAxisButNotTheUi)
{
    AddSquare(Root(), "a").SetPosition({0, -1});
    AddSquare(Root(), "b").SetPosition({0, 2});
    SceneObject& group = AddSquare(Root(), "c");
    group.Add<SortingGroup>();
    group.SetPosition({0, 1});
    SceneObject& canvas = Root().AddChild("canvas");
    canvas.Add<SortingGroup>()->Order = 1;
    // By its height y would come before x once the camera sorts along the y axis, but a UiRect
    // keeps its place in the hierarchy, and so does p below it.
    for (const char* name : {"x", "y"})
        AddSquare(canvas, name).Add<UiRect>()->SetAnchoredPosition({0, *name == 'y' ? 5.0f : 0.0f});
    AddSquare(*canvas.FindChild("y"), "p").SetPosition({0, 9});

    EXPECT_EQ(Names(), "abcxyp");
    _camera->SortAxis = {0, 1};
    // What lies higher is drawn first: b at 2, the group c at 1, a at -1.
    EXPECT_EQ(Names(), "bcaxyp");
}

TEST_F(RendererTest, WhatTurnsAwayIsNarrowerForFingersToo)
{
    SceneObject& square = AddSquare(Root(), "a");
    const auto reaches = [](float x) { return Renderer::VisualsInOrder().at(0).Contains({x, 500}); };
    EXPECT_TRUE(reaches(540));
    square.SetLocalAngles({0, 60, 0});
    // The square reaches from 450 to 550. Turned by 60 degrees it is half as wide, 475 to 525, and
    // at 90 degrees nothing is left of it.
    EXPECT_TRUE(reaches(520));
    EXPECT_FALSE(reaches(540));
    square.SetLocalAngles({0, 90, 0});
    EXPECT_FALSE(reaches(520));
}

TEST_F(RendererTest, ClipsAndFadesWhatLiesBelowAModifier)
{
    SceneObject& outer = Root().AddChild("outer");
    const auto outerLens = outer.Add<Lens>();
    outerLens->Alpha = 0.5f;
    outerLens->IsClipping = true;
    outerLens->Clip = {{-3, -3}, {1, 1}};
    SceneObject& inner = outer.AddChild("inner");
    const auto innerLens = inner.Add<Lens>();
    innerLens->Alpha = 0.5f;
    innerLens->IsClipping = true;
    innerLens->Clip = {{-1, -1}, {3, 3}};
    SceneObject& square = AddSquare(inner, "a");

    const DrawnVisual drawn = Renderer::VisualsInOrder().at(0);
    EXPECT_EQ(drawn.alpha, 0.25f);
    // In pixels the outer clip is 200 to 600 and the inner one 400 to 800, which leaves 400 to
    // 600. The alphas are multiplied, 0.5 times 0.5.
    EXPECT_EQ(drawn.clip, (Rect{{400, 400}, {600, 600}})) << "what both rectangles share";
    EXPECT_TRUE(drawn.Contains({540, 540}));
    EXPECT_FALSE(drawn.Contains({560, 500})) << "beside the square";

    EXPECT_FALSE(List().Batches().at(0).isClipped) << "nothing to cut off";
    // Now the square covers 550 to 650 and crosses the clip's edge at 600. One unit further it
    // lies wholly outside, and no batch is made for it.
    square.SetPosition({1, 0});
    EXPECT_TRUE(List().Batches().at(0).isClipped);
    EXPECT_FALSE(Renderer::VisualsInOrder().at(0).Contains({610, 500})) << "cut off";
    square.SetPosition({2, 0});
    EXPECT_TRUE(List().Batches().empty());
}

TEST_F(RendererTest, SkipsAFrameThatLooksLikeTheLast)
{
    SceneObject& square = AddSquare(Root(), "a");
    const auto visual = square.Find<Square>();
    DrawList last = List();
    // Compares a fresh list with the last one and keeps the fresh one for the next call. A second
    // call without a change in between must therefore say no.
    const auto hasChanged = [&]
    {
        DrawList next = List();
        const bool isSame = next.LooksLike(last);
        std::swap(next, last);
        return !isSame;
    };
    EXPECT_FALSE(hasChanged());

    const struct { const char* what; std::function<void()> change; } changes[] = {
        {"place", [&] { square.SetPosition({0.01f, 0}); }},
        {"colour", [&] { visual->SetColor(Color::FromHex(0x123456)); }},
        {"glow", [&] { visual->SetGlow(Color::White()); }},
        {"background", [&] { _camera->Background = Color::White(); }},
        {"size of the screen", [] { Screen::SetResolution(500, 500); }},
        {"disappearance", [&] { visual->SetAlpha(0); }},
    };
    // The changes add up, so the disappearance has to come last: a new place, colour or glow of an
    // unseen square would not show.
    for (const auto& c : changes)
    {
        c.change();
        EXPECT_TRUE(hasChanged()) << c.what;
        EXPECT_FALSE(hasChanged()) << c.what;
    }
    // SetNative keeps the resolution's share of the window, so the halved one would otherwise
    // carry over to a later test.
    Screen::SetResolution(1000, 1000);
}

TEST_F(RendererTest, GoesOnWhenAVisualFails)
{
    class Broken : public Square
    {
        void Draw(DrawList&) override { throw std::runtime_error("no paint left"); }
    };
    Root().AddChild("broken").Add<Broken>();
    AddSquare(Root(), "a");
    // The error must be announced before the list is filled, since that is when Draw throws.
    ExpectError("no paint left");
    // Four vertices are the one rectangle of a, drawn although the visual before it failed.
    EXPECT_EQ(List().Vertices().size(), 4u);
}
