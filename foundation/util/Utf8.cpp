#include "foundation/util/Utf8.h"

#include "engine/core/Utf8.h"

std::u32string DecodeUtf8(std::string_view text)
{
    std::u32string characters;
    characters.reserve(text.size());
    while (!text.empty())
        characters += TakeCharacter(text);
    return characters;
}

std::string EncodeUtf8(std::u32string_view characters)
{
    std::string text;
    text.reserve(characters.size());
    const auto follower = [](char32_t c, int shift) { return static_cast<char>(0x80 | ((c >> shift) & 0x3F)); };
    for (char32_t c : characters)
    {
        if (c > 0x10FFFF || (c >= 0xD800 && c <= 0xDFFF))
            c = UnreadableCharacter;
        if (c < 0x80)
            text += static_cast<char>(c);
        else if (c < 0x800)
            (text += static_cast<char>(0xC0 | (c >> 6))) += follower(c, 0);
        else if (c < 0x10000)
            ((text += static_cast<char>(0xE0 | (c >> 12))) += follower(c, 6)) += follower(c, 0);
        else
            (((text += static_cast<char>(0xF0 | (c >> 18))) += follower(c, 12)) += follower(c, 6)) += follower(c, 0);
    }
    return text;
}

std::string ToAscii(std::string_view text)
{
    std::string ascii;
    for (char32_t character : DecodeUtf8(text))
        ascii += character < 0x80 ? static_cast<char>(character) : '?';
    return ascii;
}
