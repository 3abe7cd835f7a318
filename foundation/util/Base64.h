#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Standard base64, with its trailing fill characters.
std::string EncodeBase64(std::span<const uint8_t> bytes);
std::string EncodeBase64(std::string_view text);
// Empty when the text isn't base64. Line breaks and blanks between the characters are skipped.
std::optional<std::vector<uint8_t>> DecodeBase64(std::string_view base64);
