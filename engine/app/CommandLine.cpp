#include "engine/app/CommandLine.h"

#include <algorithm>

#include "engine/core/ParseNumber.h"
#include "engine/scene/Scenes.h"

namespace
{
template <class T>
bool ReadNumber(const std::string& text, T& number)
{
    const auto read = ParseNumber<T>(text);
    number = read.value_or(number);
    return read.has_value();
}

bool ReadSize(const std::string& text, int& width, int& height)
{
    const auto cross = text.find('x');
    return cross != text.npos && ReadNumber(text.substr(0, cross), width) &&
           ReadNumber(text.substr(cross + 1), height) && width > 0 && height > 0;
}

auto TakeText(std::string& into)
{
    return [&into](const std::string& value)
    {
        into = value;
        return !value.empty();
    };
}
} // namespace

CommandLine::CommandLine() : SceneNames(Scenes::Names())
{
    AddOption("--scene", "NAME", "opens this scene once start-up is done", [this](const std::string& value)
    {
        Scene = value;
        return std::ranges::find(SceneNames, value) != SceneNames.end();
    });
    AddOption("--data", "DIR", "keeps saved data here", TakeText(DataFolder));
    AddOption("--settings", "FILE", "the settings file; without it the sample", TakeText(SettingsFile));
    AddOption("--seed", "N", "seeds all chance in the game, so that a run can be repeated",
              [this](const std::string& value) { return ReadNumber(value, Seed.emplace()); });
    AddOption("--size", "WxH", "the size of the window",
              [this](const std::string& value) { return ReadSize(value, Width, Height); });
    AddSwitch("--headless", "opens no window and plays no sound", [this] { IsHeadless = true; });
    AddOption("--speed", "N", "runs N times as fast as real time",
              [this](const std::string& value) { return ReadNumber(value, Speed) && Speed > 0 && Speed <= 1000; });
    AddOption("--script", "FILE",
              "plays by this script: wait 1.5, tap 540 960, drag 100 200 300 400 0.3,\n"
              "type some words, key back, background, foreground, screenshot out.png, quit",
              TakeText(ScriptFile));
}

void CommandLine::AddOption(std::string name, std::string valueName, std::string help, ReadValue read)
{
    _options.push_back({std::move(name), std::move(valueName), std::move(help), std::move(read)});
}

void CommandLine::AddSwitch(std::string name, std::string help, std::function<void()> set)
{
    AddOption(std::move(name), "", std::move(help), [set = std::move(set)](const std::string&) { set(); return true; });
}

bool CommandLine::Parse(int argumentCount, const char* const* arguments)
{
    for (int i = 1; i < argumentCount; i++)
    {
        const std::string name = arguments[i];
        if (name == "--help")
        {
            _message = Usage();
            return false;
        }

        const Option* option = Find(name);
        if (!option)
            return Fail("There is no option \"" + name + "\"");
        const bool takesValue = !option->valueName.empty();
        if (takesValue && ++i == argumentCount)
            return Fail(name + " needs a value: " + option->valueName);
        const std::string value = takesValue ? arguments[i] : "";
        if (!option->read(value))
            return Fail(name + " can't use \"" + value + "\"");
    }
    return true;
}

const CommandLine::Option* CommandLine::Find(const std::string& name) const
{
    const auto hasName = [&](const Option& option) { return option.name == name; };
    const auto found = std::find_if(_options.begin(), _options.end(), hasName);
    return found == _options.end() ? nullptr : &*found;
}

bool CommandLine::Fail(const std::string& error)
{
    _hasError = true;
    _message = error + "\n\n" + Usage();
    return false;
}

std::string CommandLine::Usage() const
{
    constexpr std::size_t HelpColumn = 20;
    std::string usage = "Options:\n";
    for (const Option& option : _options)
    {
        std::string line = "  " + option.name + " " + option.valueName;
        line.resize(std::max(line.size() + 1, HelpColumn), ' ');
        for (const char c : option.help)
            line += c == '\n' ? "\n" + std::string(HelpColumn, ' ') : std::string(1, c);
        usage += line + "\n";
    }
    usage += "\nScenes:\n";
    for (const std::string& name : SceneNames)
        usage += "  " + name + "\n";
    return usage;
}
