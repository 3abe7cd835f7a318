#include "engine/core/Utf8.h"

namespace
{
// By the first byte; 0 when no character begins with it.
int LengthOf(unsigned char first)
{
    if (first < 0x80)
        return 1;
    return first < 0xC2 ? 0 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : first < 0xF5 ? 4 : 0;
}

// Written with as few bytes as it needs, and neither half of a pair nor beyond the last one.
bool IsCharacter(char32_t character, int length)
{
    constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
    return character >= smallest[length] && character <= 0x10FFFF && (character < 0xD800 || character > 0xDFFF);
}
} // namespace

char32_t TakeCharacter(std::string_view& text)
{
    const auto first = static_cast<unsigned char>(text[0]);
    const int length = LengthOf(first);
    char32_t character = length == 1 ? first : first & (0x7Fu >> length);
    bool isWhole = length > 0 && text.size() >= static_cast<std::size_t>(length);
    for (int i = 1; i < length && isWhole; i++)
    {
        const auto next = static_cast<unsigned char>(text[i]);
        isWhole = (next & 0xC0) == 0x80;
        character = character << 6 | (next & 0x3F);
    }
    isWhole = isWhole && IsCharacter(character, length);
    text.remove_prefix(isWhole ? length : 1);
    return isWhole ? character : UnreadableCharacter;
}
