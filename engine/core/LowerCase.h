#pragma once
#include <cctype>
#include <string>

// Of the letters from A to Z; all others stay.
inline std::string LowerCase(std::string text)
{
    for (char& letter : text)
        letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return text;
}
