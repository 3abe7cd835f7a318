/*
 * Writes a text in quotes, copying the stretches between escaped characters in one go; bytes from
 * 0x80 on pass unchanged, so UTF-8 stays as it is.
 */
#include "engine/data/JsonWriter.h"

void JsonWriter::WriteText(std::string_view text)
{
    static constexpr char HexDigits[] = "0123456789abcdef";

    _text += '"';
    std::size_t written = 0;
    for (std::size_t i = 0; i < text.size(); i++)
    {
        // Where char is signed, bytes from 0x80 on would otherwise be negative and pass for
        // control characters.
        const auto c = static_cast<unsigned char>(text[i]);
        if (c >= 0x20 && c != '"' && c != '\\')
            continue;

        _text.append(text, written, i - written);
        // The next stretch starts behind the escaped character.
        written = i + 1;
        _text += '\\';
        if (c == '"' || c == '\\')
            _text += static_cast<char>(c);
        else if (c == '\n')
            _text += 'n';
        else if (c == '\r')
            _text += 'r';
        else if (c == '\t')
            _text += 't';
        else
            _text.append("u00").append(1, HexDigits[c >> 4]).append(1, HexDigits[c & 15]);
    }
    _text.append(text, written);
    _text += '"';
}
