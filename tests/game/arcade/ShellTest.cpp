#include "engine/render/Screen.h"
#include "engine/testing/HeardSounds.h"
#include "minigames/arcade/shell/MinigameShellCupShuffleController.h"
#include "minigames/arcade/shell/MinigameShellSceneController.h"
#include "pets/view/BasePetController.h"
#include "tests/game/arcade/ArcadeFixture.h"

class ShellTest : public ArcadeFixture
{
protected:
    using Cup = Ref<MinigameShellCupController>;

    void SetUp() override
    {
        ArcadeFixture::SetUp();
        _game = StartGame<MinigameShellSceneController>(GameConstants::TOKEN_SCENE_NAME_MINIGAME_SHELL);
    }

    const std::vector<Cup>& Cups() { return _game->MinigameShellLevelGeneratorController->CupList; }
    int PlaceOfPet()
    {
        int place = 0;
        while (!Cups()[place]->GetIsHoldedItemPet())
            ++place;
        return place;
    }
    // Until the cups may be tapped.
    double Watch()
    {
        return TimeUntil([this] { return _game->InputController->IsFree(); }, 120);
    }
    void TapCup(int place) { TapInWorld(Cups()[place]->Object().Position()); }

    Ref<MinigameShellSceneController> _game;
};

TEST_F(ShellTest, ThePetIsUnderTheCupThatTookIt)
{
    int place = PlaceOfPet();
    for (int round = 1; round <= 21; ++round)
    {
        SCOPED_TRACE(round);
        const double seconds = Watch();
        if (round == 1)
            EXPECT_TRUE(std::fabs(seconds - 2.4) < 0.06 || std::fabs(seconds - 2.7) < 0.06) << seconds;
        ASSERT_EQ(Cups().size(), round < 6 ? 2u : round < 11 ? 3u : round < 21 ? 4u : 5u);
        if (round < 6)
            EXPECT_EQ(PlaceOfPet() != place, round % 2 == 1) << "two cups trade places in every move";
        place = PlaceOfPet();

        TapCup(place);
        Advance(0.4);
        EXPECT_NEAR(Find<BasePetController>()->Object().Position().x, Cups()[place]->Object().Position().x, 0.05f);
        ASSERT_EQ(_game->GetScore(), 1 + round);
        ASSERT_EQ(_game->GetEarnedGoldAmount(), round);
        Advance(0.2);
    }
}

TEST_F(ShellTest, TheWrongCupEndsTheGameAndAllAreLifted)
{
    Watch();
    TapInWorld({0, 3}); // nothing
    TapCup(1 - PlaceOfPet());
    TapCup(PlaceOfPet()); // too late
    Advance(1);
    EXPECT_FALSE(FindActive<BasePetController>());
    Advance(1);
    EXPECT_TRUE(FindActive<BasePetController>());
    EXPECT_FALSE(_game->_pauseButton->IsInteractable());
    EXPECT_EQ(_game->GetScore(), 1);
    Advance(1.5);
    EXPECT_TRUE(Sees("Home"));
}

TEST_F(ShellTest, ADoubleTapOnContinueChoosesNoCup)
{
    Watch();
    Tap(_game->_pauseButton);
    Advance(1);
    TapCup(0); // "Continue" lies over it
    TapCup(0);
    EXPECT_TRUE(_game->InputController->IsFree());
    Advance(0.4);
    TapCup(0);
    EXPECT_FALSE(_game->InputController->IsFree());
}

TEST_F(ShellTest, WhoGoesHomeAfterAWrongCupHearsNoLoss)
{
    Watch();
    TapCup(1 - PlaceOfPet());
    Advance(1.2);
    Tap(_game->_pauseButton);
    Tap("Home");
    const HeardSounds heard;
    Advance(1.5);
    EXPECT_EQ(heard.CountOf("toy_lost"), 0);
    EXPECT_EQ(Scenes::ActiveName(), GameConstants::TOKEN_SCENE_NAME_MENU);
}

TEST_F(ShellTest, APauseInTheMiddleOfTheShuffleChangesNothing)
{
    Advance(2.45);
    Tap(_game->_pauseButton);
    const Vector3 place = Cups()[0]->Object().Position();
    Advance(60);
    EXPECT_EQ(Cups()[0]->Object().Position(), place);
    Tap("Continue");
    EXPECT_LT(Watch(), 1);
}

TEST_F(ShellTest, ANarrowerWindowStillShowsAllCups)
{
    Screen::SetNative({360, 1000}, {{0, 0}, {360, 1000}});
    Frame();
    const Rect view = Camera::Main()->WorldRect();
    for (const Cup& cup : Cups())
        for (const float edge : {-0.73f, 0.73f})
            EXPECT_TRUE(view.Contains(cup->Object().Position().XY() + Vector2{edge, 0}));
}
