#include "engine/data/AppSettings.h"

#include <functional>
#include <map>
#include <variant>

#include "engine/core/Console.h"
#include "engine/data/Assets.h"
#include "engine/data/Files.h"
#include "engine/data/Record.h"

namespace
{
std::map<std::string, std::variant<bool, int, std::string>, std::less<>> settings;

template <class T>
T Get(std::string_view name, T otherwise)
{
    const auto found = settings.find(name);
    const T* value = found == settings.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : otherwise;
}
} // namespace

bool AppSettings::Load(const std::string& file)
{
    settings.clear();
    const std::string path = file.empty() ? Assets::Path("settings.sample.json") : file;
    std::string text;
    std::string error = "it can't be opened";
    if (ReadFile(path, text) && FromJson(text, settings, &error))
        return true;
    Console::Error("The settings in \"" + path + "\" can't be read: " + error);
    return false;
}

std::string AppSettings::Text(std::string_view name, std::string_view otherwise)
{
    return Get(name, std::string(otherwise));
}

int AppSettings::Int(std::string_view name, int otherwise)
{
    return Get(name, otherwise);
}

bool AppSettings::Bool(std::string_view name, bool otherwise)
{
    return Get(name, otherwise);
}
