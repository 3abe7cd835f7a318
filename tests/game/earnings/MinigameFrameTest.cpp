#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "minigames/frame/progress/MinigameProgressController.h"
#include "minigames/frame/results/MinigameResultPage.h"
#include "minigames/frame/scene/AdBreak.h"
#include "tests/game/earnings/MinigameFixture.h"

namespace
{
class MinigameFrameTest : public MinigameFixture
{
protected:
    std::optional<TrialMinigameProgress> Saved() const
    {
        const auto store = ControllerManager::Instance->MinigameProgressController;
        return store->IsMinigameProgressExist(_game->Traits.MinigameType)
                   ? store->LoadMinigameProgress<TrialMinigameProgress>(_game->Traits.MinigameType)
                   : std::nullopt;
    }
    void Restart()
    {
        StayAway(1);
        StartGame();
    }
};
} // namespace

TEST_F(MinigameFrameTest, AGameIsLostOnceMoreAfterAFreeRevive)
{
    StartGame();
    EXPECT_TRUE(IsLocked(PowerUpTypes::Type1) && IsLocked(PowerUpTypes::Type2));
    Tap("+30");
    LoseAndWait();
    EXPECT_TRUE(Find<MinigameResultPage>()) << "nobody is asked to go on with the first game";
    EXPECT_EQ(QueuedLevelEnds(), 1);

    PlayAgain();
    EXPECT_TRUE(!IsLocked(PowerUpTypes::Type1) && IsLocked(PowerUpTypes::Type2));
    Tap("+30");
    Tap("Lose");
    Advance(2);
    EXPECT_FALSE(Find<RevivePopup>()->_closeButton->Object().IsActive());
    Tap("Revive");
    Advance(0.5);
    EXPECT_FALSE(_game->IsGameFinished());
    EXPECT_EQ(_game->GetCurrentScore(), 30);

    Restart();
    EXPECT_EQ(_game->GetCurrentScore(), 30);
    LoseAndWait();
    EXPECT_TRUE(Find<MinigameResultPage>()) << "one offer a game, also when it was saved in between";
    EXPECT_EQ(QueuedLevelEnds(), 2);

    PlayAgain();
    LoseAndWait();
    EXPECT_TRUE(Find<MinigameResultPage>()) << "the free one is used and no ad is loaded";

    PlayAgain();
    WaitForAds();
    Tap("Lose");
    Advance(2);
    EXPECT_TRUE(Find<RevivePopup>()->_closeButton->Object().IsActive());
    Tap("Revive");
    PressKey("Back"); // the ad is on its way
    ASSERT_TRUE(DoesAdCome());
    CloseAd();
    EXPECT_TRUE(Sees("Revive")) << "without the reward the offer stands";
    PressKey("Back");
    Advance(3);
    EXPECT_EQ(QueuedLevelEnds(), 4);
}

TEST_F(MinigameFrameTest, AnInterruptedGameIsStillThere)
{
    StartGame();
    OpenAnew();
    Tap("+30");
    Tap("12 crystals");
    Advance(3.5 - 0.1);
    _game->PauseGameWithUI();
    Advance(5);
    PressKey("Back");
    Advance(2);
    _game->PauseGameWithUI();
    ASSERT_TRUE(Saved());
    EXPECT_EQ(Saved()->PlayTimeInSeconds, 5);

    Restart();
    EXPECT_EQ(_game->GetCurrentScore(), 30);
    EXPECT_EQ(_game->GetWeeklyHighscore(), 30);
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 12);
    EXPECT_EQ(_game->MinigameCrystalBarUI->CollectedCrystalCount(), 12);
}

TEST_F(MinigameFrameTest, AGameThatHasEndedStaysSoWhenTheProgramIsKilled)
{
    Preferences::Open(DataFolder());
    StartGame();
    Tap("+30");
    Tap("12 crystals");
    StayAway(1);
    ASSERT_TRUE(Saved());
    LoseAndWait();
    Kill();
    StartGame();
    EXPECT_EQ(_game->GetCurrentScore(), 0);
    EXPECT_EQ(Player().GetCrystal(), 12);
    EXPECT_EQ(QueuedLevelEnds(), 1);
}

