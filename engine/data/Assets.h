#pragma once
#include <string>
#include <string_view>

#include "engine/core/Console.h"
#include "engine/data/Record.h"

// The files that come with the game, named by their path below assets/: "sounds/ui_click.wav". They lie beside
// the program.
class Assets
{
public:
    static std::string Path(std::string_view name);

    // A table written as JSON, into a record, a list or a map of records. What is missing or
    // broken is an error in the console.
    template <class T>
    static bool Read(std::string_view name, T& into);

private:
    static bool ReadText(std::string_view name, std::string& text);
};

template <class T>
bool Assets::Read(std::string_view name, T& into)
{
    std::string text;
    std::string error;
    if (!ReadText(name, text))
        return false;
    if (FromJson(text, into, &error))
        return true;
    Console::Error("The table \"" + std::string(name) + "\" can't be read: " + error);
    return false;
}
