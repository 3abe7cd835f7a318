#pragma once
#include <string>
#include <string_view>

// What differs from one installation to the next: the version text, later addresses, secrets and
// providers. Read once at the start from a JSON file with one member for each setting.
class AppSettings
{
public:
    // Without a file: the sample beside the assets. False when it can't be read; the console says why.
    static bool Load(const std::string& file = "");

    // A setting that is missing or of another type gives the default.
    static std::string Text(std::string_view name, std::string_view otherwise = "");
    static int Int(std::string_view name, int otherwise = 0);
    static bool Bool(std::string_view name, bool otherwise = false);
};
