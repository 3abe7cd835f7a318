/*
 * Keeps named entries in memory and saves them as one JSON object that opens with a checksum of
 * the rest. Setters and deletions mark a change, and Save writes only when there is one. Drafts
 * wait in a second map until a read or a save makes them write their text, which then goes through
 * Set like any other. Open takes the main file or, failing that, the previous copy. The state is
 * shared by the whole program and has no lock, so calls must not overlap between threads.
 */
#include "engine/data/Preferences.h"

#include <cstdint>
#include <cstdio>
#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <variant>

#include "engine/core/Console.h"
#include "engine/data/Files.h"
#include "engine/data/Record.h"

namespace
{
using Entry = std::variant<int, float, std::string>;

std::map<std::string, Entry, std::less<>> entries;
// Not owned. A draft enters itself in Change, and its destructor takes it out through Finish.
std::map<std::string, Preferences::Draft*, std::less<>> drafts; // still to be written
std::string file; // empty: everything stays in memory
bool hasChanged = false;
bool isWiped = false; // since the last save
constexpr const char* PreviousCopy = ".previous";
constexpr const char* DamagedCopy = ".damaged";
constexpr std::string_view Checksum = "checksum"; // the file's first entry, of all that follows it

template <class Entries>
void Remove(Entries& from, std::string_view name)
{
    if (const auto found = from.find(name); found != from.end())
        from.erase(found);
}

void Set(std::string_view name, Entry value)
{
    // Comes first, even for an equal value: this is what ends a draft, both when it finishes and
    // when somebody else sets the entry.
    Remove(drafts, name);
    const auto found = entries.find(name);
    // The type counts too: an int 2 read from the file and a float 2.0f set now are different, so
    // this is a change.
    if (found != entries.end() && found->second == value)
        return;
    hasChanged = true;
    if (found != entries.end())
        found->second = std::move(value);
    else
        entries.emplace(name, std::move(value));
}

bool Exists(const std::string& path)
{
    // With an error code the call doesn't throw; a path that can't be checked counts as missing.
    std::error_code ignored;
    return std::filesystem::exists(path, ignored);
}

// FNV-1a: a changed byte always changes it.
std::string ChecksumOf(std::string_view text)
{
    uint64_t sum = 14695981039346656037u;
    for (const unsigned char byte : text)
        sum = (sum ^ byte) * 1099511628211u;
    // Padded to 16 digits and a closing zero. IsChecksumRight relies on the fixed length.
    char digits[17];
    std::snprintf(digits, sizeof digits, "%016llx", static_cast<unsigned long long>(sum));
    return digits;
}

// The start of the object, still open: {"checksum":"..."
std::string BeginWith(std::string_view checksum)
{
    return "{\"" + std::string(Checksum) + "\":\"" + std::string(checksum) + "\"";
}

std::string WithChecksum(const std::string& json)
{
    // For {"a":1} the rest is ,"a":1} and for {} just the closing brace. The comma is part of what
    // the checksum covers.
    const std::string rest = (json == "{}" ? "" : ",") + json.substr(1);
    return BeginWith(ChecksumOf(rest)) + rest;
}

// Files of older versions have none.
bool IsChecksumRight(std::string_view text)
{
    // Any checksum gives the same length, so the one of an empty text serves to measure where the
    // rest begins.
    const size_t length = BeginWith(ChecksumOf("")).size();
    const std::string opening = BeginWith("");
    // The opening without its last quote is what all files with a checksum share. Without it there
    // is nothing to compare.
    if (text.size() < length || !text.starts_with(opening.substr(0, opening.size() - 1)))
        return true;
    return text.starts_with(BeginWith(ChecksumOf(text.substr(length))));
}

// Whether the file was there and whole.
bool Read(const std::string& path)
{
    // No message, as a first start has no file yet.
    if (!Exists(path))
        return false;
    std::string text;
    std::string error = "it can't be opened";
    if (ReadFile(path, text) && !IsChecksumRight(text))
        error = "its checksum is wrong";
    else if (FromJson(text, entries, &error))
    {
        // It was read like any other entry and would otherwise be found by name and saved again as
        // one.
        Remove(entries, Checksum);
        return true;
    }

    Console::Error("The saved data in \"" + path + "\" is damaged: " + error);
    // Out of the way, or the next save would put it in the place of the good copy.
    std::rename(path.c_str(), (path + DamagedCopy).c_str());
    return false;
}

void RemoveCopies()
{
    // The last name arises when Read finds the previous copy itself damaged.
    for (const std::string& copy : {file + PreviousCopy, file + DamagedCopy, file + PreviousCopy + DamagedCopy})
        std::remove(copy.c_str());
}
} // namespace

