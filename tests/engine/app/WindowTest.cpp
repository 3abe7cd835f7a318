#include <SDL.h>

#include "engine/app/Window.h"
#include "engine/app/WindowEvents.h"
#include "engine/input/Input.h"
#include "engine/render/Renderer.h"
#include "engine/render/Screen.h"
#include "engine/testing/EngineFixture.h"

using WindowTest = EngineFixture;

namespace
{
void Push(Uint32 type, int x, int y)
{
    SDL_Event event{};
    event.type = type;
    event.button.button = SDL_BUTTON_LEFT;
    event.button.x = x;
    event.button.y = y;
    SDL_PushEvent(&event);
}
} // namespace

TEST_F(WindowTest, NeedsNoDisplayWhateverTheShellWants)
{
    setenv("SDL_VIDEODRIVER", "x11", 1);
    EXPECT_TRUE(Window().Open("", {360, 640}, true));
    unsetenv("SDL_VIDEODRIVER");
}

TEST_F(WindowTest, HandsOnWhatAPersonDoes)
{
    Window window;
    ASSERT_TRUE(window.Open("", {360, 640}, true));
    Screen::SetResolution(180, 320);
    WindowEvents events(window, [this] { return Now(); });
    Input::Reset();

    Push(SDL_MOUSEBUTTONDOWN, 90, 160);
    SDL_Event finger{};
    finger.type = SDL_FINGERDOWN;
    finger.tfinger.fingerId = 123456789012;
    finger.tfinger.x = 0.5f;
    finger.tfinger.y = 0.25f; // y down
    SDL_PushEvent(&finger);
    SDL_Event key{};
    key.type = SDL_KEYDOWN;
    for (const SDL_Keycode code : {SDLK_ESCAPE, SDLK_KP_ENTER})
    {
        key.key.keysym.sym = code;
        SDL_PushEvent(&key);
    }
    EXPECT_TRUE(events.WaitForAny(5)) << "it leaves them to be handled";
    EXPECT_TRUE(events.Handle());
    EXPECT_FALSE(events.WaitForAny(0.001) || events.Handle());
    Input::BeginFrame();

    ASSERT_EQ(Input::Touches().size(), 2u) << "the mouse counts as a finger";
    EXPECT_EQ(Input::Touches()[0].position, Vector2(45, 240));
    EXPECT_EQ(Input::Touches()[1].position, Vector2(90, 240));
    EXPECT_TRUE(Input::WentDown("Back"));
    EXPECT_TRUE(Input::WentDown("Return")) << "also with the number pad's Enter";

    Push(SDL_QUIT, 0, 0);
    events.Handle();
    EXPECT_TRUE(events.IsQuitWanted());
    Screen::SetResolution(360, 640);
    Input::Reset();
}

TEST_F(WindowTest, DrawsAStillPictureAnewWhenThePlayerReturnsToAPhone)
{
    Window window;
    ASSERT_TRUE(window.Open("", {360, 640}, true));
    WindowEvents events(window, [this] { return Now(); });
    Renderer::DrawFrame();
    EXPECT_FALSE(Renderer::DrawFrame());

    Push(SDL_APP_DIDENTERFOREGROUND, 0, 0);
    events.Handle();
    EXPECT_TRUE(Renderer::DrawFrame());
}
