#include <random>

#include "backend/accountdata/AccountDataController.h"
#include "backend/sync/ServerSyncController.h"
#include "economy/CurrencyDataController.h"
#include "economy/DailyGiftController.h"
#include "economy/DailyLimitController.h"
#include "economy/PowerUpController.h"
#include "engine/core/Time.h"
#include "services/analytics/AnalyticsController.h"
#include "tests/backend/account/OnlinePlayerFixture.h"

namespace
{
constexpr MinigameTypes Game = MinigameTypes::Redezo;

// A player who earns and pays while answers are late, refused or lost.
class KeptEarnings : public OnlinePlayerFixture
{
protected:
    void SetUp() override
    {
        OnlinePlayerFixture::SetUp();
        SetServerTime();
        Frames(3);
    }

    // The same half day and week for both.
    void SetServerTime()
    {
        _server.Kill();
        _server.Start(DeviceClock::UtcSeconds(), 0);
    }

    void AddControllers(ControllerManager& registry) override
    {
        OnlinePlayerFixture::AddControllers(registry);
        registry.AnalyticsController = registry.Object().Add<AnalyticsController>();
        _sync = registry.Add(&ControllerManager::ServerSyncController);
        registry.Add(&ControllerManager::DailyLimitController);
        _currency = registry.Add(&ControllerManager::CurrencyDataController);
        _gifts = registry.Add(&ControllerManager::DailyGiftController);
        _powerUps = registry.Add(&ControllerManager::PowerUpController);
        _account = registry.Add(&ControllerManager::AccountDataController);
        // Every balance that is shown, with the changes that led to it.
        _user->OnCrystalUpdated.Subscribe([this](int change, int) { NoteChange(change); });
        _user->OnGoldUpdated.Subscribe([this](int change, int) { NoteChange(change); });
    }

    void NoteChange(int change)
    {
        _changes += std::to_string(change) + " ";
        if (change < 0 && !_isPaying)
            ++_fallsWithoutReason;
    }
    std::string Changes() { return std::exchange(_changes, ""); }

    // These answer with the amount.
    int PlayGame(int crystals, int score)
    {
        _currency->EarnCrystalFromMinigame(Game, crystals);
        _user->SetAllTimeMinigameLeaderboardHighScore(Game, score);
        _user->SetWeeklyMinigameLeaderboardHighScore(Game, score);
        _sync->AddLevelEndServerSyncItem(Game, crystals, score, score);
        return crystals;
    }
    int EarnGold(int amount)
    {
        _currency->EarnGoldFromMinigame(Game, amount);
        _sync->AddGoldTransactionServerSyncItem(CoinTransactionTypes::Earn, amount);
        return amount;
    }
    int PayGold(int amount) // 0: there was too little
    {
        _isPaying = true;
        const bool isPaid = _currency->ConsumeGoldInCommon(amount);
        _isPaying = false;
        if (isPaid)
            _sync->AddGoldTransactionServerSyncItem(CoinTransactionTypes::Consume, amount);
        return isPaid ? amount : 0;
    }

    void LeaveAndComeBack()
    {
        Preferences::Save();
        Restart();
        Frames(3);
    }

    void ClaimHammers() // two, for a video
    {
        bool isOver = false;
        _powerUps->ClaimPowerUpWithRewardedVideo(PowerUpTypes::Type1, [&](auto&&...) { isOver = true; });
        ASSERT_TRUE(WaitFor([&] { return isOver; }));
    }
    void UseHammers(int count)
    {
        for (int i = 0; i < count; ++i)
            _powerUps->UsePowerUp(Game, PowerUpTypes::Type1);
    }

    void WaitForFullSync()
    {
        ASSERT_TRUE(WaitFor([this] { return _sync->IsServerFullySynced(); }));
    }

    int Best() const { return _user->GetAllTimeMinigameLeaderboardHighScore(Game); }
    int Hammers() const { return _user->GetPowerUps()[0].PowerUpAmount; }
    int Bombs() const { return _user->GetPowerUps()[1].PowerUpAmount; }

