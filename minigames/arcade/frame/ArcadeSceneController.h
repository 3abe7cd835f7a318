#pragma once
#include "engine/canvas/Canvas.h"
#include "engine/ui/Controls.h"
#include "foundation/ui/screens/BoardInput.h"

class CollectedCrystalBarUI;
class PopupController;
class SceneLoadingController;
class ScoreBarUI;

// What the small games share: their counters, pause, the way home, and the way on after a loss. Score and gold last
// as long as the scene.
//
//     class MinigameShellSceneController : public ArcadeSceneController
//     {
//         int FirstScore() const override { return 1; }
//         void PrepareGame() override; // everything in the scene has started: the first round
//         void StopPlay() override;    // lost, or on the way home
//     };
//
// Its scene function comes to it through ui::ArcadeFrame (ArcadeFrame.h). While it plays, the game calls IncreaseScore
// and IncreaseEarnedGoldAmount, and LoseGame at the end. It hears fingers through InputController as long as nobody
// holds its lock: InputController->Lock.Hold(this, "shuffle").
class ArcadeSceneController : public Component
{
public:
    // Set by the scene: see ArcadeFrame.h.
    Ref<Camera> GameCamera;
    Ref<BoardInput> InputController;
    Ref<Canvas> GameplayCanvas;
    Ref<UiRect> TopOfScreen; // on it, 1080 wide, inside the safe area: for what hangs below the counters
    Ref<::ScoreBarUI> ScoreBarUI;
    Ref<::CollectedCrystalBarUI> CollectedCrystalBarUI; // here it counts gold
    Ref<Button> _pauseButton;

    void PauseGameWithUI();
    bool IsGamePaused() const { return _isGamePaused; }
    void SetIsGamePaused(bool isPaused); // time stands still meanwhile

    int GetScore() const { return _score; }
    void UpdateScore(int score);
    void IncreaseScore(int amount) { UpdateScore(_score + amount); }
    int GetEarnedGoldAmount() const { return _earnedGoldAmount; }
    void SetGoldAmount(int goldAmount);
    void IncreaseEarnedGoldAmount(int amount); // with the sound of a coin

    // Ends play for good. After that many seconds the player may go home or begin anew.
    void LoseGame(float secondsUntilPopup);

protected:
    static constexpr float SecondsUntilInSight = 0.5f; // a new scene is covered at first

    // The game's own.
    virtual int FirstScore() const { return 0; }
    virtual void PrepareGame() = 0;
    virtual void StopPlay() {} // once, lost or not

    void OnCreate() override;
    void OnStart() override;
    int LoadOrder() const override { return 100; } // the counters write their own numbers when they start

private:
    void ShowPausePopup(bool isGameLost, Callback<> onPopupClose);
    void OfferNewGame();
    void ReturnHome();
    void EndPlay();

    Ref<PopupController> _popupController;
    Ref<SceneLoadingController> _sceneLoadingController;
    bool _isGamePaused = false;
    bool _hasEnded = false;
    bool _isLeaving = false; // another scene is opening
    int _score = 0;
    int _earnedGoldAmount = 0;
};
