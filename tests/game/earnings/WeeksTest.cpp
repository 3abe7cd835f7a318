// Weeks of a player who wins each tournament, while answers get lost and weeks end with the app closed or open.
#include <cstdlib>

#include "app/loading/SceneLoadingController.h"
#include "backend/sync/ServerSyncController.h"
#include "engine/core/Time.h"
#include "lobby/hud/LobbyCrystalBarUI.h"
#include "menu/strip/MenuUI.h"
#include "minigames/frame/boards/WeeklyMinigameTournamentRewardPopup.h"
#include "minigames/frame/leaderboards/LeaderboardController.h"
#include "minigames/frame/scene/BaseMinigameSceneController.h"
#include "tests/game/OnlineGameFixture.h"

namespace
{
constexpr int Day = 24 * 3600;
constexpr int FirstWeek = 2800;
constexpr int Crystals = 100; // of a game
constexpr int Prize = 100'000;

// WEEKS=12 for a long run.
int WeekCount()
{
    const char* weeks = std::getenv("WEEKS");
    return weeks ? std::atoi(weeks) : 2;
}

class WeeksTest : public OnlineGameFixture
{
protected:
    // For the device and the server.
    void SetTime(int week, int day, int hour)
    {
        DeviceClock::Set((7.0 * week + day) * Day + 3600 * hour);
        _server.Kill();
        _server.Start(DeviceClock::UtcSeconds());
    }

    void GoTo(const char* scene)
    {
        ControllerManager::Instance->SceneLoadingController->OpenScene(scene, true);
        Advance(3);
    }

    void ExpectMarkOfNewGifts()
    {
        GoTo(GameConstants::TOKEN_SCENE_NAME_MENU);
        const auto menu = Find<MenuUI>();
        EXPECT_TRUE(menu->_storeButtonExclamationMark->IsVisible());
        menu->SetCurrentMenuPage(MenuPages::StoreMenu);
        Advance(1);
        EXPECT_FALSE(menu->_storeButtonExclamationMark->IsVisible());
    }

    void ClaimPrizesInTheLobby()
    {
        const int prizes = static_cast<int>(Player().GetWeeklyMinigameLeaderboardRewards().size());
        EXPECT_EQ(prizes, 1);
        GoTo(GameConstants::TOKEN_SCENE_NAME_LOBBY);
        const auto bar = Find<LobbyCrystalBarUI>();
        EXPECT_EQ(bar->Icons->Number(), _crystals - prizes * Prize);
        for (int i = 0; i < prizes; ++i)
        {
            Find<WeeklyMinigameTournamentRewardPopup>()->OnGetRewardButtonClicked();
            Advance(1);
        }
        Advance(3);
        EXPECT_EQ(bar->Icons->Number(), _crystals);
    }

    void WinGame()
    {
        GoTo(GameConstants::TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ);
        const auto game = Find<BaseMinigameSceneController>();
        game->IncreaseScore(20'000);
        game->IncreaseEarnedCrystalAmount(Crystals, {});
        Player().SetMinigameTotalPlayCount(0); // no offer to go on
        game->FinishGame();
        Advance(2);
        _crystals += Crystals;
    }

    void WaitForSync()
    {
        const auto sync = ControllerManager::Instance->ServerSyncController;
        ASSERT_TRUE(WaitFor([&] { return sync->IsServerFullySynced(); }));
    }

    // All rows are of the present week.
    void ExpectBoardOfThisWeek()
    {
        const LeaderboardController& boards = *ControllerManager::Instance->LeaderboardController;
        const auto board = [&] { return boards.GetWeeklyMinigameLeaderboardIfExist(MinigameTypes::Zivivar); };
        ASSERT_TRUE(WaitFor([&] { return board() != nullptr; }));
        const std::string& week = Player().GetWeeklyMinigameLeaderboardData()->leaderboardBaseId;
        EXPECT_EQ(board()->leaderboardBaseId, week);
        for (const auto& row : board()->weeklyMinigameLeaderboardDataArr)
            EXPECT_EQ(row.leaderboardBaseId, week);
    }

    int _crystals = 0; // that the player should have
};
} // namespace

TEST_F(WeeksTest, EveryPrizeCountsOnceAndEachDayHasItsMark)
{
    const char* faults[] = {"", "sync/* lost", "sync/* lost 3", "sync/* status 500", "*Weekly* lost", "leaderboard/* lost"};
    SetTime(FirstWeek, 1, 9);
    StartOnNewDevice();
    Player().SetIsGamesTutorialCompleted(true);
    for (int week = 0; week < WeekCount(); ++week)
    {
        SCOPED_TRACE(week);
        for (const int day : {1, 4, 6})
        {
            SCOPED_TRACE(day);
            SetTime(FirstWeek + week, day, 9);
            if (week % 2 == 1)
                _server.Spoil("user/login* lost");
            if (week > 0 || day > 1)
                StartAndSignIn();
            EXPECT_EQ(Player().GetCrystal(), _crystals);
            if (week > 0 && day == 1)
                ClaimPrizesInTheLobby();
            if (week > 0 || day > 1)
                ExpectMarkOfNewGifts();
            _server.Spoil(faults[(3 * week + day) % std::size(faults)]);
            WinGame();
            if (day == 4)
                Kill(); // whatever has been told by then
            else
                WaitForSync();
        }
        ExpectBoardOfThisWeek();
        _crystals += Prize;
        if (week % 2 == 0)
            continue;
        // The app stays open.
        SetTime(FirstWeek + week + 1, 0, 1);
        WinGame();
        WaitForSync();
        ExpectBoardOfThisWeek();
        EXPECT_EQ(Player().GetCrystal(), _crystals);
    }
}
