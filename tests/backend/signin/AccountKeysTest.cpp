#include "backend/signin/AccountKeys.h"

#include <gtest/gtest.h>

TEST(AccountKeys, AreThreeLongRandomTexts)
{
    const auto keys = AccountKeys::GenerateAndReturnRandomKeys();
    for (const std::string& key : {keys.Key1, keys.Key2, std::string(keys.Key3)})
    {
        EXPECT_EQ(key.size(), 62u);
        EXPECT_EQ(key.find_first_not_of("0123456789abcdef"), key.npos) << key;
    }
    EXPECT_NE(keys.Key1, keys.Key2);
    EXPECT_NE(keys.Key2, keys.Key3);
}

TEST(AccountKeys, ComeFromAnEmailOnlyWhenTheyGiveItAgain)
{
    const struct
    {
        const char* email;
        const char* password;
        const char* keys; // "": none
    } cases[] = {
        {"one@two.com", "three", "one two three"}, {"one@two.com", "", ""}, {"one", "three", ""},
        {"@two.com", "three", ""},                 {"one@.com", "three", ""}, {"one@two.org", "three", ""},
        {"one@two.com.com", "three", ""},          {"", "", ""},
    };
    for (const auto& c : cases)
    {
        const auto keys = AccountKeys::From(c.email, c.password);
        EXPECT_EQ(keys ? keys->Key1 + " " + keys->Key2 + " " + keys->Key3 : "", c.keys) << c.email;
    }
}
