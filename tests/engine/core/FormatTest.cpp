#include "engine/core/Format.h"

#include <gtest/gtest.h>

TEST(Format, FillsPatterns)
{
    const struct { std::string text; const char* expected; } cases[] = {
        {Format("{1} of {0}", 3, "all"), "all of 3"},
        {Format("{0:D2}:{1:D2}", 5, 123), "05:123"},
        {Format("{0:D2}", -5), "-05"},
        {Format("{0:N0} {1:N0} {2:N0}", 999, 1000, -1234567), "999 1,000 -1,234,567"},
        {Format("{0:0.00}", 7), "7.00"},
        {Format("{0:0.00} {1:0.00}", 0.004, 1.235), "0.00 1.24"},
        {Format("{0:0.00} {1:0.00}", 1.005f, 9.999f), "1.01 10.00"},
        {Format("{0:0.00}", -0.001), "0.00"},
        {Format("{0:0.#} {1:0.#} {2:0.#}", 1.25, 2.0, 0.04), "1.3 2 0"},
        {Format("{0} {1} {2}", 1.1f, 0.25, 1e20), "1.1 0.25 100000000000000000000"},
        {Format("{0} {1}", true, std::string("{1}")), "True {1}"},
        {Format("{{{0}}}", 1), "{1}"},
        {Format("{1} { {name", 1), "{1} { {name"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(c.text, c.expected);
}