TEST_F(MinigameFrameTest, AReplayLeavesNothingBehind)
{
    StartGame();
    Tap("+30");
    _game->PauseGameWithUI();
    ASSERT_TRUE(Saved());
    Advance(0.5);
    Tap("Replay");
    Advance(0.2); // beneath the cover the old game runs on
    _game->FinishGame();
    StayAway(3);
    EXPECT_FALSE(Saved());
    Advance(2);
    EXPECT_EQ(Find<TrialMinigame>()->GetCurrentScore(), 0);
    EXPECT_EQ(QueuedLevelEnds(), 0);
}

TEST_F(MinigameFrameTest, PointsRunAgainstTheBest)
{
    StartAndArrive();
    Player().SetAllTimeMinigameLeaderboardHighScore(MinigameTypes::Zivivar, 100);
    Player().SetWeeklyMinigameLeaderboardHighScore(MinigameTypes::Zivivar, 100);
    OpenAnew();

    _game->IncreaseScore(99);
    Advance(0.3);
    _game->IncreaseScore(1);
    EXPECT_EQ(ShownScore(), "100");
    EXPECT_FALSE(_game->IsAllTimeHighscorePassed());
    _game->IncreaseScore(1);
    EXPECT_EQ(ShownBest(), "101");
    _game->IncreaseScore(30);
    Advance(0.125);
    EXPECT_GT(std::stoi(ShownScore()), 105);
    EXPECT_LT(std::stoi(ShownScore()), 127);
    Advance(0.15);
    EXPECT_EQ(ShownScore() + " " + ShownBest(), "131 131");

    _game->SetScore(100, 100);
    EXPECT_EQ(ShownScore(), "100");

    // Also between the rounds of a game.
    Player().SetAllTimeMinigameLeaderboardHighScore(MinigameTypes::Zivivar, 5000);
    OpenAnew();
    Tap("Lose");
    _game->MinigameScoreBarUI->OnHighscoreBarClicked();
    EXPECT_EQ(ShownBest(), "5000");
}

TEST_F(MinigameFrameTest, AnAdBreakComesEveryFourMinutes)
{
    StartGame();
    Player().IncreaseMinigameTotalPlayCount();
    const auto openAgain = [this]
    {
        StayAway(1);
        return DoesAdCome();
    };
    OpenAnew();
    Advance(239);
    EXPECT_FALSE(openAgain());
    ASSERT_TRUE(openAgain());
    CloseAd();
    Advance(239);
    EXPECT_FALSE(openAgain());
    EXPECT_TRUE(openAgain());
}

TEST_F(MinigameFrameTest, TheEndDropsAnAdThatIsOnItsWay)
{
    StartGame();
    Player().IncreaseMinigameTotalPlayCount();
    WaitForAds();
    const auto pages = ControllerManager::Instance->PageController;

    _game->Object().Find<AdBreak>()->Show({});
    Advance(0.45);
    EXPECT_FALSE(pages->IsPageActive());
    Advance(0.1);
    EXPECT_TRUE(pages->IsPageActive());
    EXPECT_FALSE(_game->InputController->IsFree());
    Advance(0.9);
    EXPECT_TRUE(pages->IsPageActive());
    ASSERT_TRUE(DoesAdCome());
    EXPECT_FALSE(pages->IsPageActive());
    CloseAd();
    EXPECT_TRUE(_game->InputController->IsFree());

    bool hasGoneOn = false;
    _game->Object().Find<AdBreak>()->Show([&] { hasGoneOn = true; });
    Advance(0.2);
    _game->Object().Find<AdBreak>()->RestartClock(); // as another ad does
    Advance(0.4);
    EXPECT_TRUE(hasGoneOn && _game->InputController->IsFree());
    EXPECT_FALSE(pages->IsPageActive());

    Advance(2);
    _game->Object().Find<AdBreak>()->Show({});
    Advance(1);
    _game->FinishGame();
    Advance(1);
    EXPECT_FALSE(DoesAdCome());
    EXPECT_TRUE(Find<RevivePopup>());
}

