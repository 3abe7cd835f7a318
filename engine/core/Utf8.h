#pragma once
#include <string_view>

// Stands for a byte that belongs to no character.
constexpr char32_t UnreadableCharacter = 0xFFFD;

// Takes one character off the front of a UTF-8 text, which must not be empty.
char32_t TakeCharacter(std::string_view& text);
