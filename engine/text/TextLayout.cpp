/*
 * Turns a text into lines of placed letters and finds a size at which they fit. In Arrange,
 * ReadLetters decodes the characters and gives each the style of the tags open around it,
 * LineBreaker places and wraps them, and then the lines are stacked to get their baselines. Fit
 * repeats Arrange at different sizes, since each size may break the lines elsewhere. A LineBreaker
 * serves one text, because TakeLines moves its lines out.
 */
#include "engine/text/TextLayout.h"

#include <algorithm>
#include <charconv>
#include <string_view>

#include "engine/core/Utf8.h"
#include "engine/text/Font.h"

namespace
{
constexpr float OutlinedSpacing = 0.04f; // between letters, a share of the font size
constexpr char32_t Missing = U'?'; // for letters that the font doesn't have, and bytes that are none
// Each step halves the range: between sizes 20 and 40, seven steps leave 20 / 128, about 0.16.
constexpr int ShrinkingSteps = 7;

struct StyledLetter
{
    char32_t letter = 0;
    float scale = 1;
    // Empty outside a colour tag; the letter then gets the colour of the paint.
    std::optional<Color> color;
};

// Joiners and variation marks, which have no picture of their own.
bool IsInvisible(char32_t letter)
{
    // A new line passes, as LineBreaker needs it. A tab is made a space in ReadLetters before it
    // gets here.
    return (letter < U' ' && letter != U'\n') || letter == 0x7F || (letter >= 0x200B && letter <= 0x200F) ||
           (letter >= 0xFE00 && letter <= 0xFE0F) || letter == 0xFEFF;
}

// The styles that tags have begun, the innermost last.
class TagReader
{
public:
    // Answers whether the text begins with a tag, and takes it off.
    bool Take(std::string_view& text)
    {
        // The text must not be empty, as its front is read. What isn't a known tag stays in the
        // text and is shown as written, for example "<3>".
        const auto end = text.find('>');
        if (text.front() != '<' || end == text.npos || !Read(text.substr(1, end - 1)))
            return false;
        text.remove_prefix(end + 1);
        return true;
    }

    StyledLetter Style(char32_t letter) const
    {
        // The innermost size counts alone and isn't multiplied: 50% within 200% gives a scale of
        // 0.5.
        StyledLetter styled{letter};
        if (!_scales.empty())
            styled.scale = _scales.back();
        if (!_colors.empty())
            styled.color = _colors.back();
        return styled;
    }

private:
    bool Read(std::string_view tag)
    {
        // An end without a beginning is no tag, so it is shown and the stacks are not popped when
        // empty.
        if (tag == "/color" && !_colors.empty())
            return _colors.pop_back(), true;
        if (tag == "/size" && !_scales.empty())
            return _scales.pop_back(), true;
        unsigned number = 0;
        if (tag.starts_with("color=#") && ReadNumber(tag.substr(7), 16, "", number))
            return _colors.push_back(Color::FromHex(number)), true;
        if (tag == "color=red")
            return _colors.push_back(Color::FromHex(0xFF0000)), true;
        if (tag == "color=green")
            return _colors.push_back(Color::FromHex(0x008000)), true;
        if (tag.starts_with("size=") && ReadNumber(tag.substr(5), 10, "%", number))
            return _scales.push_back(static_cast<float>(number) / 100), true;
        return false;
    }

    static bool ReadNumber(std::string_view text, int base, std::string_view rest, unsigned& number)
    {
        // from_chars stops at the first character that is no digit, and what remains has to be
        // exactly `rest`. "150%" gives 150 and leaves "%", so it passes; "150" or "150%%" doesn't.
        // Signs and numbers too large for unsigned fail as well.
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number, base);
        return error == std::errc() && text.substr(end - text.data()) == rest;
    }

    // Colours and sizes have separate stacks, so tags of the two kinds may overlap without being
    // nested.
    std::vector<Color> _colors;
    std::vector<float> _scales;
};

std::vector<StyledLetter> ReadLetters(std::string_view text, bool hasTags)
{
    std::vector<StyledLetter> letters;
    TagReader tags;
    while (!text.empty())
    {
        // Goes back to the loop's test, since the tag may have been the end of the text and Take
        // needs at least one character.
        if (hasTags && tags.Take(text))
            continue;
        const char32_t letter = TakeCharacter(text);
        if (letter == U'\t')
            letters.push_back(tags.Style(U' '));
        else if (!IsInvisible(letter))
            letters.push_back(tags.Style(letter));
    }
    return letters;
}

// Sets letters one after the other and begins a new line where one is full.
class LineBreaker
{
public:
    // A width of 0 turns wrapping off. Outlined letters get at least 0.04 between them: a spacing
    // of 0.01 becomes 0.04, while 0.1 stays.
    LineBreaker(const TextSetting& setting, float size, float width)
        : _font(Font::Get(setting.weight)), _size(size), _width(width),
          _spacing(std::max(setting.letterSpacing, setting.outlineWidth > 0 ? OutlinedSpacing : 0))
    {
        // There is a line from the start, so back() is valid, and an empty text still has the
        // height of one line.
        _lines.emplace_back();
    }

    void Add(const StyledLetter& letter)
    {
        if (letter.letter == U'\n')
            return BeginLine();
        Place(letter);
        // A space may stick out over the edge without wrapping, because Finish takes it off if it
        // ends the line.
        if (_width > 0 && letter.letter != U' ' && RightEnd(_lines.back()) > _width)
            Wrap();
    }