    Ref<ServerSyncController> _sync;
    Ref<CurrencyDataController> _currency;
    Ref<DailyGiftController> _gifts;
    Ref<PowerUpController> _powerUps;
    Ref<AccountDataController> _account;
    std::string _changes;
    bool _isPaying = false;
    int _fallsWithoutReason = 0;
};
} // namespace

TEST_F(KeptEarnings, AGiftComesOnTopOfWhatWasJustEarned)
{
    for (const char* fault : {"", "sync/* late 0.2", "user/claimDailyGift late 0.2", "sync/* lost always"})
    {
        Preferences::DeleteAll();
        Preferences::Save();
        Restart();
        Frames(3);
        SignIn();
        Changes();
        _server.Spoil(fault);
        PlayGame(250, 0);
        _gifts->ClaimDailyGift(DailyGiftTypes::OneTimeFree, {});
        // A gift waits for the games, but not for ever.
        ASSERT_TRUE(BackEndFixture::WaitFor([this] { return _user->GetCrystal() != 250; }, 150)) << fault;
        _server.Spoil("");
        WaitForFullSync();
        EXPECT_EQ(_user->GetCrystal(), 350) << fault;
        EXPECT_EQ(Changes(), "250 100 ") << fault;
    }
}

TEST_F(KeptEarnings, SigningInMovesNothing)
{
    SignIn();
    EarnGold(100);
    WaitForFullSync();

    LeaveAndComeBack(); // without a network
    for (int game = 0; game < 3; ++game)
        PlayGame(200, 100 * game);
    EXPECT_TRUE(PayGold(100));
    LeaveAndComeBack();
    Changes();
    SignIn();
    EXPECT_FALSE(PayGold(100));
    WaitForFullSync();
    EXPECT_EQ(Changes(), "");
    EXPECT_EQ(_user->GetCrystal(), 600);
    EXPECT_EQ(_user->GetCollectedCrystalAmount(), 600);
    EXPECT_EQ(_user->GetGold(), 0);
    EXPECT_EQ(Best(), 200);
}

// The back end has booked the games, and they are sent once more.
TEST_F(KeptEarnings, ALostAnswerMovesNothing)
{
    SignIn();
    _server.Spoil("sync/* lost");
    for (int game = 0; game < 3; ++game)
        PlayGame(200, 100);
    ASSERT_TRUE(WaitFor([this] { return !_server.Requests("sync/syncLevelEndItemListV2").empty(); }));
    LeaveAndComeBack();
    Changes();
    SignIn();
    WaitForFullSync();
    EXPECT_EQ(Changes(), "");
    EXPECT_EQ(_user->GetCrystal(), 600);
}

TEST_F(KeptEarnings, ANewWeekMovesNothingWhileAnAnswerIsLost)
{
    SignIn();
    _server.Spoil("sync/* lost");
    PlayGame(200, 100);
    ASSERT_TRUE(WaitFor([this] { return !_server.Requests("sync/syncLevelEndItemListV2").empty(); }));
    Changes();
    bool isAnswered = false;
    _account->GetWeeklyMinigameLeaderboardInfo([&](ReturnCodes, const auto* answer) { isAnswered = answer; });
    ASSERT_TRUE(WaitFor([&] { return isAnswered; }));
    EXPECT_EQ(Changes(), "");
    EXPECT_EQ(_user->GetCollectedCrystalAmount(), 200);
}

TEST_F(KeptEarnings, ALateAnswerKnowsNothingOfTheNextGame)
{
    SignIn();
    _server.Spoil("sync/* late 0.2");
    PlayGame(1, 300);
    ASSERT_TRUE(WaitFor([this] { return !_server.Requests("sync/syncLevelEndItemListV2").empty(); }));
    PlayGame(1, 500);
    _powerUps->EarnPowerUpFromGold(Game, PowerUpTypes::Type1); // three
    _powerUps->UsePowerUp(Game, PowerUpTypes::Type1);

    bool isKept = true;
    ASSERT_TRUE(WaitFor([&]
    {
        isKept = isKept && Best() == 500 && Hammers() == GivenPowerUps + 2;
        return _sync->IsServerFullySynced();
    }));
    EXPECT_TRUE(isKept);
    LeaveAndComeBack();
    SignIn();
    EXPECT_EQ(Best(), 500);
    EXPECT_EQ(_user->GetWeeklyMinigameLeaderboardHighScore(Game), 500);
    EXPECT_EQ(Hammers(), GivenPowerUps + 2);
}

