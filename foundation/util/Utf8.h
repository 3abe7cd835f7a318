#pragma once
#include <string>
#include <string_view>

// Texts are UTF-8; these take them apart into characters. Broken bytes read as U+FFFD.
std::u32string DecodeUtf8(std::string_view text);
std::string EncodeUtf8(std::u32string_view characters);
std::string ToAscii(std::string_view text); // other characters become question marks
