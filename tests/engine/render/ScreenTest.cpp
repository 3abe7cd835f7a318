/*
 * Checks how the screen's size follows from the window and the chosen resolution, and how cameras
 * turn pixels into world places and back.
 */
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/testing/EngineFixture.h"

using ScreenTest = EngineFixture;

TEST_F(ScreenTest, KeepsItsShareOfTheWindow)
{
    Screen::SetNative({1000, 2000}, {{0, 100}, {1000, 1900}});
    Screen::SetResolution(500, 1000);
    // The resolution is half the window's, so the safe area is halved as well: 100 becomes 50 and
    // 1900 becomes 950.
    EXPECT_EQ(Screen::SafeArea(), (Rect{{0, 50}, {500, 950}}));

    int resizes = 0;
    auto counting = Screen::Resized().Subscribe([&] { ++resizes; });
    Screen::SetNative({2000, 2000}, {{0, 0}, {2000, 2000}});
    EXPECT_EQ(Screen::Size(), Vector2(1000, 1000));
    Screen::SetNative({2000, 2000}, {{0, 0}, {2000, 2000}});
    // The half is kept for the new window, which gives 1000. Setting the same window again changes
    // nothing and is not announced.
    EXPECT_EQ(resizes, 1);
    counting.End();
    Screen::SetResolution(2000, 2000);
}

TEST_F(ScreenTest, CamerasSeeTheWorldThroughIt)
{
    Screen::SetNative({1000, 2000}, {{0, 0}, {1000, 2000}});
    const auto camera = Scenes::Root().AddChild("Camera").Add<Camera>();
    camera->SetSize(10);
    camera->Object().SetPosition({100, 0});

    // Size 10 is half the height, so 20 units fill 2000 pixels and 1000 pixels show 10 units: 5 to
    // each side of 100.
    EXPECT_EQ(camera->ScreenToWorld({0, 0}), Vector2(95, -10));
    EXPECT_EQ(camera->WorldToScreen({105, 10}), Vector2(1000, 2000));
    camera->Object().SetAngles({0, 0, 90});
    const Vector2 place = camera->ScreenToWorld({1000, 1000});
    EXPECT_NEAR(place.x, 100, 0.001f);
    EXPECT_NEAR(place.y, 5, 0.001f) << "the right edge looks up";
    EXPECT_NEAR(camera->WorldToScreen(place).x, 1000, 0.01f);
}

TEST_F(ScreenTest, CamerasKeepAnAreaInSightOnEveryScreen)
{
    const auto camera = Scenes::Root().AddChild("Camera").Add<Camera>();
    // The area is the least to be seen, and the screen's shape adds to one side. At 900 by 1800
    // the width stays 9 and the height grows to 18; a square screen keeps the height of 16 and
    // widens to 16.
    camera->SetArea({9, 16});
    const struct
    {
        const char* name;
        Vector2 screen;
        Vector2 shown;
    } cases[] = {{"the same shape", {900, 1600}, {9, 16}}, {"long", {900, 1800}, {9, 18}}, {"wide", {1600, 1600}, {16, 16}}};
    for (const auto& c : cases)
    {
        Screen::SetNative(c.screen, {{0, 0}, c.screen});
        const Vector2 shown = camera->WorldRect().Size();
        EXPECT_NEAR(Distance(shown, c.shown), 0, 0.001f) << c.name;
    }
}
