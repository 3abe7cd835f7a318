#include "engine/render/Screen.h"
#include "engine/testing/UiFixture.h"

namespace
{
class CanvasTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        _camera = Scenes::Root().AddChild("Camera").Add<Camera>();
        _camera->SetSize(9.6f); // 100 units of the canvas are one of the world
        _canvas = ui::Canvas(Scenes::Root(), "Canvas", _camera);
    }

    Ref<Camera> _camera;
    Ref<Canvas> _canvas;
};

// Reads its world place while it is made, as popups do.
class Marker : public Component
{
public:
    Vector3 PlaceWhenCreated;

protected:
    void OnCreate() override { PlaceWhenCreated = Object().Rectangle()->WorldCorners()[2]; }
};

void ExpectNear(Vector3 actual, Vector2 expected)
{
    EXPECT_NEAR(actual.x, expected.x, 0.001f);
    EXPECT_NEAR(actual.y, expected.y, 0.001f);
}
} // namespace

TEST_F(CanvasTest, PlacesAreRightWheneverTheyAreRead)
{
    const auto corner = ui::Box(_canvas, ui::TopRight(40, 60, 100, 100));
    ExpectNear(corner->Object().Add<Marker>()->PlaceWhenCreated, {5, 9});

    _camera->Object().SetPosition({10, 20, 0});
    ExpectNear(corner->WorldCorners()[2], {15, 29});

    // Half as wide: the width still shows 1080 units, the height twice as many.
    Screen::SetNative({540, 1920}, {{0, 0}, {540, 1920}});
    EXPECT_EQ(_canvas->RootSize(), Vector2(1080, 3840));
    ExpectNear(corner->WorldCorners()[2], {10 + 5 / 2.0f, 20 + 9.6f - 0.3f});
}

TEST_F(CanvasTest, CoversTheWindowWithoutItsCamera)
{
    int clicks = 0;
    ui::Button(_canvas, ui::Bottom(0, 300, 100), Sprite(), [&] { ++clicks; });
    TapAt({540, 50});
    EXPECT_EQ(clicks, 1);

    _camera->Object().Destroy();
    TapAt({540, 50});
    EXPECT_EQ(clicks, 2);
}

TEST_F(CanvasTest, KeepsToTheSafeArea)
{
    const auto safe = ui::Box(_canvas, ui::Fill());
    safe->Object().Add<SafeArea>();
    Screen::SetNative({1080, 1920}, {{0, 60}, {1080, 1820}});
    Frame();
    EXPECT_EQ(safe->Size(), Vector2(1080, 1760));
    ExpectNear(safe->WorldCorners()[2], {5.4f, 8.6f});
}
