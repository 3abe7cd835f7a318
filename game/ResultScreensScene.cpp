// For people who develop and test: ends games of Zuz Ariro with chosen points, gives prizes of last week's
// tournament, and shows where that leads.
#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/screens/PopupController.h"
#include "game/ScreenButtons.h"
#include "minigames/frame/result/MinigameResultPopupArgs.h"
#include "minigames/frame/scene/MinigameBooking.h"

namespace
{
void EndGame(const Ref<MinigameBooking>& booking, int points)
{
    GameScores scores = booking->BeginScores();
    scores.Increase(points);
    MinigameResultPopupArgs args;
    args.MinigameType = booking->MinigameType;
    args.IsAllTimeHighscorePassed = scores.allTime.isBestPassed;
    args.IsWeeklyHighscorePassed = booking->BookEnd(scores, 60);
    ControllerManager::Instance->PopupController->ShowMinigameResultPopup(std::move(args));
}

// The stand-in server numbers its weeks at the end of their names.
std::string LastWeek(const UserController& user)
{
    const auto& week = user.GetWeeklyMinigameLeaderboardData();
    const std::string id = week ? week->leaderboardBaseId : "0";
    const size_t number = id.find_last_not_of("0123456789") + 1;
    return id.substr(0, number) + std::to_string(std::atoi(id.c_str() + number) - 1);
}

void GivePrizes(const std::vector<int>& crystals)
{
    const auto& controllers = *ControllerManager::Instance;
    UserController& user = *controllers.UserController;
    std::vector<WeeklyMinigameLeaderboardRewardDTO> prizes;
    for (int amount : crystals)
        prizes.push_back({.rewardId = "prize-" + std::to_string(amount),
                          .leaderboardBaseId = LastWeek(user),
                          .rank = 1,
                          .minigameType = MinigameTypes::ZuzAriro,
                          .reward = {amount}});
    user.SetWeeklyMinigameLeaderboardRewards(std::move(prizes));
    user.SetIsGamesTutorialCompleted(true);
    controllers.SceneLoadingController->OpenScene(GameConstants::TOKEN_SCENE_NAME_MENU, true);
}

const SceneDefinition ResultScreensScene{"ResultScreensScene", [](SceneObject& scene)
{
    const auto booking = scene.AddChild("Booking").Add<MinigameBooking>();
    booking->MinigameType = MinigameTypes::ZuzAriro;
    booking->AnalyticsName = "zuz_ariro";
    const ui::Area list = ui::ScreenButtonsList(scene);
    ui::ScreenButtonsRow(list, "Points",
                         {{"1000", [booking] { EndGame(booking, 1000); }},
                          {"2500", [booking] { EndGame(booking, 2500); }},
                          {"5000", [booking] { EndGame(booking, 5000); }},
                          {"20000", [booking] { EndGame(booking, 20000); }}});
    ui::ScreenButtonsRow(list, "Prizes",
                         {{"100 K", [] { GivePrizes({100000}); }}, {"50 K, 25 K", [] { GivePrizes({50000, 25000}); }}});
}};
} // namespace
