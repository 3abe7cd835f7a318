#include "tests/economy/EconomyFixture.h"

using Currency = EconomyFixture;
using DailyCap = EconomyFixture;

TEST_F(Currency, CrystalsOfGamesStopAtTheCap)
{
    _user->SetCollectedCrystalAmount(900);
    _currency->EarnCrystalFromMinigame(MinigameTypes::Zivivar, 250);
    EXPECT_EQ(_user->GetCrystal(), 100);
    EXPECT_EQ(_user->GetCollectedCrystalAmount(), 1000);
    EXPECT_EQ(_user->GetMinigameZazuzozCrystalCollectCount(), 100);
    EXPECT_EQ(Sent(), "limit Zivivar; ");

    _currency->EarnCrystalFromMinigame(MinigameTypes::Redezo, 50);
    EXPECT_EQ(_user->GetCrystal(), 100);
    EXPECT_EQ(Sent(), "limit Redezo; ");

    // A pet with fewer stars has lowered the cap below what was collected.
    _user->SetCollectedCrystalAmount(1500);
    _currency->EarnCrystalFromMinigame(MinigameTypes::Redezo, 50);
    EXPECT_EQ(_user->GetCrystal(), 100);
    EXPECT_EQ(_user->GetMinigameTotalCrystalCollectCount(), 100);
    EXPECT_EQ(_user->GetMinigameRedezoCrystalCollectCount(), 0);
    EXPECT_EQ(_session->TakeLastMinigameCrystalCollectAmount(), 100);
    EXPECT_EQ(_session->TakeLastMinigameCrystalCollectAmount(), 0);
    EXPECT_NE(SupportLog().find("Minigame Type: Redezo - User Crystal Amount: 100 - Earn Crystal Amount: -500"),
              std::string::npos);
    Sent();

    _currency->EarnCrystalFromMinigame(MinigameTypes::Redezo, 0);
    EXPECT_EQ(Sent(), "");
    _currency->EarnCrystalFromInAppPurchase(2000);
    EXPECT_EQ(_user->GetCrystal(), 2100);
    EXPECT_EQ(_user->GetCollectedCrystalAmount(), 1500);
}

TEST_F(Currency, PaymentsNeedTheWholeAmount)
{
    const struct { int gold; int price; bool isPaid; int left; } cases[] = {
        {900, 900, true, 0}, {899, 900, false, 899}, {5, 0, false, 5}, {5, -1, false, 5},
    };
    for (const auto& c : cases)
    {
        _user->SetGold(c.gold);
        EXPECT_EQ(_currency->ConsumeGoldInMinigame(MinigameTypes::Solitaire, c.price), c.isPaid) << c.gold;
        EXPECT_EQ(_user->GetGold(), c.left) << c.gold;
    }
    EXPECT_NE(SupportLog().find("User Gold Amount: 899 - Earn Gold Amount: 900"), std::string::npos);
}

TEST_F(DailyCap, FollowsTheStarsOfThePet)
{
    const struct { float star; int cap; } cases[] = {{1.25f, 1250}, {1.0625f, 1062}, {1.0626f, 1063}};
    for (const auto& c : cases)
    {
        EquipPetWithStar(c.star);
        EXPECT_EQ(_limit->GetDailyLimit(), c.cap);
    }
    _user->SetEquippedPetId("");
    EXPECT_EQ(_limit->GetDailyLimit(), 1000);
}

TEST_F(DailyCap, StartsAnewOnceAndOnlyWithANetwork)
{
    int finished = 0;
    _limit->OnDailyLimitFinish.Subscribe([&] { finished++; });
    _user->SetCollectedCrystalAmount(1000);
    // As a bar does that shows either the crystals or a countdown.
    int resets = 0;
    _user->OnCollectedCrystalUpdated.Subscribe([&](int, int amount)
    {
        resets += amount == 0;
        EXPECT_FALSE(_limit->IsDailyLimitFinished());
    });

    DeviceClock::Set(Midnight - 30);
    EXPECT_EQ(_limit->GetRemainingTimestampToDailyLimitFinish(), 30);
    EXPECT_FALSE(_limit->IsDailyLimitFinished());

    DeviceClock::Set(Midnight);
    ConnectivityProbe::Set(false);
    EXPECT_TRUE(_limit->IsDailyLimitFinished());
    EXPECT_TRUE(_limit->IsDailyLimitFinished());
    EXPECT_EQ(_user->GetCollectedCrystalAmount(), 1000);
    EXPECT_EQ(finished, 0);

    ConnectivityProbe::Set(true);
    EXPECT_TRUE(_limit->IsDailyLimitFinished());
    EXPECT_FALSE(_limit->IsDailyLimitFinished());
    EXPECT_EQ(_user->GetCollectedCrystalAmount(), 0);
    EXPECT_EQ(finished, 1);

    // Also when nobody has asked during the whole next period.
    DeviceClock::Set(Midnight + 12 * 3600 + 5);
    EXPECT_TRUE(_limit->IsDailyLimitFinished());
    EXPECT_FALSE(_limit->IsDailyLimitFinished());
    EXPECT_EQ(finished, 2);
    EXPECT_EQ(resets, 2);
}