// They travel with the sign-in, which is sent again.
TEST_F(KeptEarnings, PowerUpsCountOnceWhateverBecomesOfTheSignIn)
{
    SignIn();
    for (const char* fault : {"user/loginUserV5 lost", "user/loginUserV5 refuse 500", "user/loginUserV5 status 500"})
    {
        const int before = Hammers();
        LeaveAndComeBack();
        _powerUps->EarnPowerUpFromGold(Game, PowerUpTypes::Type1); // three
        _server.Spoil(fault);
        EXPECT_FALSE(TryToSignIn()) << fault;
        LeaveAndComeBack();
        _powerUps->UsePowerUp(Game, PowerUpTypes::Type1);
        SignIn();
        EXPECT_EQ(Hammers(), before + 2) << fault;
        PlayGame(0, 0);
        WaitForFullSync();
        EXPECT_EQ(Hammers(), before + 2) << fault;

        _user->SetPowerUpAmount(PowerUpTypes::Type1, 0);
        SignIn();
        EXPECT_EQ(Hammers(), before + 2) << fault << ": what the back end knows";
    }
}

TEST_F(KeptEarnings, PowerUpsCountOnceWhenTheAnswerToAClaimIsLost)
{
    SignIn();
    _powerUps->EarnPowerUpFromGold(Game, PowerUpTypes::Type2); // three
    _server.Spoil("user/claimPowerUpWithRewardedVideo lost");
    bool isOver = false;
    _powerUps->ClaimPowerUpWithRewardedVideo(PowerUpTypes::Type1, [&](auto&&...) { isOver = true; });
    ASSERT_TRUE(WaitFor([&] { return isOver; }));

    PlayGame(0, 0);
    WaitForFullSync();
    SignIn();
    EXPECT_EQ(Hammers(), GivenPowerUps + 2) << "what the back end gave for the video";
    EXPECT_EQ(Bombs(), GivenPowerUps + 3);
}

// Two were used, and the video brings two: the amount alone doesn't tell what the back end has heard of.
TEST_F(KeptEarnings, AGiftThatMakesUpForWhatWasUsedIsGivenOnce)
{
    const auto claim = [this]
    {
        bool isOver = false;
        _powerUps->ClaimPowerUpWithRewardedVideo(PowerUpTypes::Type1, [&](auto&&...) { isOver = true; });
        EXPECT_TRUE(WaitFor([&] { return isOver; }));
    };
    SignIn();
    int hammers = GivenPowerUps;
    for (const bool isHeard : {true, false})
        for (const bool isTriedAgain : {true, false})
        {
            SCOPED_TRACE(std::to_string(isHeard) + std::to_string(isTriedAgain));
            DeviceClock::Advance(24 * 3600);
            SetServerTime();
            _powerUps->EarnPowerUpFromGold(Game, PowerUpTypes::Type1); // three
            PlayGame(0, 0);
            WaitForFullSync();
            SignIn();
            for (int i = 0; i < 2; ++i)
                _powerUps->UsePowerUp(Game, PowerUpTypes::Type1);
            if (isHeard)
                _server.Spoil("user/claimPowerUpWithRewardedVideo lost");
            else
                _server.Kill();
            claim();
            if (!isHeard)
                SetServerTime();
            if (isTriedAgain)
                claim();
            PlayGame(0, 0);
            WaitForFullSync();
            SignIn();
            PlayGame(0, 0);
            WaitForFullSync();
            hammers += isHeard || isTriedAgain ? 3 : 1;
            EXPECT_EQ(Hammers(), hammers);
            _user->SetPowerUpAmount(PowerUpTypes::Type1, 0);
            SignIn();
            EXPECT_EQ(Hammers(), hammers) << "what the back end knows";
        }
}

