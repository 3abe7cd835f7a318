#include "engine/app/Window.h"

#include <algorithm>

#include <SDL.h>

#include "engine/core/Console.h"
#include "engine/render/Graphics.h"
#include "engine/render/Renderer.h"
#include "engine/render/Screen.h"

namespace
{
constexpr Vector2 Proportions{9, 16};
constexpr float LargestHeight = 1920;
constexpr float ShareOfDisplay = 0.9f;

Vector2 SizeThatFits()
{
    SDL_Rect display{0, 0, 1080, 1920};
    SDL_GetDisplayUsableBounds(0, &display);
    const float byHeight = static_cast<float>(display.h) * ShareOfDisplay / Proportions.y;
    const float byWidth = static_cast<float>(display.w) * ShareOfDisplay / Proportions.x;
    return Proportions * std::min({byHeight, byWidth, LargestHeight / Proportions.y});
}

// Where there is none, the system draws to memory, unseen; some people want just that, and say so.
bool HasDisplay()
{
    const std::string driver = SDL_GetCurrentVideoDriver();
    return (driver != "offscreen" && driver != "dummy") || SDL_GetHint(SDL_HINT_VIDEODRIVER);
}
} // namespace

Window::~Window()
{
    Close();
}

bool Window::Open(const std::string& title, Vector2 size, bool isHeadless)
{
    if (isHeadless)
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE); // whatever the shell wants
    SDL_InitSubSystem(SDL_INIT_EVENTS); // also for the system's wish to end, when there is no window
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
    {
        Console::Error(std::string("Nothing can be drawn: ") + SDL_GetError());
        return false;
    }
    if (!isHeadless && !HasDisplay())
    {
        Console::Error("There is no display to open a window on. With --headless the game runs without one.");
        return false;
    }
    if (size.x <= 0 || size.y <= 0)
        size = isHeadless ? Vector2{1080, 1920} : SizeThatFits();
    Screen::SetNative(size, {{0, 0}, size});
    if (OpenWithGraphics(title, size, SDL_GL_CONTEXT_PROFILE_ES, 2, 0) || OpenWithGraphics(title, size, 0, 2, 1))
        return true;
    Console::Error(std::string("Nothing can be drawn: there is no OpenGL ES 2 or OpenGL 2.1: ") + SDL_GetError());
    return false;
}

bool Window::OpenWithGraphics(const std::string& title, Vector2 size, int profile, int major, int minor)
{
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, profile);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, major);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, minor);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(size.x),
                               static_cast<int>(size.y), flags);
    _context = _window ? SDL_GL_CreateContext(_window) : nullptr;
    if (!_context || !Graphics::Start())
    {
        Close();
        return false;
    }
    _isPacedByDisplay = SDL_GL_SetSwapInterval(1) == 0;
    Measure();
    return true;
}

void Window::Close()
{
    if (_context)
    {
        Graphics::Stop();
        SDL_GL_DeleteContext(_context);
    }
    if (_window)
        SDL_DestroyWindow(_window);
    _context = nullptr;
    _window = nullptr;
}

void Window::Measure() const
{
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(_window, &width, &height);
    const Vector2 size{static_cast<float>(width), static_cast<float>(height)};
    Screen::SetNative(size, {{0, 0}, size});
    Renderer::DrawAnew();
}

Vector2 Window::ToScreen(Vector2 place) const
{
    int width = 0;
    int height = 0;
    if (_window)
        SDL_GetWindowSize(_window, &width, &height);
    Vector2 size{static_cast<float>(width), static_cast<float>(height)};
    if (width == 0 || height == 0)
        size = Screen::NativeSize();
    return Vector2{place.x / size.x, 1 - place.y / size.y} * Screen::Size();
}

void Window::ShowFrame()
{
    SDL_GL_SwapWindow(_window);
}
