#include "engine/input/Input.h"

#include <algorithm>
#include <deque>
#include <map>
#include <utility>

namespace
{
enum class TouchStep
{
    Press,
    Move,
    Release,
    Cancel
};

struct TouchNews
{
    int id;
    TouchStep step;
    Vector2 position;
};

struct Key
{
    bool isHeld = false;
    bool wentDown = false;
    std::deque<bool> news; // down, up, down ...
};

struct State
{
    std::vector<Touch> touches;
    std::deque<TouchNews> touchNews;
    std::map<std::string, Key> keys;
    std::vector<Keystroke> keystrokes;
    std::vector<Keystroke> nextKeystrokes;
    bool isKeyboardWanted = false;
    bool wasTypingAtBegin = false; // of the frame
    float wheel = 0;
    float nextWheel = 0;
    Vector2 pointer;
};
State s_state;

const std::string& GameName(const std::string& key)
{
    static const std::string back = "Back";
    return key == "Escape" || key == "AC Back" ? back : key;
}

Touch* Find(int id)
{
    for (Touch& touch : s_state.touches)
        if (touch.id == id)
            return &touch;
    return nullptr;
}

// False when it has to wait for the next frame, since this one already shows a press or release.
bool Apply(const TouchNews& news)
{
    Touch* touch = Find(news.id);
    if (!touch)
    {
        if (news.step == TouchStep::Press)
            s_state.touches.push_back({news.id, TouchPhase::Began, news.position, {}, news.position});
        return true;
    }
    if (touch->phase == TouchPhase::Began || touch->HasEnded())
        return false;

    touch->delta += news.position - touch->position;
    touch->position = news.position;
    switch (news.step)
    {
    case TouchStep::Move:
        touch->phase = TouchPhase::Moved;
        return true;
    case TouchStep::Release:
        touch->phase = TouchPhase::Ended;
        return true;
    case TouchStep::Cancel:
        touch->phase = TouchPhase::Cancelled;
        return true;
    case TouchStep::Press: // Its release got lost.
        touch->phase = TouchPhase::Ended;
        return false;
    }
    return true;
}

void UpdateTouches()
{
    std::erase_if(s_state.touches, &Touch::HasEnded);
    for (Touch& touch : s_state.touches)
    {
        touch.phase = TouchPhase::Stationary;
        touch.delta = {};
    }

    std::deque<TouchNews> waiting;
    for (const TouchNews& news : s_state.touchNews)
    {
        const auto isSameTouch = [&](const TouchNews& other) { return other.id == news.id; };
        if (std::any_of(waiting.begin(), waiting.end(), isSameTouch) || !Apply(news))
            waiting.push_back(news);
    }
    s_state.touchNews = std::move(waiting);
}

void UpdateKeys()
{
    for (auto& [name, key] : s_state.keys)
    {
        key.wentDown = false;
        if (key.news.empty())
            continue;
        key.isHeld = key.wentDown = key.news.front();
        key.news.pop_front();
    }
}
} // namespace

const std::vector<Touch>& Input::Touches()
{
    return s_state.touches;
}

bool Input::WentDown(const std::string& key)
{
    const auto found = s_state.keys.find(GameName(key));
    return !s_state.wasTypingAtBegin && found != s_state.keys.end() && found->second.wentDown;
}

bool Input::IsHeld(const std::string& key)
{
    const auto found = s_state.keys.find(GameName(key));
    return found != s_state.keys.end() && found->second.isHeld;
}

const std::vector<Keystroke>& Input::Keystrokes()
{
    return s_state.keystrokes;
}

bool Input::IsKeyboardWanted()
{
    return s_state.isKeyboardWanted;
}

void Input::WantKeyboard(bool isWanted)
{
    s_state.isKeyboardWanted = isWanted;
}

float Input::Wheel()
{
    return s_state.wheel;
}

Vector2 Input::PointerPosition()
{
    return s_state.pointer;
}

void Input::Press(int id, Vector2 position)
{
    s_state.pointer = position;
    s_state.touchNews.push_back({id, TouchStep::Press, position});
}

void Input::Move(int id, Vector2 position)
{
    s_state.pointer = position;
    s_state.touchNews.push_back({id, TouchStep::Move, position});
}

void Input::Release(int id, Vector2 position)
{
    s_state.touchNews.push_back({id, TouchStep::Release, position});
}

void Input::CancelTouches()
{
    s_state.touchNews.clear();
    for (const Touch& touch : s_state.touches)
        s_state.touchNews.push_back({touch.id, TouchStep::Cancel, touch.position});
}

void Input::SetKey(const std::string& name, bool isDown)
{
    if (isDown)
        s_state.nextKeystrokes.push_back({"", GameName(name)});

    Key& key = s_state.keys[GameName(name)];
    const bool lastKnown = key.news.empty() ? key.isHeld : key.news.back();
    if (isDown != lastKnown)
        key.news.push_back(isDown);
}

void Input::Type(const std::string& text)
{
    s_state.nextKeystrokes.push_back({text, ""});
}

void Input::TurnWheel(float notches)
{
    s_state.nextWheel += notches;
}

void Input::Reset()
{
    s_state = {};
}

void Input::BeginFrame()
{
    UpdateTouches();
    UpdateKeys();
    s_state.wasTypingAtBegin = s_state.isKeyboardWanted;
    s_state.keystrokes = std::exchange(s_state.nextKeystrokes, {});
    s_state.wheel = std::exchange(s_state.nextWheel, 0.0f);
}
