#include "foundation/util/Utf8.h"

namespace
{
constexpr char32_t Replacement = 0xFFFD;

struct LeadByte
{
    int followers = 0;
    char32_t bits = 0;
    char32_t smallest = 0; // A character must not be written longer than it has to be.
};

LeadByte ReadLead(unsigned char byte)
{
    if (byte < 0x80)
        return {0, byte, 0};
    if (byte >= 0xC0 && byte < 0xE0)
        return {1, byte & 0x1Fu, 0x80};
    if (byte >= 0xE0 && byte < 0xF0)
        return {2, byte & 0x0Fu, 0x800};
    if (byte >= 0xF0 && byte < 0xF8)
        return {3, byte & 0x07u, 0x10000};
    return {0, Replacement, 0};
}

bool IsFollower(unsigned char byte)
{
    return (byte & 0xC0) == 0x80;
}

bool IsCharacter(char32_t c)
{
    return c <= 0x10FFFF && (c < 0xD800 || c > 0xDFFF);
}
} // namespace

std::u32string DecodeUtf8(std::string_view text)
{
    std::u32string characters;
    characters.reserve(text.size());
    for (size_t i = 0; i < text.size();)
    {
        const LeadByte lead = ReadLead(static_cast<unsigned char>(text[i++]));
        char32_t character = lead.bits;
        int read = 0;
        for (; read < lead.followers && i < text.size() && IsFollower(static_cast<unsigned char>(text[i])); ++read, ++i)
            character = (character << 6) | (static_cast<unsigned char>(text[i]) & 0x3Fu);

        const bool isWhole = read == lead.followers && character >= lead.smallest && IsCharacter(character);
        characters.push_back(isWhole ? character : Replacement);
    }
    return characters;
}

std::string EncodeUtf8(std::u32string_view characters)
{
    std::string text;
    text.reserve(characters.size());
    const auto follower = [](char32_t c, int shift) { return static_cast<char>(0x80 | ((c >> shift) & 0x3F)); };
    for (char32_t c : characters)
    {
        if (!IsCharacter(c))
            c = Replacement;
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