TEST_F(MinigameFrameTest, ABoardAnimationKeepsItsLock)
{
    StartGame();
    PressAt(Board());
    _game->PauseGameWithUI();
    Frame();
    EXPECT_EQ(_game->CancelledCount, 1) << "the finger has lost what it held";
    ReleaseAt(Board());
    PressKey("Back");
    Frame();
    EXPECT_TRUE(_game->InputController->IsFree());

    Tap("Animation");
    _game->PauseGameWithUI();
    Frames(2);
    PressKey("Back");
    Frames(2);
    EXPECT_FALSE(_game->InputController->IsFree());
    Advance(2);
    EXPECT_TRUE(_game->InputController->IsFree());
    TapAt(Board());
    EXPECT_EQ(_game->TapCount, 1);
}

TEST_F(MinigameFrameTest, AGameMayHaveNoBanner)
{
    const auto ads = [] { return ControllerManager::Instance->AdvertisementController; };
    StartGame();
    WaitForAds();
    EXPECT_TRUE(ads()->IsBannerShown());

    TrialMinigame::NextTraits.BannerComesDuringPlay = false;
    OpenAnew();
    ads()->HideBanner();
    ads()->OnBannerAdLoaded.Raise();
    EXPECT_FALSE(ads()->IsBannerShown());
    _game->PauseGameWithUI();
    PressKey("Back");
    Advance(1);
    EXPECT_TRUE(ads()->IsBannerShown());

    TrialMinigame::NextTraits.HasBanner = false;
    ads()->HideBanner();
    OpenAnew();
    Advance(1);
    _game->PauseGameWithUI();
    PressKey("Back");
    Advance(1);
    EXPECT_FALSE(ads()->IsBannerShown());
}

TEST_F(MinigameFrameTest, TheResultPageCountsUp)
{
    const struct { int score; int best; bool isBestPassed; double nextWorks; } cases[] = {
        {150, 100, true, 2.244},
        {0, 500, false, 0.905},
        {400, 500, false, 3.096},
        {120, 18240, true, 1.545}, // signing in has brought a higher one
    };
    StartGame();
    const auto pages = ControllerManager::Instance->PageController;
    for (const auto& c : cases)
    {
        Player().SetAllTimeMinigameLeaderboardHighScore(MinigameTypes::Redezo, std::max(c.score, c.best));
        MinigameResultPageArgs args;
        args.MinigameType = MinigameTypes::Redezo;
        args.CurrentScore = c.score;
        args.IsAllTimeHighscorePassed = c.isBestPassed;
        pages->ShowMinigameResultPage(args);
        const auto next = Find<MinigameResultPage>()->_nextButton;
        const double start = Now();
        while (!next->IsInteractable())
            Frame();
        EXPECT_NEAR(Now() - start, c.nextWorks, 2 * FrameTime) << c.score;
        pages->CloseActivePageImmediate();
        Frame();
    }
}

TEST_F(MinigameFrameTest, MinutesOfWildTaps)
{
    StartGame();
    Player().SetMinigameTotalPlayCount(5);
    for (const auto type : {PowerUpTypes::Type1, PowerUpTypes::Type2})
        Player().IncreasePowerUpAmount(type, 10'000);
    for (int seed = 1; seed <= 10; ++seed)
    {
        Random::Seed(seed);
        for (const double end = Now() + 60; Now() < end;)
        {
            TapAt(Screen::Size() * Vector2{Random::Value(), Random::Value()});
            if (Random::Range(0, 10) == 0)
                PressKey("Back");
            Frames(Random::Range(1, 20));
            if (Scenes::ActiveName() == GameConstants::TOKEN_SCENE_NAME_MENU)
                OpenAnew();
            const auto game = FindActive<TrialMinigame>();
            ASSERT_TRUE(Time::Scale() > 0 || (game && game->IsGamePaused())) << "seed " << seed;
        }
    }
    EXPECT_GT(Player().GetMinigameTotalPlayCount(), 15) << "they lead through whole games";
}
