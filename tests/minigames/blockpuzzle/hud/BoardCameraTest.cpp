/*
 * Resizes the screen and checks how much of its width the board takes up, for the camera and for
 * the canvas that follows it.
 */
#include "minigames/blockpuzzle/hud/BoardCamera.h"

#include "engine/render/Screen.h"
#include "engine/testing/UiFixture.h"

namespace
{
const SceneDefinition Scene{"BoardCameraTest", [](SceneObject& scene)
{
    const auto camera = ui::BoardCamera(scene, Color::Black(), {11.2f, 1.35f});
    camera->Object().Find<BoardCamera>()->Follow(ui::Canvas(scene, "Board", camera));
}};

class BoardCameraTest : public UiFixture
{
};
} // namespace

TEST_F(BoardCameraTest, FitsTheBoardToWideAndLongScreens)
{
    Open("BoardCameraTest");
    // A share of 1 means that the 11.2 units of the board fill the width. At 600 x 1000 the view
    // is 1.35 times as wide. At 1920 x 1080 it keeps the height of 11.2 * 16 / 9 = 19.9 units and
    // is 35.4 wide, hence 0.3164.
    const struct { Vector2 screen; float boardShare; } cases[] = {
        {{1080, 1920}, 1}, {{1080, 2340}, 1}, {{1080, 2400}, 1.02f}, {{904, 2316}, 1080.0f / 1020},
        {{600, 1000}, 1 / 1.35f}, {{1536, 2048}, 1 / 1.35f}, {{1920, 1080}, 0.3164f}};
    for (const auto& c : cases)
    {
        Screen::SetResolution(static_cast<int>(c.screen.x), static_cast<int>(c.screen.y));
        // The camera and canvas get a frame to take in the new resolution.
        Frames(1);
        EXPECT_NEAR(11.2f / Camera::Main()->WorldRect().Size().x, c.boardShare, 1e-3f) << c.screen.x << " x " << c.screen.y;
        EXPECT_NEAR(Find<Canvas>()->ScreenPixelsPerUnit() * 1080, c.boardShare * c.screen.x, 1) << c.screen.x << " x " << c.screen.y;
    }
}
