/*
 * Starts each visit to the menu: it logs the screen, counts the visit, writes the Solitaire high
 * score, sends the retention events that are due and hides the advertising banner. The play button
 * leads on to the Solitaire scene through the scene loader.
 */
#include "menu/strip/MenuSceneController.h"

#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "backend/session/SessionDataController.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "services/advertising/AdvertisementController.h"
#include "services/analytics/RetentionEvents.h"

void MenuSceneController::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    controllers.SupportLogController->Log("Current Game Screen -> Main Menu", typeid(*this), SupportLogType::INFO);
    // MenuUI::MayShowExclamationMarks reads this count: from the second visit on, marks may show
    // even in a player's first session.
    ++controllers.SessionDataController->MenuTotalShowCount;
    const int highscore = controllers.UserController->GetAllTimeMinigameLeaderboardHighScore(MinigameTypes::Solitaire);
    _highscoreText->SetText(std::to_string(highscore));
    SendDueRetentionEvents();
    controllers.AdvertisementController->HideBanner();
}

void MenuSceneController::OnPlayButtonClicked()
{
    ControllerManager::Instance->SceneLoadingController->OpenScene(GameConstants::TOKEN_SCENE_NAME_MINIGAME_SOLITAIRE,
                                                                   true);
}