// It could be told from what was bought since only by the next answer, which was lost as well.
TEST_F(KeptEarnings, PowerUpsOfALostAnswerAreNotTakenAwayByTheNext)
{
    SignIn();
    _server.Spoil("user/claimPowerUpWithRewardedVideo lost");
    bool isOver = false;
    _powerUps->ClaimPowerUpWithRewardedVideo(PowerUpTypes::Type1, [&](auto&&...) { isOver = true; }); // two
    ASSERT_TRUE(WaitFor([&] { return isOver; }));
    _powerUps->EarnPowerUpFromGold(Game, PowerUpTypes::Type1); // three
    SignIn();
    EXPECT_EQ(Hammers(), GivenPowerUps + 5);

    _server.Spoil("user/loginUserV5 refuse 500");
    EXPECT_FALSE(TryToSignIn());
    SignIn();
    EXPECT_EQ(Hammers(), GivenPowerUps + 5);
    PlayGame(0, 0);
    WaitForFullSync();
    EXPECT_EQ(Hammers(), GivenPowerUps + 5);
}

TEST_F(KeptEarnings, PowerUpsCountOnceWhenTheyAreUsedWhileTheGameSignsIn)
{
    SignIn();
    LeaveAndComeBack();
    _server.Spoil("user/loginUserV5 late 0.2");
    bool isSignedIn = false;
    _user->StartUserAuthFlow([&](bool isSuccess) { isSignedIn = isSuccess; });
    ASSERT_TRUE(WaitFor([this] { return !_server.Requests("user/loginUserV5").empty(); }));
    UseHammers(1);
    ClaimHammers();
    EXPECT_TRUE(isSignedIn);
    for (int start = 0; start < 2; ++start)
    {
        EXPECT_EQ(Hammers(), GivenPowerUps - 1 + 2);
        LeaveAndComeBack();
        SignIn();
    }
}

TEST_F(KeptEarnings, PowerUpsOfAVideoOutliveTwoLostAnswers)
{
    SignIn();
    UseHammers(2);
    _server.Spoil("user/loginUserV5 lost");
    EXPECT_FALSE(TryToSignIn());
    _server.Spoil("user/claimPowerUpWithRewardedVideo lost");
    ClaimHammers();
    for (int start = 0; start < 2; ++start)
    {
        LeaveAndComeBack();
        SignIn();
        EXPECT_EQ(Hammers(), GivenPowerUps - 2 + 2);
    }
}

// Or they would be used by then, and the second ad would be for nothing.
TEST_F(KeptEarnings, PowerUpsOfALostAnswerWaitForTheNextTryWhenAGameEnds)
{
    SignIn();
    UseHammers(3);
    _server.Spoil("user/claimPowerUpWithRewardedVideo lost");
    ClaimHammers();
    PlayGame(0, 0);
    WaitForFullSync();
    UseHammers(2);
    ClaimHammers();
    EXPECT_EQ(Hammers(), 2);
}

TEST_F(KeptEarnings, PowerUpsOfALostAnswerOutliveTheNextDaysAnswers)
{
    for (const bool isAskedBeforeMidnight : {false, true})
    {
        Preferences::DeleteAll();
        LeaveAndComeBack();
        SignIn();
        UseHammers(1);
        _server.Spoil("user/claimPowerUpWithRewardedVideo lost");
        ClaimHammers();

        int waiting = 0;
        const auto claim = [&]
        {
            ++waiting;
            _powerUps->ClaimPowerUpWithRewardedVideo(PowerUpTypes::Type1, [&](auto&&...) { --waiting; });
        };
        if (isAskedBeforeMidnight)
        {
            _gifts->ClaimDailyGift(DailyGiftTypes::OneTimeFree, {});
            claim(); // has to wait for its turn, and the phone falls asleep
        }
        DeviceClock::Advance(24 * 60 * 60);
        SetServerTime();
        _powerUps->IsClaimPowerUpTimestampFinished();
        if (!isAskedBeforeMidnight)
        {
            claim();
            claim(); // The popup was closed and opened anew.
        }
        ASSERT_TRUE(WaitFor([&] { return waiting == 0; }));
        LeaveAndComeBack();
        SignIn();
        EXPECT_EQ(Hammers(), GivenPowerUps - 1 + 2 + 2) << isAskedBeforeMidnight;
    }
}