// The end of that day doesn't fit into 32 bits.
TEST_F(DailyCap, StartsAnewOnceOn19January2038AsGiftsAndClaimsDo)
{
    DeviceClock::Set(2'147'472'000 + 3 * 3600);
    // As bars and popups do.
    _user->SetCollectedCrystalAmount(1000);
    _user->OnCollectedCrystalUpdated.Subscribe([this](int, int) { EXPECT_FALSE(_limit->IsDailyLimitFinished()); });
    _gifts->OnDailyGiftFinish.Subscribe([this] { EXPECT_FALSE(_gifts->IsDailyGiftFinished()); });
    _powerUps->OnClaimPowerUpTimerFinish.Subscribe([this] { EXPECT_FALSE(_powerUps->IsClaimPowerUpTimestampFinished()); });

    EXPECT_TRUE(_limit->IsDailyLimitFinished());
    EXPECT_TRUE(_gifts->IsDailyGiftFinished());
    EXPECT_TRUE(_powerUps->IsClaimPowerUpTimestampFinished());
    EXPECT_EQ(_limit->GetRemainingTimestampToDailyLimitFinish(), 9 * 3600);
    EXPECT_EQ(_gifts->GetRemainingTimestampToDailyGiftFinish(), 21 * 3600);
    EXPECT_EQ(_powerUps->GetRemainingTimestampToClaimPowerUpFinish(), 21 * 3600);
}

TEST_F(DailyCap, AGameThatEndsInTheNextHalfDayCountsThere)
{
    _user->SetCollectedCrystalAmount(900);
    DeviceClock::Set(Midnight + 1);
    _currency->EarnCrystalFromMinigame(MinigameTypes::Zivivar, 250);
    EXPECT_EQ(_user->GetCrystal(), 250);
    EXPECT_EQ(_user->GetCollectedCrystalAmount(), 250);
}

TEST_F(DailyCap, StartsAnewAsSoonAsThePlayerIsBackAsGiftsDo)
{
    _user->SetCollectedCrystalAmount(300);
    _user->SetDailyGiftData(DailyGiftDataDTO{0, 1, 0, Midnight});
    StayAway(24 * 3600);
    EXPECT_EQ(_user->GetCollectedCrystalAmount(), 0);
    EXPECT_EQ(_gifts->GetThreeTimeWithAdDailyGiftRemainingUsageCount(), 3);

    // A phone often wakes before its network.
    _user->SetCollectedCrystalAmount(300);
    ConnectivityProbe::Set(false);
    StayAway(24 * 3600);
    ConnectivityProbe::Set(true);
    _network->OnNetworkConnectionStatusChanged.Raise(true);
    EXPECT_EQ(_user->GetCollectedCrystalAmount(), 0);
}

// Or more could be won than the back end gives, which would take it away again.
TEST_F(DailyCap, WhatWasWonWithoutANetworkCountsInTheNewHalfDay)
{
    ConnectivityProbe::Set(false);
    DeviceClock::Set(Midnight + 1);
    _currency->EarnCrystalFromMinigame(MinigameTypes::Zivivar, 600);
    _sync->AddLevelEndServerSyncItem(MinigameTypes::Zivivar, 600, 0, 0);
    ConnectivityProbe::Set(true);
    EXPECT_TRUE(_limit->IsDailyLimitFinished());
    EXPECT_EQ(_user->GetCollectedCrystalAmount(), 600);
}

TEST_F(DailyCap, AnAnswerFromTheLastHalfDayDoesNotOpenThisOneAnew)
{
    DeviceClock::Set(Midnight + 1);
    _user->SetCrystal(300);
    _currency->EarnCrystalFromMinigame(MinigameTypes::Zivivar, 1000);
    _sync->AddLevelEndServerSyncItem(MinigameTypes::Zivivar, 1000, 0, 0);
    _user->TakeOverServerAmounts({.Crystals = 300, .CollectedCrystals = 300, .CollectCrystalNextResetTimestamp = Midnight});
    EXPECT_EQ(_user->GetCrystal(), 1300);
    EXPECT_FALSE(_limit->IsDailyLimitFinished());
    EXPECT_TRUE(_limit->IsDailyLimitPassed());
}

TEST_F(DailyCap, EndsAtThePlayersNoonAndMidnight)
{
    DeviceClock::SetUtcOffset(3 * 3600);
    DeviceClock::Set(Midnight + 2 * 3600); // the player's 05:00
    _user->SetCollectCrystalNextResetTimestamp(0);
    EXPECT_TRUE(_limit->IsDailyLimitFinished());
    EXPECT_EQ(_user->GetCollectCrystalNextResetTimestamp(), Midnight + 12 * 3600);
    EXPECT_EQ(_limit->GetRemainingTimestampToDailyLimitFinish(), 7 * 3600);

    // Its distance from now doesn't fit into 32 bits.
    _user->SetCollectCrystalNextResetTimestamp(-2147483647);
    EXPECT_EQ(_limit->GetRemainingTimestampToDailyLimitFinish(), 0);
}
