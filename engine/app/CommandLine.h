#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

// What the program was started with, for people who develop and test.
class CommandLine
{
public:
    std::string Scene;            // to open once start-up is done
    std::string DataFolder;       // empty: the system's place
    std::string SettingsFile;     // empty: the sample
    std::string ScriptFile;
    std::optional<uint32_t> Seed; // the game's own seeding is then skipped
    int Width = 0;                // of the window; 0: one that fits the screen
    int Height = 0;
    bool IsHeadless = false;
    float Speed = 1;              // times as fast as real time

    std::vector<std::string> SceneNames; // to choose from; the game may take some away before Parse

    CommandLine();
    CommandLine(const CommandLine&) = delete;

    // Further options of the game, before Parse. `read` answers whether it can use the value.
    using ReadValue = std::function<bool(const std::string& value)>;
    void AddOption(std::string name, std::string valueName, std::string help, ReadValue read);
    void AddSwitch(std::string name, std::string help, std::function<void()> set);

    // False when the program isn't to go on: after an error, or when it was asked for help.
    // Message then says the rest.
    bool Parse(int argumentCount, const char* const* arguments);
    bool HasError() const { return _hasError; }
    const std::string& Message() const { return _message; }

private:
    struct Option
    {
        std::string name;
        std::string valueName; // empty: a switch
        std::string help;
        ReadValue read;
    };

    const Option* Find(const std::string& name) const;
    bool Fail(const std::string& error);
    std::string Usage() const;

    std::vector<Option> _options;
    std::string _message;
    bool _hasError = false;
};
