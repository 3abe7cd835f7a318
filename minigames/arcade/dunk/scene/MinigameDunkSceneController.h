/*
 * Declares the scene controller that holds the parts of one ball game together: ball, flipper,
 * level generator, power-ups, teleporter and user interface. The scene fills in the public
 * references, while the level number and the game state stay private, so other code can read the
 * state but not set it. A new controller stands at level 1, before the game.
 */
#pragma once
#include "minigames/arcade/frame/ArcadeSceneController.h"

class MinigameDunkBallController;
class MinigameDunkFlipperController;
class MinigameDunkGameplayController;
class MinigameDunkGameplayFeedbackUI;
class MinigameDunkGameplayUI;
class MinigameDunkLevelGeneratorController;
class MinigameDunkLevelInfoUI;
class MinigameDunkPowerupController;
class MinigameDunkTeleporterController;

enum class MinigameDunkGameStates
{
    BeforeGame, // until the first touch
    InGame,
    AfterGame   // won or lost
};

// Basketball with one finger: level after level, until the ball is lost.
class MinigameDunkSceneController : public ArcadeSceneController
{
public:
    // Set by the scene.
    Ref<::MinigameDunkBallController> MinigameDunkBallController;
    // The leading :: is needed: the member has the same name as its class and hides it in this
    // scope, so the plain name would no longer mean the type.
    Ref<::MinigameDunkFlipperController> MinigameDunkFlipperController;
    Ref<::MinigameDunkLevelGeneratorController> MinigameDunkLevelGeneratorController;
    Ref<::MinigameDunkGameplayController> MinigameDunkGameplayController;
    Ref<::MinigameDunkPowerupController> MinigameDunkPowerupController;
    Ref<::MinigameDunkTeleporterController> MinigameDunkTeleporterController;
    Ref<::MinigameDunkGameplayUI> MinigameDunkGameplayUI;
    Ref<::MinigameDunkGameplayFeedbackUI> MinigameDunkGameplayFeedbackUI;
    Ref<::MinigameDunkLevelInfoUI> MinigameDunkLevelInfoUI;

    MinigameDunkGameStates CurrentGameState() const { return _currentGameState; }

protected:
    void OnCreate() override;
    void PrepareGame() override; // a level
    void StopPlay() override;

private:
    void StartGame();
    void OnTouchDown();
    void OnTouchUp();
    void OnHoopDunked();
    void CountDunk();
    void OnPowerupFound();
    void OnAllHoopsDunked();
    void OnBallDied();
    void TeleportBall();
    void FinishGame();

    int _level = 1;
    MinigameDunkGameStates _currentGameState = MinigameDunkGameStates::BeforeGame;
};
