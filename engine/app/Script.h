#pragma once
#include <string>
#include <vector>

#include "engine/core/Vector.h"
#include "engine/input/Input.h"

// What a script acts on: the window, or a test.
class ScriptTarget
{
public:
    virtual ~ScriptTarget() = default;
    virtual void Touch(TouchPhase phase, Vector2 position) = 0; // pixels of the window, y down
    virtual void Type(const std::string& text) = 0;
    virtual void Key(const std::string& name) = 0;              // pressed and released; "Back", as Input names it
    virtual void Background() = 0;
    virtual void Foreground() = 0;
    virtual void Screenshot(const std::string& file) = 0;
    virtual void Quit() = 0;
};

// Plays the game in place of a person. Each line of its file is a step:
//
//     wait 1.5
//     tap 540 960
//     drag 100 200 300 400 0.3
//     type some words
//     key back
//     background
//     foreground
//     screenshot out.png
//     quit
//
// Empty lines, and those that begin with #, are skipped.
class Script
{
public:
    // False when it can't be read or a line isn't understood; `error` says which.
    bool Load(const std::string& file, std::string& error);
    bool Parse(const std::string& text, std::string& error);

    // Once a frame, with the time since the last call; also while the app is away and has no frames.
    // At most one step ends in a call, so that the game sees each of them in a frame of its own.
    void Advance(float seconds, ScriptTarget& target);
    bool IsFinished() const { return _next == _steps.size(); }

private:
    struct Step
    {
        std::string command;
        std::string text;
        Vector2 from;
        Vector2 to;
        float seconds = 0;
    };

    static bool ParseLine(const std::string& line, Step& step);
    bool Play(const Step& step, ScriptTarget& target); // whether it has ended
    bool Drag(const Step& step, ScriptTarget& target);

    std::vector<Step> _steps;
    std::size_t _next = 0;
    float _passed = 0; // since the last step ended
    bool _isDragging = false;
};
