#include "engine/core/Time.h"
#include "engine/testing/UiFixture.h"
#include "foundation/ui/information/InformationTextController.h"

namespace
{
class InformationTextTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        Scenes::Root().AddChild("Camera").Add<Camera>();
        _texts = Scenes::Root().AddChild("Texts").Add<InformationTextController>();
    }

    float Height() { return PlaceOf(Scenes::Root().FindChild("InformationText")).y - 960; }

    Ref<InformationTextController> _texts;
};
} // namespace

TEST_F(InformationTextTest, ANewTextTakesThePlaceOfTheLast)
{
    _texts->ShowInfoText("Purchase Failed", InformationTextTypes::Error, -80, 30, false);
    EXPECT_FLOAT_EQ(Height(), -80);
    Advance(1);
    EXPECT_GT(Height(), -70);
    _texts->ShowInfoText("Try Again Later", InformationTextTypes::Warning, -80, 30, false);
    EXPECT_FALSE(Sees("Purchase Failed"));
    EXPECT_FLOAT_EQ(Height(), -80);

    Advance(2.75);
    EXPECT_TRUE(Sees("Try Again Later"));
    EXPECT_FLOAT_EQ(Height(), -50);
    Advance(0.2);
    EXPECT_FALSE(Sees("Try Again Later"));
}

TEST_F(InformationTextTest, OnlyATimeIndependentTextGoesOnInAPause)
{
    Time::SetScale(0);
    _texts->ShowInfoText("No Connection!", InformationTextTypes::Success, -80, 30, true);
    Advance(3);
    EXPECT_FALSE(Sees("No Connection!"));
    _texts->ShowInfoText("No Connection!", InformationTextTypes::Success, -80, 30, false);
    Advance(3);
    EXPECT_TRUE(Sees("No Connection!"));
    _texts->HideInfoText();
    EXPECT_FALSE(Sees("No Connection!"));
}
