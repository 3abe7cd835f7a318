#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/text/TextRaster.h"

// A letter in its place. Lengths are in the units of the text's visual.
struct PlacedLetter
{
    char32_t letter = 0;
    float x = 0; // of its origin, from the line's left end
    float size = 0;
    std::optional<Color> color; // from a tag
};

struct TextLine
{
    std::vector<PlacedLetter> letters;
    float width = 0;
    float size = 0;     // of its largest letter
    float baseline = 0; // below the top of the text
};

// A text in lines.
class TextLayout
{
public:
    // A width of 0 wraps nothing. The size is given apart, since a text may shrink.
    static TextLayout Arrange(const std::string& text, const TextSetting& setting, float size, float width);
    // Shrinks the text as far as the setting allows until it fits.
    static TextLayout Fit(const std::string& text, const TextSetting& setting, Vector2 room);

    const std::vector<TextLine>& Lines() const { return _lines; }
    Vector2 Size() const { return _size; }
    float FontSize() const { return _fontSize; }

private:
    std::vector<TextLine> _lines;
    Vector2 _size;
    float _fontSize = 0;
    bool _isWordBroken = false;
};
