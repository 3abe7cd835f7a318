#include "engine/app/Script.h"

#include <cctype>
#include <sstream>

#include "engine/data/Files.h"

bool Script::Load(const std::string& file, std::string& error)
{
    std::string text;
    if (ReadFile(file, text))
        return Parse(text, error);
    error = "The script \"" + file + "\" can't be opened";
    return false;
}

bool Script::Parse(const std::string& text, std::string& error)
{
    *this = {};
    std::istringstream lines(text);
    int number = 0;
    for (std::string line; std::getline(lines, line);)
    {
        number++;
        const auto start = line.find_first_not_of(" \t\r");
        if (start == line.npos || line[start] == '#')
            continue;

        Step step;
        if (!ParseLine(line, step))
        {
            error = "Line " + std::to_string(number) + " of the script isn't understood: " + line;
            return false;
        }
        _steps.push_back(step);
    }
    return true;
}

bool Script::ParseLine(const std::string& line, Step& step)
{
    std::istringstream words(line);
    words >> step.command;
    if (step.command == "wait")
        words >> step.seconds;
    else if (step.command == "tap")
        words >> step.from.x >> step.from.y;
    else if (step.command == "drag")
        words >> step.from.x >> step.from.y >> step.to.x >> step.to.y >> step.seconds;
    else if (step.command == "key" || step.command == "screenshot")
        words >> step.text;
    else if (step.command == "type")
        return static_cast<bool>(std::getline(words >> std::ws, step.text));
    else if (step.command != "background" && step.command != "foreground" && step.command != "quit")
        return false;

    std::string rest;
    return !words.fail() && !(words >> rest);
}

void Script::Advance(float seconds, ScriptTarget& target)
{
    _passed += seconds;
    if (IsFinished() || !Play(_steps[_next], target))
        return;
    _next++;
    _passed = 0;
}

bool Script::Play(const Step& step, ScriptTarget& target)
{
    if (step.command == "wait")
        return _passed >= step.seconds;
    if (step.command == "drag")
        return Drag(step, target);

    if (step.command == "tap")
    {
        target.Touch(TouchPhase::Began, step.from);
        target.Touch(TouchPhase::Ended, step.from);
    }
    else if (step.command == "key")
    {
        std::string name = step.text;
        name[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(name[0])));
        target.Key(name);
    }
    else if (step.command == "type")
        target.Type(step.text);
    else if (step.command == "background")
        target.Background();
    else if (step.command == "foreground")
        target.Foreground();
    else if (step.command == "screenshot")
        target.Screenshot(step.text);
    else
        target.Quit();
    return true;
}

bool Script::Drag(const Step& step, ScriptTarget& target)
{
    if (!_isDragging)
    {
        _isDragging = true;
        _passed = 0;
        target.Touch(TouchPhase::Began, step.from);
        return false;
    }

    const float share = step.seconds > 0 ? Clamp01(_passed / step.seconds) : 1;
    target.Touch(TouchPhase::Moved, Lerp(step.from, step.to, share));
    if (share < 1)
        return false;
    _isDragging = false;
    target.Touch(TouchPhase::Ended, step.to);
    return true;
}
