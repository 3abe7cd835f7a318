#include "engine/app/Script.h"

#include <gtest/gtest.h>

#include "engine/core/Format.h"

namespace
{
class WrittenDown : public ScriptTarget
{
public:
    void Touch(TouchPhase phase, Vector2 position) override
    {
        const char* names[] = {"down", "move", "", "up", ""};
        Add(Format("{0} {1:0.#} {2:0.#}", names[static_cast<int>(phase)], position.x, position.y));
    }
    void Type(const std::string& text) override { Add("type " + text); }
    void Key(const std::string& name) override { Add("key " + name); }
    void Background() override { Add("away"); }
    void Foreground() override { Add("back"); }
    void Screenshot(const std::string& file) override { Add("shot " + file); }
    void Quit() override { Add("quit"); }

    std::string text;

private:
    void Add(const std::string& line) { text += line + "; "; }
};

std::string Play(const std::string& lines, int calls, float seconds)
{
    Script script;
    std::string error;
    EXPECT_TRUE(script.Parse(lines, error)) << error;
    WrittenDown target;
    for (int i = 0; i < calls; i++)
        script.Advance(seconds, target);
    return target.text;
}
} // namespace

TEST(Script, PlaysEachStepInItsTime)
{
    const struct { const char* lines; int calls; const char* expected; } cases[] = {
        {"wait 1\ntap 5 6\n", 9, ""},
        {"wait 1\ntap 5 6\n", 11, "down 5 6; up 5 6; "},
        {"drag 0 0 10 20 0.2\nquit\n", 3, "down 0 0; move 5 10; move 10 20; up 10 20; "},
        {"drag 0 0 10 20 0\n", 9, "down 0 0; move 10 20; up 10 20; "},
        {"# a comment\n\n  background\r\nwait 0.2\nforeground\nkey back\nscreenshot out.png\nquit", 9,
         "away; back; key Back; shot out.png; quit; "},
        {"tap 1 2\nquit\n", 1, "down 1 2; up 1 2; "},
    };
    for (const auto& c : cases)
        EXPECT_EQ(Play(c.lines, c.calls, 0.1f), c.expected) << c.lines;
}

TEST(Script, NamesTheLineThatItDoesNotUnderstand)
{
    for (const char* line : {"tip 5 6", "tap 5", "tap 5 x", "wait", "quit now", "key"})
    {
        Script script;
        std::string error;
        EXPECT_FALSE(script.Parse("wait 1\n" + std::string(line), error)) << line;
        EXPECT_NE(error.find("Line 2"), std::string::npos);
    }
}
