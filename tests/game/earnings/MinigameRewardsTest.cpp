#include "backend/records/User.h"
#include "backend/requests/ConnectivityProbe.h"
#include "engine/core/Time.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "menu/rewards/CrystalPopup.h"
#include "tests/game/earnings/MinigameFixture.h"

namespace
{
class MinigameRewardsTest : public MinigameFixture
{
protected:
    // What a label reads whenever it changes, with the time of the first change.
    std::string Follow(Ref<Text> label, double seconds)
    {
        std::string read;
        std::string last = label->GetText();
        for (const double start = Now(); Now() < start + seconds;)
        {
            Frame();
            if (label->GetText() == last)
                continue;
            if (read.empty())
                _firstChange = Now() - start;
            last = label->GetText();
            read += last + " ";
        }
        return read;
    }
    double _firstChange = 0;

    void OfferGoldRevive()
    {
        Player().SetIsFreeReviveUsed(true);
        RevivePopupArgs args;
        args.ReviveTier = 1;
        args.MinigameGoldBarUI = _game->MinigameGoldBarUI;
        args.OnRevive = [this] { _told += "revive "; };
        args.OnPopupClose = [this] { _told += "close "; };
        ControllerManager::Instance->PopupController->ShowRevivePopup(args);
        Frames(2);
    }
    std::string _told;
};
} // namespace

TEST_F(MinigameRewardsTest, CrystalsStopAtTheDaysLimit)
{
    StartGame();
    Player().SetCollectedCrystalAmount(990);
    _game->IncreaseEarnedCrystalAmount(5, {});
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 5);
    _game->IncreaseEarnedCrystalAmount(20, {});
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 10);
    _game->IncreaseEarnedCrystalAmount(1, {});
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 10);

    ConnectivityProbe::Set(true);
    Player().SetCollectCrystalNextResetTimestamp(1); // the half day has ended meanwhile
    _game->IncreaseEarnedCrystalAmount(1, {});
    EXPECT_EQ(_game->GetEarnedCrystalAmount(), 11);
    ConnectivityProbe::UseSystem();
}

TEST_F(MinigameRewardsTest, TheBarBeginsAnewWithTheHalfDay)
{
    StartGame();
    Player().SetCollectedCrystalAmount(990);
    OpenAnew();
    const auto shown = [this]
    {
        Advance(2);
        const std::string text = _game->MinigameCrystalBarUI->_dailyLimitProgressText->GetText();
        return text.substr(0, text.find('<'));
    };
    _game->IncreaseEarnedCrystalAmount(10, {});
    EXPECT_EQ(shown(), "1000");

    ConnectivityProbe::Set(true);
    Player().SetCollectCrystalNextResetTimestamp(1);
    _game->IncreaseEarnedCrystalAmount(12, {});
    EXPECT_EQ(shown(), "22");
    ConnectivityProbe::UseSystem();
}

// Of 1000 a half day.
TEST_F(MinigameRewardsTest, NoMoreCrystalsAreOfferedThanCanBeCollected)
{
    const struct { int collected; int won; int wonInAll; } cases[] = {
        {0, 100, 200},
        {850, 100, 150},
        {900, 100, 0}, // then nothing is offered
    };
    TrialMinigame::NextTraits.ResultScreen = MinigameTraits::Result::Popup;
    StartGame();
    for (const auto& c : cases)
    {
        Player().SetCrystal(0);
        Player().SetCollectedCrystalAmount(c.collected);
        Player().SetMinigameTotalPlayCount(0); // no offer to go on
        OpenAnew();
        _game->IncreaseEarnedCrystalAmount(c.won, {});
        _game->FinishGame();
        Advance(3);
        const auto popup = FindActive<CrystalPopup>();
        EXPECT_EQ(static_cast<bool>(popup), c.wonInAll > 0) << c.collected;
        if (!popup)
            continue;
        WaitForAds();
        while (popup->_claimMultiplierText->GetText() != "x2.0")
            Frame();
        Tap(popup->_claimXMoreButton);
        ASSERT_TRUE(DoesAdCome());
        Advance(6);
        CloseAd();
        Advance(0.5);
        EXPECT_EQ(Player().GetCrystal(), c.wonInAll) << c.collected;
        while (popup)
        {
            EXPECT_LE(popup->_crystals->Number(), c.wonInAll);
            Frame();
        }
    }
}

TEST_F(MinigameRewardsTest, CrystalsFlyIntoTheirBar)
{
    StartGame();
    const auto bar = _game->MinigameCrystalBarUI;
    std::string counts;
    int last = 0;
    _game->IncreaseEarnedCrystalAmount(12, {});
    for (int i = 0; i < 100; ++i)
    {
        Frame();
        if (bar->CollectedCrystalCount() != last)
            counts += std::to_string(last = bar->CollectedCrystalCount()) + " ";
    }
    EXPECT_EQ(counts, "2 5 7 10 12 ");
}

TEST_F(MinigameRewardsTest, GoldCountsUpWhileTheGameIsPaused)
{
    const struct { int gold; const char* read; } cases[] = {
        {1000, "200 400 600 800 1000 "},
        {7, "1 2 3 4 7 "},
    };
    StartGame();
    const auto bar = _game->MinigameGoldBarUI;
    bar->SetStatus(true);
    Time::SetScale(0);
    for (const auto& c : cases)
    {
        Player().SetGold(0);
        bar->SetGoldBarFreezeStatus(true);
        Player().SetGold(c.gold);
        bar->CollectGold(true);
        EXPECT_EQ(Follow(bar->Icons->NumberText, 3), c.read);
        EXPECT_NEAR(_firstChange, 1.02, 0.05);
    }

    // Asked again in the middle, and hidden before all coins were sent.
    Player().SetGold(0);
    bar->SetGoldBarFreezeStatus(true);
    Player().SetGold(1000);
    bar->CollectGold(false);
    Advance(1.09);
    bar->CollectGold(false);
    Advance(3);
    EXPECT_EQ(bar->Icons->Number(), 1000);

    bar->SetGoldBarFreezeStatus(true);
    Player().SetGold(3000);
    bar->CollectGold(false);
    Advance(0.1);
    bar->SetStatus(false);
    bar->SetStatus(true);
    EXPECT_EQ(bar->Icons->Number(), 3000);
    EXPECT_FALSE(bar->IsFrozen());
    Time::SetScale(1);
}

TEST_F(MinigameRewardsTest, AReviveForGold)
{
    StartGame();
    const auto pages = ControllerManager::Instance->PageController;
    Player().SetGold(900);
    OfferGoldRevive();
    Tap("900");
    EXPECT_EQ(_told, "revive close ");
    EXPECT_EQ(Player().GetGold(), 0);
    ASSERT_EQ(Player().GetGoldTransactionServerSyncItems().size(), 1u);
    EXPECT_EQ(Player().GetGoldTransactionServerSyncItems()[0].GoldAmount, 900);

    _told = "";
    Player().SetGold(899);
    OfferGoldRevive();
    Advance(0.4);
    Tap("900");
    EXPECT_EQ(_told, "");
    EXPECT_EQ(Player().GetGold(), 899);
    ASSERT_TRUE(pages->IsPageActive());
    PressKey("Back");
    Frames(2);
    EXPECT_TRUE(Sees("900"));
    PressKey("Back");
    EXPECT_EQ(_told, "close ");
}
