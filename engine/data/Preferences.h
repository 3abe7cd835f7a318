#pragma once
#include <functional>
#include <string>
#include <string_view>

// What the game remembers between two starts: numbers and texts by name, in one file. Changes stay
// in memory until they are saved; a program killed at any moment loses nothing that was saved.
class Preferences
{
public:
    // Reads what the folder holds, making it if need be. A damaged file, be it by a single bit, falls back
    // to the copy before it. Without a folder everything stays in memory, as it does before the first Open.
    static void Open(const std::string& folder = "");

    static bool Has(std::string_view name);

    // An entry that is missing or of another type gives the default.
    static int GetInt(std::string_view name, int otherwise = 0);
    static float GetFloat(std::string_view name, float otherwise = 0);
    static std::string GetText(std::string_view name, std::string_view otherwise = "");

    static void SetInt(std::string_view name, int value);
    static void SetFloat(std::string_view name, float value);
    static void SetText(std::string_view name, std::string value);

    static void Delete(std::string_view name);
    static void DeleteAll(); // the next save leaves no older copy behind: it may hold a player's secrets

    // Writes the file if anything has changed since. False when that failed: the console says why,
    // the last file stays, and the next call tries again.
    static bool Save();

    // An entry whose text takes long to write and changes often. It is written when somebody reads it or saves,
    // which sees the present state all the same. What `write` uses has to outlive this.
    class Draft
    {
    public:
        Draft(std::string name, std::function<std::string()> write) : _name(std::move(name)), _write(std::move(write)) {}
        ~Draft() { Finish(); }
        Draft(const Draft&) = delete;

        void Change();
        void Finish(); // writes it; nothing when somebody else has set, deleted or changed the entry since

    private:
        std::string _name;
        std::function<std::string()> _write;
    };
};
