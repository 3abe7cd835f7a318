#include "engine/core/Console.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <vector>

TEST(Console, TellsItsListenersAndTheErrorStream)
{
    std::vector<std::string> heard;
    Subscription listening = Console::MessageLogged().Subscribe(
        [&](const std::string& text, const std::string& stack, LogLevel level)
        {
            heard.push_back(text + (stack.empty() ? "" : " +stack ") + std::to_string(static_cast<int>(level)));
            Console::Error("said while listening");
        });

    testing::internal::CaptureStderr();
    Console::Log("a");
    Console::Warning("b");
    Console::Error("c");
    try
    {
        throw std::out_of_range("d");
    }
    catch (...)
    {
        Console::CurrentException();
    }
    listening.End();

    const std::string echo = "[ERROR] said while listening\n";
    EXPECT_EQ(testing::internal::GetCapturedStderr(),
              "a\n" + echo + "[WARNING] b\n" + echo + "[ERROR] c\n" + echo + "[EXCEPTION] std::out_of_range: d\n" + echo);
    EXPECT_EQ(heard, (std::vector<std::string>{"a0", "b1", "c +stack 2", "std::out_of_range: d +stack 3"}));
}
