#pragma once
#include <cstdint>
#include <functional>
#include <vector>

#include "engine/core/Vector.h"

class Window;
union SDL_Event;

// Hands on what the window and the system tell: touches, keys, a new size, going away and coming back.
class WindowEvents
{
public:
    WindowEvents(const Window& window, std::function<double()> secondsSinceStart);

    bool Handle(); // answers whether there was anything; on a phone it waits while the player is away
    bool WaitForAny(double seconds); // false when nothing has come; what has is still to be handled
    bool IsQuitWanted() const { return _isQuitWanted; }

private:
    void Handle(const SDL_Event& event);
    void HandleWindow(const SDL_Event& event);
    void HandleMouse(const SDL_Event& event);
    void HandleFinger(const SDL_Event& event);
    void MoveMouse(Vector2 place);
    void Release(int64_t finger, Vector2 place);
    int TouchOf(int64_t finger);
    void ShowKeyboard();

    const Window& _window;
    std::function<double()> _secondsSinceStart;
    bool _isQuitWanted = false;
    bool _isKeyboardShown = false;
    std::vector<int64_t> _fingers; // the system's number for each touch; the game's is the index
};
