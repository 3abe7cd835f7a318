// For people who develop and test: ends games of Zuz Ariro with chosen points, and shows where that leads.
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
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
}};
} // namespace
