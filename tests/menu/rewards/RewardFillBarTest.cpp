#include "menu/rewards/RewardFillBar.h"

#include "engine/testing/UiFixture.h"

using RewardFillBarTest = UiFixture;

TEST_F(RewardFillBarTest, FillsStepByStepUntilItIsShownAnew)
{
    const auto canvas = ui::Canvas(Scenes::Root(), "Canvas", Scenes::Root().AddChild("Camera").Add<Camera>());
    const auto image = ui::Block(canvas, ui::Centre(100, 20), Color::White());
    const auto bar = image->Object().Add<RewardFillBar>();
    bar->_fillBarImage = image;

    bar->ActivateFillBar();
    bar->AddFillBarProgress(0.25f);
    bool isFull = false;
    bar->FillWithEase(0.75f, 1, Ease::Linear, [&] { isFull = true; });
    Advance(0.5);
    EXPECT_NEAR(image->FillAmount(), 0.625f, 0.02f);
    Advance(0.6);
    EXPECT_EQ(image->FillAmount(), 1);
    EXPECT_TRUE(isFull);

    bar->DeactivateFillBar();
    EXPECT_FALSE(bar->Object().IsActive());
    bar->ActivateFillBar();
    EXPECT_EQ(image->FillAmount(), 0);
}
