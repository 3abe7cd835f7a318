#include "engine/app/WindowEvents.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include <SDL.h>

#include "engine/app/FrameLoop.h"
#include "engine/app/Window.h"
#include "engine/input/Input.h"
#include "engine/render/Renderer.h"
#include "engine/render/Screen.h"

namespace
{
// "Done" on the screen's keyboard arrives as the key that a real one has in its place.
std::string KeyName(SDL_Keycode key)
{
    const bool isOnScreen = SDL_HasScreenKeyboardSupport() && SDL_IsTextInputActive();
    if (key == SDLK_KP_ENTER)
        return "Return";
    return key == SDLK_RETURN && isOnScreen ? "Done" : SDL_GetKeyName(key);
}

constexpr int64_t NoFinger = -1;
constexpr int64_t Mouse = -2; // counts as a finger while its button is down
} // namespace

WindowEvents::WindowEvents(const Window& window, std::function<double()> secondsSinceStart)
    : _window(window), _secondsSinceStart(std::move(secondsSinceStart))
{
    SDL_StopTextInput(); // until a field wants the keyboard
}

bool WindowEvents::Handle()
{
    bool hasAny = false;
    SDL_Event event;
    while (SDL_PollEvent(&event))
    {
        hasAny = true;
        Handle(event);
    }
    ShowKeyboard();
    return hasAny;
}

bool WindowEvents::WaitForAny(double seconds)
{
    return SDL_WaitEventTimeout(nullptr, static_cast<int>(std::ceil(seconds * 1000))) != 0;
}

void WindowEvents::Handle(const SDL_Event& event)
{
    switch (event.type)
    {
    case SDL_QUIT: // also SIGTERM and SIGINT
    case SDL_APP_TERMINATING:
        _isQuitWanted = true;
        break;
    case SDL_APP_WILLENTERBACKGROUND:
        FrameLoop::EnterBackground();
        break;
    case SDL_APP_DIDENTERFOREGROUND:
        FrameLoop::EnterForeground(_secondsSinceStart());
        Renderer::DrawAnew(); // A phone's window has lost what it showed, and nothing else tells.
        break;
    case SDL_WINDOWEVENT:
        HandleWindow(event);
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
    case SDL_MOUSEMOTION:
        HandleMouse(event);
        break;
    case SDL_MOUSEWHEEL:
        Input::TurnWheel(event.wheel.preciseY);
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERUP:
    case SDL_FINGERMOTION:
        HandleFinger(event);
        break;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        Input::SetKey(KeyName(event.key.keysym.sym), event.type == SDL_KEYDOWN);
        break;
    case SDL_TEXTINPUT:
        Input::Type(event.text.text);
        break;
    default:
        break;
    }
}

void WindowEvents::HandleWindow(const SDL_Event& event)
{
    switch (event.window.event)
    {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
        _window.Measure();
        break;
    case SDL_WINDOWEVENT_EXPOSED:
        Renderer::DrawAnew();
        break;
    case SDL_WINDOWEVENT_MINIMIZED:
        FrameLoop::EnterBackground();
        break;
    case SDL_WINDOWEVENT_RESTORED:
        FrameLoop::EnterForeground(_secondsSinceStart());
        break;
    case SDL_WINDOWEVENT_FOCUS_LOST:
        FrameLoop::LoseFocus();
        break;
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        FrameLoop::RegainFocus();
        break;
    default:
        break;
    }
}

void WindowEvents::HandleMouse(const SDL_Event& event)
{
    const auto placeOf = [this](int x, int y)
    { return _window.ToScreen({static_cast<float>(x), static_cast<float>(y)}); };
    // Fingers come as mouse events too.
    if (event.type == SDL_MOUSEMOTION)
    {
        if (event.motion.which != SDL_TOUCH_MOUSEID)
            MoveMouse(placeOf(event.motion.x, event.motion.y));
        return;
    }
    if (event.button.which == SDL_TOUCH_MOUSEID)
        return;
    if (event.button.button == SDL_BUTTON_RIGHT)
        return Input::SetKey("Right Mouse Button", event.type == SDL_MOUSEBUTTONDOWN);
    if (event.button.button != SDL_BUTTON_LEFT)
        return;
    const Vector2 place = placeOf(event.button.x, event.button.y);
    if (event.type == SDL_MOUSEBUTTONDOWN)
        Input::Press(TouchOf(Mouse), place);
    else
        Release(Mouse, place);
}

void WindowEvents::MoveMouse(Vector2 place)
{
    const bool isDown = std::find(_fingers.begin(), _fingers.end(), Mouse) != _fingers.end();
    const bool isAlone = std::all_of(_fingers.begin(), _fingers.end(), [](int64_t finger) { return finger == NoFinger; });
    if (isDown || isAlone)
        Input::Move(isDown ? TouchOf(Mouse) : 0, place);
}

void WindowEvents::HandleFinger(const SDL_Event& event)
{
    const int64_t finger = event.tfinger.fingerId;
    const Vector2 place = Vector2{event.tfinger.x, 1 - event.tfinger.y} * Screen::Size();
    if (event.type == SDL_FINGERDOWN)
        Input::Press(TouchOf(finger), place);
    else if (event.type == SDL_FINGERMOTION)
        Input::Move(TouchOf(finger), place);
    else
        Release(finger, place);
}

void WindowEvents::Release(int64_t finger, Vector2 place)
{
    const int touch = TouchOf(finger);
    Input::Release(touch, place);
    _fingers[touch] = NoFinger;
}

// The lowest number that is free, for as long as the finger is down.
int WindowEvents::TouchOf(int64_t finger)
{
    auto found = std::find(_fingers.begin(), _fingers.end(), finger);
    if (found == _fingers.end())
        found = std::find(_fingers.begin(), _fingers.end(), NoFinger);
    if (found == _fingers.end())
        found = _fingers.insert(found, NoFinger);
    *found = finger;
    return static_cast<int>(found - _fingers.begin());
}

void WindowEvents::ShowKeyboard()
{
    if (_isKeyboardShown == Input::IsKeyboardWanted())
        return;
    _isKeyboardShown = !_isKeyboardShown;
    if (_isKeyboardShown)
        SDL_StartTextInput();
    else
        SDL_StopTextInput();
}