    std::vector<TextLine> TakeLines()
    {
        for (TextLine& line : _lines)
            Finish(line);
        return std::move(_lines);
    }
    bool IsWordBroken() const { return _isWordBroken; }

private:
    void BeginLine()
    {
        _lines.emplace_back();
        _lines.back().size = 0;
    }

    void Place(const StyledLetter& next)
    {
        TextLine& line = _lines.back();
        // The replacement goes into the line, so advance, kerning and drawing all use the same
        // letter.
        const bool isMissing = next.letter == UnreadableCharacter || !_font.Has(next.letter);
        PlacedLetter letter{isMissing ? Missing : next.letter, 0, _size * next.scale, next.color};
        if (!line.letters.empty())
        {
            const PlacedLetter& last = line.letters.back();
            const float kerning = last.size == letter.size ? _font.Kerning(last.letter, letter.letter) : 0;
            // With size 20, a right end of 20, a spacing of 0.04 and a kerning of -0.02, the
            // letter goes to 20 + 0.02 * 20 = 20.4. Letters of unequal size aren't kerned.
            letter.x = RightEnd(line) + (_spacing + kerning) * letter.size;
        }
        line.letters.push_back(letter);
    }

    float RightEnd(const TextLine& line) const
    {
        if (line.letters.empty())
            return 0;
        const PlacedLetter& last = line.letters.back();
        return last.x + _font.Advance(last.letter) * last.size;
    }

    // Takes the last word to the next line, or the last letter of a word that is wider than a line.
    void Wrap()
    {
        std::vector<PlacedLetter>& letters = _lines.back().letters;
        const auto isSpace = [](const PlacedLetter& letter) { return letter.letter == U' '; };
        // base() of the last space points at the letter after it, where the last word begins.
        // Without a space it is the beginning of the line.
        auto word = std::find_if(letters.rbegin(), letters.rend(), isSpace).base();
        if (word == letters.begin())
        {
            // A single letter wider than the line stays, since moving it would leave an empty line
            // and gain nothing.
            if (letters.size() == 1)
                return;
            _isWordBroken = true;
            word = letters.end() - 1;
        }
        // Copied before BeginLine, which may move the lines in memory and leave `letters`
        // dangling.
        const std::vector<PlacedLetter> moved(word, letters.end());
        letters.erase(word, letters.end());
        BeginLine();
        // Placed anew, as positions and kerning start over on the new line. Dividing by _size
        // gives back the scale that Place multiplies with.
        for (const PlacedLetter& letter : moved)
            Place({letter.letter, letter.size / _size, letter.color});
    }

    // Spaces at its end take no room.
    void Finish(TextLine& line) const
    {
        while (!line.letters.empty() && line.letters.back().letter == U' ')
            line.letters.pop_back();
        line.width = RightEnd(line);
        // An empty line keeps the height of the font size. Otherwise the largest letter left
        // counts, so a line of small letters is lower.
        line.size = line.letters.empty() ? _size : 0;
        for (const PlacedLetter& letter : line.letters)
            line.size = std::max(line.size, letter.size);
    }

    Font& _font;
    float _size;
    float _width;
    float _spacing;
    bool _isWordBroken = false;
    std::vector<TextLine> _lines;
};
} // namespace

TextLayout TextLayout::Arrange(const std::string& text, const TextSetting& setting, float size, float width)
{
    LineBreaker breaker(setting, size, setting.isWrapped ? width : 0);
    for (const StyledLetter& letter : ReadLetters(text, setting.hasTags))
        breaker.Add(letter);

    TextLayout layout;
    layout._fontSize = size;
    layout._isWordBroken = breaker.IsWordBroken();
    layout._lines = breaker.TakeLines();
    for (TextLine& line : layout._lines)
    {
        const bool isFirst = &line == &layout._lines.front();
        // Additional spacing goes above a line, so the first has none. At size 20 and a spacing of
        // 1.5 the heights are 24 and 36, and the baselines lie at 24 - 4.69 = 19.31 and 60 - 4.69
        // = 55.31.
        const float height = Font::LineHeight * line.size * (isFirst ? 1 : setting.lineSpacing);
        // Capital letters stand in the middle of the line.
        line.baseline = layout._size.y + height - (Font::LineHeight - Font::CapitalHeight) / 2 * line.size;
        layout._size.y += height;
        layout._size.x = std::max(layout._size.x, line.width);
    }
    return layout;
}

TextLayout TextLayout::Fit(const std::string& text, const TextSetting& setting, Vector2 room)
{
    const auto fits = [room](const TextLayout& layout)
    { return layout._size.x <= room.x && layout._size.y <= room.y && !layout._isWordBroken; };

    TextLayout layout = Arrange(text, setting, setting.size, room.x);
    // Without a smaller size to go to, the text stays at full size even if it doesn't fit.
    if (setting.minSize <= 0 || setting.minSize >= setting.size || fits(layout))
        return layout;
    float smallest = setting.minSize;
    float largest = setting.size;
    // This is the answer if no larger attempt fits, even when the text is too big at the smallest
    // size as well.
    layout = Arrange(text, setting, smallest, room.x);
    for (int i = 0; i < ShrinkingSteps; i++)
    {
        const float middle = (smallest + largest) / 2;
        TextLayout attempt = Arrange(text, setting, middle, room.x);
        if (!fits(attempt))
        {
            largest = middle;
            continue;
        }
        // `layout` belongs to `smallest` all through the loop, so what is returned is the largest
        // attempt that fitted.
        smallest = middle;
        layout = std::move(attempt);
    }
    return layout;
}
