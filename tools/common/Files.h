#pragma once
#include <filesystem>
#include <string>
#include <string_view>

#include "tools/common/Json.h"

// Each throws a std::runtime_error that names the file.
std::string ReadFile(const std::filesystem::path& path);
rapidjson::Document ReadJson(const std::filesystem::path& path);
void WriteFile(const std::filesystem::path& path, std::string_view content);
