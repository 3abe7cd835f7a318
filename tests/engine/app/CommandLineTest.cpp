/*
 * Feeds argument lists to the command line parser and checks the values it stores and the errors
 * it reports. One list mixes built-in options with added ones, a table holds lists that must be
 * refused, and a last case asks for help.
 */
#include "engine/app/CommandLine.h"

#include <gtest/gtest.h>

namespace
{
bool Parse(CommandLine& options, std::vector<const char*> arguments)
{
    arguments.insert(arguments.begin(), "program");
    return options.Parse(static_cast<int>(arguments.size()), arguments.data());
}
} // namespace

TEST(CommandLine, ReadsItsOptionsAndThoseOfTheGame)
{
    CommandLine options;
    // Set before parsing, since a scene name is accepted only if it is listed here.
    options.SceneNames = {"LobbyScene", "MenuScene"};
    std::string address;
    bool isOffline = false;
    options.AddOption("--server", "ADDRESS", "", [&](const std::string& value) { address = value; return true; });
    options.AddSwitch("--offline", "", [&] { isOffline = true; });

    // "--odd" follows an option that takes a value, so it is that value despite its dashes. Seed 0
    // is valid too.
    ASSERT_TRUE(Parse(options, {"--scene", "MenuScene", "--seed", "0", "--size", "540x960", "--headless", "--speed", "2.5",
                                "--server", "--odd", "--offline"})) << options.Message();
    EXPECT_EQ(options.Scene, "MenuScene");
    EXPECT_EQ(options.Seed, 0u);
    EXPECT_EQ(options.Width, 540);
    EXPECT_EQ(options.Height, 960);
    EXPECT_TRUE(options.IsHeadless);
    EXPECT_EQ(options.Speed, 2.5f);
    EXPECT_EQ(address, "--odd");
    EXPECT_TRUE(isOffline);
}

TEST(CommandLine, RefusesWhatItCannotUse)
{
    // Numbers must be used up whole, so "12x" fails. "nan" needs care because each ordered
    // comparison with it is false, so a test for speed <= 0 alone would let it through.
    const std::vector<const char*> cases[] = {
        {"--sceen", "MenuScene"}, {"MenuScene"}, {"--scene"}, {"--scene", "Menu"}, {"--seed", "-1"}, {"--seed", "12x"}, {"--size", "540"},
        {"--size", "0x960"}, {"--speed", "0"}, {"--speed", "nan"}};
    for (const auto& arguments : cases)
    {
        // A new parser for each case keeps an earlier error from passing for this one.
        CommandLine options;
        options.SceneNames = {"LobbyScene"};
        EXPECT_FALSE(Parse(options, arguments)) << arguments[0];
        EXPECT_TRUE(options.HasError());
        for (const char* help : {"--scene NAME", "LobbyScene"})
            EXPECT_NE(options.Message().find(help), std::string::npos) << help;
    }

    CommandLine options;
    // Help also returns false, so only HasError tells it from a mistake.
    EXPECT_FALSE(Parse(options, {"--help"}));
    EXPECT_FALSE(options.HasError());
}
