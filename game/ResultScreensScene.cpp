// For people who develop and test: ends games of Zuz Ariro with chosen points, gives prizes of last week's
// tournament, and shows where that leads.
#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/screens/PopupController.h"
#include "game/ScreenButtons.h"
#include "minigames/frame/boards/MinigameResultPopup.h"
#include "minigames/frame/result/MinigameResultPopupArgs.h"
#include "minigames/frame/scene/MinigameBooking.h"

namespace
{
// The game counts as ended, with all that follows from it.
void EndGame(const Ref<MinigameBooking>& booking, int points, const Template& popup)
{
    GameScores scores = booking->BeginScores();
    scores.Increase(points);
    MinigameResultPopupArgs args;
    args.MinigameType = booking->MinigameType;
    args.IsAllTimeHighscorePassed = scores.allTime.isBestPassed;
    args.IsWeeklyHighscorePassed = booking->BookEnd(scores, 60);
    PopupController& popups = *ControllerManager::Instance->PopupController;
    const Template usual = std::exchange(popups._minigameResultPopup, popup);
    popups.ShowMinigameResultPopup(std::move(args));
    popups._minigameResultPopup = usual;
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
    const std::pair<const char*, Template> versions[] = {{"Points", MinigameResultPopupTemplate},
                                                         {"Points, second version", MinigameResultPopupABTemplate}};
    for (const auto& [title, popup] : versions)
    {
        std::vector<ui::ScreenButton> buttons;
        for (const int points : {1000, 2500, 5000, 20000})
            buttons.push_back({std::to_string(points), [=] { EndGame(booking, points, popup); }});
        ui::ScreenButtonsRow(list, title, buttons);
    }
    ui::ScreenButtonsRow(list, "Prizes",
                         {{"100 K", [] { GivePrizes({100000}); }}, {"50 K, 25 K", [] { GivePrizes({50000, 25000}); }}});
}};
} // namespace
