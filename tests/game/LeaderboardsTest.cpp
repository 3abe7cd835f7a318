// Boards and prizes, with the back end.
#include "foundation/ui/screens/PopupController.h"
#include "menu/account/ChangeNicknamePopup.h"
#include "menu/strip/MenuUI.h"
#include "minigames/frame/boards/WeeklyMinigameTournamentRewardPopup.h"
#include "minigames/frame/leaderboards/WeeklyMinigameLeaderboardController.h"
#include "pets/leaderboard/PetLeaderboardItemUI.h"
#include "tests/game/OnlineGameFixture.h"

namespace
{
class LeaderboardsTest : public OnlineGameFixture
{
protected:
    void ClaimPrize()
    {
        const auto popup = Find<WeeklyMinigameTournamentRewardPopup>();
        ASSERT_TRUE(popup);
        popup->OnGetRewardButtonClicked();
        Advance(1);
    }
};
} // namespace

TEST_F(LeaderboardsTest, PrizesComeOneAfterTheOther)
{
    StartOnNewDevice();
    Player().SetIsGamesTutorialCompleted(true);
    Player().SetWeeklyMinigameLeaderboardRewards({{.rewardId = "a", .reward = {50000}}, {.rewardId = "b", .reward = {25000}}});
    const auto& controllers = *ControllerManager::Instance;
    int ends = 0;
    controllers.WeeklyMinigameLeaderboardController->OnAllRewardsClaimed.Subscribe([&] { ++ends; });

    Open(GameConstants::TOKEN_SCENE_NAME_MENU);
    Advance(1);
    ClaimPrize();
    EXPECT_EQ(ends, 0);
    ClaimPrize();
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(controllers.PopupController->IsPopupActive());
}

TEST_F(LeaderboardsTest, ThePageAsksForANameOnceADay)
{
    StartOnNewDevice();
    Open(GameConstants::TOKEN_SCENE_NAME_MENU);
    Find<MenuUI>()->SetCurrentMenuPage(MenuPages::LeaderboardMenu);
    Advance(1);
    const auto popup = Find<ChangeNicknamePopup>();
    ASSERT_TRUE(popup);
    popup->OnCloseButtonClicked();
    const auto rows = [] { return Scenes::Root().FindAllInChildren<PetLeaderboardItemUI>().size(); };
    EXPECT_TRUE(WaitFor([&] { return rows() > 5; }));
    EXPECT_LT(rows(), 15u) << "only rows in sight exist";
}
