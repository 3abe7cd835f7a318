/*
 * Checks Base64 both ways against fixed pairs, and that malformed text gives an empty result.
 */
#include "foundation/util/Base64.h"

#include <gtest/gtest.h>

TEST(Base64, GoesThereAndBack)
{
    using namespace std::string_literals;
    // One to three letters cover two, one and no padding signs. The last text holds a zero byte,
    // so it needs the s suffix to keep its full length.
    const struct { std::string text; const char* base64; } cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xFF\xFE\x00>?"s, "//4APj8="},
    };
    for (const auto& c : cases)
    {
        EXPECT_EQ(EncodeBase64(c.text), c.base64);
        const auto bytes = DecodeBase64(c.base64);
        ASSERT_TRUE(bytes) << c.base64;
        EXPECT_EQ(std::string(bytes->begin(), bytes->end()), c.text);
    }
}

TEST(Base64, RefusesWhatIsNone)
{
    // Among these are wrong lengths, misplaced padding, a sign of the URL alphabet and a byte
    // beyond ASCII.
    for (const char* text : {"Z", "Zg=", "Zg", "Zm9v=", "Zg==Zg==", "Zm-v", "====", "Zm9v\xC3"})
        EXPECT_FALSE(DecodeBase64(text)) << text;
}
