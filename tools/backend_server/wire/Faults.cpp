/*
 * Turns lines of a text file into faults and spoils answers with them. TakeFor first takes over a
 * new file, then hands out a copy of the first fault whose pattern fits the path, and counts it
 * down. That copy works at two levels: Spoilt changes the JSON text, Spoil changes the HttpAnswer
 * around it. "noise" acts in both, "refuse" in neither, so its Kind and Value are merely passed
 * on.
 */
#include "tools/backend_server/wire/Faults.h"

#include <algorithm>
#include <cctype>
#include <cstdio>
#include <filesystem>
#include <limits>
#include <sstream>

#include "engine/core/Console.h"
#include "engine/core/Random.h"
#include "engine/data/Files.h"
#include "tools/backend_server/wire/JsonEdits.h"

namespace
{
constexpr const char* Kinds[] = {"late",    "silent",     "lost",       "status", "empty", "padding", "json",
                                 "no-hash", "wrong-hash", "upper-hash", "half",   "noise",  "refuse"};

bool HasValue(const std::string& kind)
{
    return kind == "late" || kind == "status" || kind == "refuse";
}

// The form is path, kind, a number where HasValue asks for one, then an optional count. "login
// late 2.5 3" gives Value 2.5 and Left 3; "login empty" keeps Left at 1. A count that is no number
// becomes 0 in atoi, and like a negative one it makes the line invalid.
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
    // Without the length check both ends could claim the same letters: "ab*ba" would fit "aba". A
    // second star counts as a plain character.
    return path.size() >= start.size() + end.size() && path.starts_with(start) && path.ends_with(end);
}

// Bytes are changed, cut off or added.
std::string WithNoise(std::string text)
{
    const auto anywhere = [&] { return static_cast<size_t>(Random::Range(0, static_cast<int>(text.size()) + 1)); };
    const auto byte = [] { return static_cast<char>(Random::Range(0, 256)); };
    const int kind = Random::Range(0, 8);
    if (kind == 0)
        text.resize(anywhere());
    if (kind == 1)
        text.insert(anywhere(), static_cast<size_t>(Random::Range(1, 40)), byte());
    // This follows the cut and the insertion too. A place may be the very end, and the text may be
    // empty, hence the check before writing.
    for (int i = Random::Range(0, 8); i > 0; --i)
        if (const size_t place = anywhere(); place < text.size())
            text[place] = byte();
    return text;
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

std::string Fault::Spoilt(std::string json) const
{
    // This stays valid JSON, while "json" cuts the text itself: of 7 bytes 3 are left.
    if (Kind == "half")
        return WithHalfOfLists(json);
    if (Kind == "json")
        json.resize(json.size() / 2);
    return Kind == "noise" ? WithNoise(std::move(json)) : json;
}

void Fault::Spoil(HttpAnswer& answer) const
{
    // "status" replaces the whole answer, so headers, body and delay are lost. Changes to the body
    // leave the "hash" header as it was.
    if (Kind == "late")
        answer.DelaySeconds = Value;
    else if (Kind == "silent")
        answer.HowDelivered = HttpAnswer::Delivery::Silent;
    else if (Kind == "lost")
        answer.HowDelivered = HttpAnswer::Delivery::Lost;
    else if (Kind == "status")
        answer = {.Status = static_cast<int>(Value)};
    else if (Kind == "empty")
        answer.Body.clear();
    else if (Kind == "padding")
        answer.Body = R"({"encryptedResponseJson":"AAAAAAAAAAAAAAAAAAAAAA=="})";
    else if (Kind == "no-hash")
        answer.Headers.erase("hash");
    else if (Kind == "wrong-hash")
        answer.Headers["hash"] = std::string(40, '0');
    else if (Kind == "upper-hash")
        for (char& digit : answer.Headers["hash"])
            digit = static_cast<char>(std::toupper(static_cast<unsigned char>(digit)));
    else if (Kind == "noise" && Random::Range(0, 10) == 0) // else what it says is never looked at
        answer.Body = WithNoise(answer.Body);
}

Fault Faults::TakeFor(const std::string& path)
{
    TakeFile();
    const auto fits = [&](const Fault& fault) { return Fits(fault.Path, path); };
    const auto found = std::find_if(_all.begin(), _all.end(), fits);
    // A default fault has an empty Kind, which changes nothing.
    if (found == _all.end())
        return {};
    // A copy, since the entry may be erased below. The largest int stands for "always" and isn't
    // counted down.
    const Fault fault = *found;
    if (found->Left != std::numeric_limits<int>::max() && --found->Left == 0)
        _all.erase(found);
    return fault;
}

void Faults::TakeFile()
{
    // Under another name first, or faults that come just now would go with the old ones.
    const std::string taken = _file + ".taken";
    std::string text;
    // With no file to rename, the faults in hand stay. A new file replaces them all, even those
    // with requests left.
    if (std::rename(_file.c_str(), taken.c_str()) != 0 || !ReadFile(taken, text))
        return;
    std::filesystem::remove(taken);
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