// The second ad isn't for nothing.
TEST_F(KeptEarnings, WhatALostAnswerHeldBackComesWithTheNextTry)
{
    SignIn();
    _server.Spoil("user/claim* lost 2");
    for (const int tries : {1, 2})
    {
        int answers = 0;
        _gifts->ClaimDailyGift(DailyGiftTypes::OneTimeFree, [&](auto&&...) { ++answers; });
        _powerUps->ClaimPowerUpWithRewardedVideo(PowerUpTypes::Type1, [&](auto&&...) { ++answers; });
        ASSERT_TRUE(WaitFor([&] { return answers == 2; }));
        EXPECT_EQ(_user->GetCrystal(), tries == 1 ? 0 : 100);
        EXPECT_EQ(Hammers(), GivenPowerUps + (tries == 1 ? 0 : 2));
    }

    _server.Spoil("user/claimDailyGift refuse 70"); // without amounts
    bool isOver = false;
    _gifts->ClaimDailyGift(DailyGiftTypes::OneTimeFree, [&](auto&&...) { isOver = true; });
    ASSERT_TRUE(WaitFor([&] { return isOver; }));
    EXPECT_EQ(_user->GetCrystal(), 100);
}

// More of them: --gtest_repeat=25 --gtest_shuffle.
TEST_F(KeptEarnings, NothingFallsWithoutAReason)
{
    constexpr int Sessions = 40;
    std::mt19937 chance(::testing::UnitTest::GetInstance()->random_seed());
    const auto roll = [&](int sides) { return static_cast<int>(chance() % sides); };
    const char* faults[] = {"", "sync/* late 0.02", "sync/* lost", "sync/* status 500", "sync/* half",
                            "user/claimDailyGift lost", "user/claimDailyGift late 0.02", "sync/* refuse 500",
                            "user/claimPowerUpWithRewardedVideo lost", "user/claimPowerUpWithRewardedVideo late 0.05"};
    int best = 0;
    int bombs = GivenPowerUps;
    int played = 0; // for crystals
    int saved = 0;  // in gold
    for (int session = 0; session < Sessions; ++session)
    {
        if (roll(8) == 0) // a day passes, and gifts can be had again
        {
            usleep(100'000); // until each answer has gone out and stands in the log
            DeviceClock::Advance(24 * 3600);
            SetServerTime();
        }
        const bool isOnline = roll(3) > 0;
        if (isOnline && roll(4) == 0)
        {
            _server.Spoil(roll(2) == 0 ? "user/loginUserV5 lost" : "user/loginUserV5 refuse 500");
            TryToSignIn();
            _server.Spoil("");
        }
        if (isOnline)
            SignIn();
        _server.Spoil(faults[roll(std::size(faults))]);
        for (int step = roll(6); step >= 0; --step)
        {
            switch (roll(8))
            {
            case 0: played += PlayGame(roll(60), roll(1000)); break;
            case 1: saved += EarnGold(roll(50)); break;
            case 2: saved -= PayGold(1 + roll(80)); break;
            case 3: _gifts->ClaimDailyGift(DailyGiftTypes::ThreeTimeWithAd, {}); break;
            case 4: _account->GetWeeklyMinigameLeaderboardInfo({}); break;
            case 5: _powerUps->ClaimPowerUpWithRewardedVideo(PowerUpTypes::Type1, {}); break;
            case 6:
                _powerUps->EarnPowerUpFromGold(Game, PowerUpTypes::Type2);
                bombs += 3;
                break;
            case 7:
                _powerUps->UsePowerUp(Game, PowerUpTypes::Type2);
                bombs = std::max(0, bombs - 1);
                break;
            }
            Frames(roll(20));
            EXPECT_EQ(Bombs(), bombs);
            EXPECT_GE(Best(), best);
            best = Best();
        }
        EXPECT_EQ(_fallsWithoutReason, 0) << "session " << session << ": " << Changes();
        Changes();
        LeaveAndComeBack();
    }
    _server.Spoil("");
    SignIn();
    WaitForFullSync();
    const int crystals = _user->GetCrystal();
    const int gold = _user->GetGold();
    const auto powerUps = _user->GetPowerUps();
    const auto given = [this](const char* path)
    {
        return std::ranges::count_if(_server.Requests(path), [](const std::string& request)
        { return request.find(R"("returnCode":200)") != request.npos; });
    };
    EXPECT_EQ(crystals, played + 150 * given("user/claimDailyGift"));
    EXPECT_EQ(gold, saved);
    EXPECT_EQ(Hammers(), GivenPowerUps + 2 * given("user/claimPowerUpWithRewardedVideo"));

    // With nothing that waits, signing in brings just what the back end knows.
    _user->SetCrystal(0);
    _user->SetGold(0);
    SignIn();
    EXPECT_EQ(_user->GetCrystal(), crystals);
    EXPECT_EQ(_user->GetGold(), gold);
    EXPECT_EQ(_user->GetPowerUps(), powerUps);
    EXPECT_EQ(Best(), best);
}

// More of them: --gtest_repeat=25 --gtest_shuffle.
TEST_F(KeptEarnings, PowerUpsAreRightWhateverGetsLost)
{
    constexpr PowerUpTypes types[] = {PowerUpTypes::Type1, PowerUpTypes::Type2};
    constexpr int gifts[] = {2, 1}; // once a day, for a video
    const char* faults[] = {"", "user/* lost 3", "* lost 4", "sync/* lost", "sync/* status 500", "sync/* late 0.02",
                            "user/loginUserV5 lost", "user/loginUserV5 late 0.05", "user/claimPowerUp* lost 2",
                            "user/claimPowerUp* late 0.05", "user/claimPowerUp* refuse 500"};
    std::mt19937 chance(::testing::UnitTest::GetInstance()->random_seed());
    const auto roll = [&](int sides) { return static_cast<int>(chance() % sides); };
    for (int player = 0; player < 15; ++player)
    {
        Preferences::DeleteAll();
        Preferences::Save();
        Restart();
        Frames(3);
        SignIn();
        int own[] = {GivenPowerUps, GivenPowerUps};
        int given[] = {0, 0};
        const auto seenGift = [&](int type) { return _user->GetPowerUps()[type].PowerUpAmount - own[type]; };
        for (int step = 0; step < 40; ++step)
        {
            const int type = roll(2);
            switch (roll(8))
            {
            case 0:
            case 1:
                own[type] -= _user->GetPowerUps()[type].PowerUpAmount > 0 ? 1 : 0;
                _powerUps->UsePowerUp(Game, types[type]);
                break;
            case 2:
                own[type] += 3;
                _powerUps->EarnPowerUpFromGold(Game, types[type]);
                break;
            case 3:
                if (_powerUps->IsClaimPowerUpAvailable(types[type]))
                    _powerUps->ClaimPowerUpWithRewardedVideo(types[type], {});
                break;
            case 4: PlayGame(0, 0); break;
            case 5: Frames(120); break;
            case 6: _server.Spoil(faults[roll(std::size(faults))]); break;
            case 7:
                LeaveAndComeBack();
                TryToSignIn();
                break;
            }
            Frames(roll(20));
            for (const int i : {0, 1})
            {
                EXPECT_TRUE(seenGift(i) == given[i] || seenGift(i) == gifts[i]) << "step " << step << ": " << seenGift(i);
                given[i] = seenGift(i);
            }
        }
        _server.Spoil("");
        for (int start = 0; start < 2; ++start)
        {
            SignIn();
            WaitForFullSync();
            LeaveAndComeBack();
        }
        for (const PowerUpTypes type : types)
            _user->SetPowerUpAmount(type, 0);
        SignIn(); // brings just what the back end knows
        for (const int i : {0, 1})
            EXPECT_EQ(seenGift(i), gifts[i] * _user->GetPowerUpClaimCount(types[i]));
    }
}
