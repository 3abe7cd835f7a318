#include <gtest/gtest.h>

#include "engine/text/TextLayout.h"

namespace
{
class TextLayoutTest : public testing::Test
{
protected:
    static std::string Lines(const TextLayout& layout)
    {
        std::string lines;
        for (const TextLine& line : layout.Lines())
        {
            for (const PlacedLetter& letter : line.letters)
                lines += static_cast<char>(letter.letter);
            lines += '/';
        }
        return lines;
    }

    TextSetting _setting;
};
} // namespace

TEST_F(TextLayoutTest, BreaksLinesBetweenWords)
{
    const struct { const char* text; float width; const char* lines; } cases[] = {
        {"one two three", 0, "one two three/"},
        {"one two three", 160, "one two/three/"},
        {"one two  ", 160, "one two/"},
        {"one\n\ntwo", 160, "one//two/"},
        {"incomprehensible", 160, "incompre/hensible/"},
        {"", 160, "/"},
    };
    for (const auto& c : cases)
    {
        const TextLayout layout = TextLayout::Arrange(c.text, _setting, 40, c.width);
        EXPECT_EQ(Lines(layout), c.lines) << c.text;
        if (c.width > 0)
            EXPECT_LE(layout.Size().x, c.width) << c.text;
    }
}

TEST_F(TextLayoutTest, ReadsTagsUnlessTheyAreSwitchedOff)
{
    const char* text = "a<color=#FF0000>b<size=200%>c</size></color>d <b> 1<2";
    const TextLayout layout = TextLayout::Arrange(text, _setting, 40, 0);
    ASSERT_EQ(Lines(layout), "abcd <b> 1<2/") << "other brackets are text";
    const auto& letters = layout.Lines()[0].letters;
    EXPECT_EQ(letters[1].color, Color(1, 0, 0));
    EXPECT_EQ(letters[2].size, 80);
    EXPECT_FALSE(letters[3].color);
    EXPECT_EQ(letters[3].size, 40);

    _setting.hasTags = false;
    EXPECT_EQ(Lines(TextLayout::Arrange(text, _setting, 40, 0)), std::string(text) + "/");
}

TEST_F(TextLayoutTest, SurvivesBytesThatAreNoText)
{
    const struct { std::string text; const char* shown; } cases[] = {
        {"a\xFF" "b", "a?b/"},
        {"a\xC3", "a?/"},              // cut off
        {"\xC0\xAF", "??/"},           // longer than need be
        {"\xED\xA0\x80", "???/"},      // half of a pair
        {"\xE6\x97\xA5!", "?!/"},      // a letter that no font here has
        {std::string("a\0b", 3), "ab/"},
        {"<color=#", "<color=#/"},
        {"<size=99999999999%>a", "<size=99999999999%>a/"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(Lines(TextLayout::Arrange(c.text, _setting, 40, 0)), c.shown) << c.text;
}

TEST_F(TextLayoutTest, FindsLettersThatTheGamesOwnFontLacks)
{
    const TextLayout layout = TextLayout::Arrange("A\xD0\xAF\xF0\x9F\x98\x80", _setting, 40, 0);
    const auto& letters = layout.Lines()[0].letters;
    EXPECT_EQ(letters[1].letter, U'\u042F');
    EXPECT_EQ(letters[2].letter, U'\U0001F600');
    EXPECT_GT(letters[2].x, letters[1].x + 20);
}

TEST_F(TextLayoutTest, ShrinksUntilItFits)
{
    _setting.size = 80;
    _setting.minSize = 20;
    const TextLayout layout = TextLayout::Fit("Congratulations", _setting, {300, 100});
    EXPECT_EQ(layout.Lines().size(), 1u) << "a word stays whole";
    EXPECT_LE(layout.Size().x, 300);
    EXPECT_GT(layout.Size().x, 290) << "and as large as it can be";

    EXPECT_EQ(TextLayout::Fit("Go", _setting, {300, 100}).FontSize(), 80);
    EXPECT_EQ(TextLayout::Fit("Congratulations", _setting, {30, 10}).FontSize(), 20);
}
