#include "minigames/solitaire/SROptions.h"

#include <gtest/gtest.h>

TEST(SROptions, ChangeTheAnimations)
{
    const std::string before = SROptions::List();
    EXPECT_EQ(std::ranges::count(before, '\n'), 31);
    EXPECT_TRUE(SROptions::Set("CardShakeDistance1=4.5"));
    EXPECT_TRUE(SROptions::Set("_dealCardsSequenceCardMoveEase=OutBack"));
    EXPECT_NE(SROptions::List().find("CardShakeDistance1=4.5\n"), std::string::npos);
    EXPECT_NE(SROptions::List().find("_dealCardsSequenceCardMoveEase=OutBack\n"), std::string::npos);
    EXPECT_TRUE(SROptions::Set("CardShakeDistance1=3"));
    EXPECT_TRUE(SROptions::Set("_dealCardsSequenceCardMoveEase=InQuad"));
    EXPECT_EQ(SROptions::List(), before);

    for (const char* wrong : {"", "CardShakeDistance1", "CardShakeDistance1=", "CardShakeDistance1=a", "Nothing=1",
                              "_dealCardsSequenceCardMoveEase=1"})
        EXPECT_FALSE(SROptions::Set(wrong)) << wrong;
}
