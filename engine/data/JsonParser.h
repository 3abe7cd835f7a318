#pragma once
#include <rapidjson/document.h>
#include <string>
#include <string_view>

// For those who change a parsed text; to look at one, take a JsonDocument, which says what is accepted.
// A broken text gives null, and `error` says what is wrong.
rapidjson::Document ParseJson(std::string_view text, std::string& error);
