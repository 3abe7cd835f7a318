#pragma once
#include <string>

#include "engine/core/Vector.h"

struct SDL_Window;

// The game's window and its graphics. A headless one isn't seen, but can be drawn to.
class Window
{
public:
    Window() = default;
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // In pixels; a size of 0 gives one at 9:16 that fits the screen. False, with an error in the
    // console, when nothing can be drawn; a headless program can go on without.
    bool Open(const std::string& title, Vector2 size, bool isHeadless);

    // Tells the screen how large the window is now.
    void Measure() const;
    // From the window's own coordinates, y down, to pixels of the screen, y up.
    Vector2 ToScreen(Vector2 place) const;

    void ShowFrame();
    // Whether ShowFrame waits for the display.
    bool IsPacedByDisplay() const { return _isPacedByDisplay; }

private:
    bool OpenWithGraphics(const std::string& title, Vector2 size, int profile, int major, int minor);
    void Close();

    SDL_Window* _window = nullptr;
    void* _context = nullptr;
    bool _isPacedByDisplay = false;
};
