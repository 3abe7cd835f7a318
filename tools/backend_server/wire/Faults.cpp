#include "tools/backend_server/wire/Faults.h"

#include <algorithm>
#include <filesystem>
#include <limits>
#include <sstream>

#include "engine/core/Console.h"
#include "engine/data/Files.h"

namespace
{
constexpr const char* Kinds[] = {"late",    "silent",     "lost",       "status", "empty", "padding", "json",
                                 "no-hash", "wrong-hash", "upper-hash", "half",   "refuse"};

bool HasValue(const std::string& kind)
{
    return kind == "late" || kind == "status" || kind == "refuse";
}

bool ReadFault(const std::string& line, Fault& fault)
{
    std::istringstream words(line);
    words >> fault.Path >> fault.Kind;
    if (std::find(std::begin(Kinds), std::end(Kinds), fault.Kind) == std::end(Kinds))
        return false;
    if (HasValue(fault.Kind) && !(words >> fault.Value))
        return false;
    std::string count;
    if (words >> count)
        fault.Left = count == "always" ? std::numeric_limits<int>::max() : std::atoi(count.c_str());
    return fault.Left > 0;
}

bool Fits(const std::string& pattern, const std::string& path)
{
    const auto star = pattern.find('*');
    if (star == pattern.npos)
        return pattern == path;
    const std::string start = pattern.substr(0, star);
    const std::string end = pattern.substr(star + 1);
    return path.size() >= start.size() + end.size() && path.starts_with(start) && path.ends_with(end);
}
}

std::string Fault::Text() const
{
    std::ostringstream text;
    text << Kind;
    if (HasValue(Kind))
        text << ' ' << Value;
    return text.str();
}

Fault Faults::TakeFor(const std::string& path)
{
    TakeFile();
    const auto fits = [&](const Fault& fault) { return Fits(fault.Path, path); };
    const auto found = std::find_if(_all.begin(), _all.end(), fits);
    if (found == _all.end())
        return {};
    const Fault fault = *found;
    if (found->Left != std::numeric_limits<int>::max() && --found->Left == 0)
        _all.erase(found);
    return fault;
}

void Faults::TakeFile()
{
    std::string text;
    if (!ReadFile(_file, text))
        return;
    std::filesystem::remove(_file);
    _all.clear();
    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);)
    {
        Fault fault;
        if (ReadFault(line, fault))
            _all.push_back(fault);
        else if (!line.empty())
            Console::Error("This is no fault: " + line);
    }
}