void Preferences::Open(const std::string& folder)
{
    // Changes that weren't saved are dropped, and waiting drafts with them, until their next
    // Change.
    entries.clear();
    drafts.clear();
    hasChanged = isWiped = false;
    file = folder.empty() ? "" : folder + "/preferences.json";
    if (folder.empty())
        return;

    MakePrivateFolder(folder);
    // The copy is also tried when the file is missing. When both are missing, there is no warning.
    if (!Read(file) && Read(file + PreviousCopy))
        Console::Warning("Going on with the copy of the saved data");
}

void Preferences::Draft::Change()
{
    drafts[_name] = this;
}

void Preferences::Draft::Finish()
{
    // With two drafts of one name, only the one that changed last is in the map and may write.
    if (const auto found = drafts.find(_name); found != drafts.end() && found->second == this)
        Set(_name, _write());
}

// Finishes a waiting draft first, so that the reader sees its present text. The pointer holds
// until the entry is erased.
static const Entry* Find(std::string_view name)
{
    if (const auto draft = drafts.find(name); draft != drafts.end())
        draft->second->Finish();
    const auto found = entries.find(name);
    return found == entries.end() ? nullptr : &found->second;
}

bool Preferences::Has(std::string_view name)
{
    return Find(name);
}

int Preferences::GetInt(std::string_view name, int otherwise)
{
    const Entry* entry = Find(name);
    const int* number = entry ? std::get_if<int>(entry) : nullptr;
    return number ? *number : otherwise;
}

float Preferences::GetFloat(std::string_view name, float otherwise)
{
    const Entry* entry = Find(name);
    const float* number = entry ? std::get_if<float>(entry) : nullptr;
    if (number)
        return *number;
    // A whole one comes back from the file as an int.
    const int* whole = entry ? std::get_if<int>(entry) : nullptr;
    return whole ? static_cast<float>(*whole) : otherwise;
}

std::string Preferences::GetText(std::string_view name, std::string_view otherwise)
{
    const Entry* entry = Find(name);
    const std::string* text = entry ? std::get_if<std::string>(entry) : nullptr;
    return text ? *text : std::string(otherwise);
}

void Preferences::SetInt(std::string_view name, int value)
{
    Set(name, value);
}

void Preferences::SetFloat(std::string_view name, float value)
{
    Set(name, value);
}

void Preferences::SetText(std::string_view name, std::string value)
{
    Set(name, std::move(value));
}

void Preferences::Delete(std::string_view name)
{
    // A draft that was never written has no entry yet; dropping it is then all there is to do.
    Remove(drafts, name);
    const auto found = entries.find(name);
    if (found == entries.end())
        return;
    entries.erase(found);
    hasChanged = true;
}

void Preferences::DeleteAll()
{
    entries.clear();
    drafts.clear();
    // Marked even when there were no entries, so that the next save still removes the copies.
    hasChanged = isWiped = true;
}

bool Preferences::Save()
{
    // Starts from the beginning each time, because Finish takes the draft out of the map. It has
    // to run before hasChanged is looked at, since it may set it.
    while (!drafts.empty())
        drafts.begin()->second->Finish();
    if (!hasChanged || file.empty())
        return true;
    if (isWiped)
        RemoveCopies();
    hasChanged = !ReplaceFile(file, WithChecksum(ToJson(entries)), isWiped ? "" : file + PreviousCopy);
    // Stays set after a failed write, so that the next try removes the copies again.
    isWiped = isWiped && hasChanged;
    return !hasChanged;
}
