/*
 * Carries an arcade game from its first score to the popup after a loss, or to the menu. Two flags
 * guard the way out: _hasEnded lets play be stopped once, and _isLeaving, set when a scene change
 * is announced, keeps late callbacks from touching time or opening another scene. Pausing and
 * losing share one popup and differ in what its closing does.
 */
#include "minigames/arcade/frame/ArcadeSceneController.h"

#include "app/loading/SceneLoadingController.h"
#include "economy/widgets/CollectedCrystalBarUI.h"
#include "engine/core/Time.h"
#include "engine/scene/Scenes.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/screens/PopupController.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"

void ArcadeSceneController::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _popupController = controllers.PopupController;
    _sceneLoadingController = controllers.SceneLoadingController;
    _sceneLoadingController->SceneChanging.Subscribe(this, [this](const auto&, const auto&) { _isLeaving = true; });
}

void ArcadeSceneController::OnStart()
{
    // Both write to their bars at once, so the bars must have been built by now. PrepareGame comes
    // last and finds the counters reset.
    UpdateScore(FirstScore());
    SetGoldAmount(0);
    PrepareGame();
}

// The player pauses.

void ArcadeSceneController::PauseGameWithUI()
{
    SetIsGamePaused(true);
    ShowPausePopup(false, [this] { SetIsGamePaused(false); });
}

void ArcadeSceneController::SetIsGamePaused(bool isPaused)
{
    // The flag is set even while leaving; just the time scale is left alone then.
    _isGamePaused = isPaused;
    if (!_isLeaving) // the next scene's time is its own
        Time::SetScale(isPaused ? 0 : 1);
}

void ArcadeSceneController::ShowPausePopup(bool isGameLost, Callback<> onPopupClose)
{
    PausePopupArgs args;
    args.OnHome = Guard(this, [this] { ReturnHome(); });
    // What closing means is up to the caller: a pause resumes, a lost game loads its scene anew.
    args.OnPopupClose = Guard(this, std::move(onPopupClose));
    args.CollectedStarCount = -1;
    args.IsGameLost = isGameLost;
    _popupController->ShowPauseGamePopup(std::move(args));
}

// The player scores.

void ArcadeSceneController::UpdateScore(int score)
{
    _score = score;
    ScoreBarUI->UpdateScoreText(score);
}

void ArcadeSceneController::SetGoldAmount(int goldAmount)
{
    _earnedGoldAmount = goldAmount;
    CollectedCrystalBarUI->UpdateCollectedCrystalText(goldAmount);
}

void ArcadeSceneController::IncreaseEarnedGoldAmount(int amount)
{
    // Goes through the setter, so that the amount and its bar don't drift apart.
    SetGoldAmount(_earnedGoldAmount + amount);
    ControllerManager::Instance->AudioController->PlaySoundOneShot("ui_coin");
}

// The player loses, or leaves.

void ArcadeSceneController::LoseGame(float secondsUntilPopup)
{
    // A second loss, or one after home was chosen, would otherwise play the sound and bring up the
    // popup again.
    if (_hasEnded)
        return; // on the way home
    EndPlay();
    ControllerManager::Instance->AudioController->PlaySoundOneShot("toy_lost");
    After(secondsUntilPopup, [this] { OfferNewGame(); });
}

void ArcadeSceneController::OfferNewGame()
{
    // The player may have gone home during the wait, and then no popup should stop the time.
    if (_isLeaving)
        return;
    SetIsGamePaused(true);
    ShowPausePopup(true, [this]
    {
        if (!_isLeaving) // or it closes because home was chosen
            _sceneLoadingController->OpenScene(Scenes::ActiveName(), true);
    });
}

void ArcadeSceneController::ReturnHome()
{
    // Does nothing after a loss, where play has already been stopped; the menu is opened either
    // way.
    EndPlay();
    _sceneLoadingController->OpenScene(GameConstants::TOKEN_SCENE_NAME_MENU, true);
}

void ArcadeSceneController::EndPlay()
{
    // Exchange sets the flag and returns its old value, so the first call gets false and goes on,
    // and later ones return. StopPlay therefore runs once, with input locked and the pause button
    // greyed out.
    if (std::exchange(_hasEnded, true))
        return;
    InputController->Lock.Hold(this, "end");
    _pauseButton->SetInteractable(false);
    _pauseButton->Face->SetAlpha(0.45f);
    StopPlay();
}
