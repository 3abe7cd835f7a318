#pragma once
#include "engine/canvas/Canvas.h"
#include "foundation/ui/screens/BoardInput.h"
#include "minigames/frame/powerups/PausableGame.h"
#include "minigames/frame/progress/BaseMinigameProgress.h"
#include "minigames/frame/scene/MinigameTraits.h"
#include "minigames/frame/score/ScoreRace.h"

class AdBreak;
class AdvertisementController;
class AnalyticsController;
class CurrencyDataController;
class DailyLimitController;
class MinigameBooking;
class MinigameCrystalBarUI;
class MinigameGameplayUI;
class MinigameGoldBarUI;
class MinigamePowerupSystemController;
class MinigameProgressController;
class MinigameScoreBarUI;
class PageController;
class PetGeneratorController;
class PopupController;
class PowerUpController;
class SceneLoadingController;
class SupportLogController;
class TimeController;
class UserController;
enum class PowerUpTypes : int;

// The way through a game, the same for all: prepare or restore, play, pause, lose, go on once, book the end, show the
// result. A game is its board and its rules. Its controller derives from MinigameSceneController (the file beside
// this one) with the record that it saves, and fills in the operations under "The game's own":
//
//     class MinigameBlastSceneController : public MinigameSceneController<BlastMinigameProgress>
//     {
//         void PrepareBoard() override;                                     // empty, for a new or a saved game
//         void StartNewBoard() override;                                    // deal, or begin the tutorial
//         void SaveBoard(BlastMinigameProgress& progress) const override;   // only what is the game's own:
//         void RestoreBoard(const BlastMinigameProgress& progress) override; // the frame has done its part
//         Routine ReviveBoard() override;                                   // new pieces
//     };
//
// Its scene function says what differs from other games (Traits) and adds all that stands around a board:
//
//     const auto game = ui::MinigameFrame<MinigameBlastSceneController>(scene, camera, Traits);
//
// While it plays, the board calls IncreaseScore, IncreaseEarnedCrystalAmount, SaveAfterPoints, and FinishGame when it
// is lost. It hears fingers through InputController, as long as nobody holds its lock. Each animation that must not be
// disturbed holds it for itself: LockInput(this), UnlockInput(this). What is subscribed in RegisterEvents ends with play.
class BaseMinigameSceneController : public Component, public PausableGame
{
public:
    // Set by the scene: see MinigameFrame.h.
    MinigameTraits Traits;
    Ref<Camera> GameCamera;
    Ref<BoardInput> InputController;
    Ref<Canvas> GameplayCanvas;
    Ref<::MinigamePowerupSystemController> MinigamePowerupSystemController;
    Ref<::MinigameGameplayUI> MinigameGameplayUI;
    Ref<::MinigameScoreBarUI> MinigameScoreBarUI;
    Ref<::MinigameCrystalBarUI> MinigameCrystalBarUI;
    Ref<::MinigameGoldBarUI> MinigameGoldBarUI;

    Event<> OnStartGame;

    // Pausing: Visits.cpp.
    void PauseGameWithUI() override; // saves, stops time, and opens the settings with home and replay
    bool IsGamePaused() const override { return _isGamePaused; }
    void SetIsGamePaused(bool isPaused) override;
    void ShowBanner() override;
    void HideBanner() override;

    int GetCurrentScore() const { return _scores.allTime.score; }
    int GetWeeklyScore() const { return _scores.weekly.score; }
    int GetAllTimeHighscore() const { return _scores.allTime.best; } // follows the score once that has passed it
    int GetWeeklyHighscore() const { return _scores.weekly.best; }
    bool IsAllTimeHighscorePassed() const { return _scores.allTime.isBestPassed; }
    bool IsWeeklyHighscorePassed() const { return _scores.weekly.isBestPassed; }
    int GetEarnedCrystalAmount() const { return _earnedCrystalAmount; }
    bool IsGameFinished() const { return _isGameFinished; }

    // For the board. Holding twice counts once; who needs it for several things at once names them.
    void LockInput(Ref<Component> holder, std::string_view purpose = "") { InputController->Lock.Hold(holder, purpose); }
    void UnlockInput(Ref<Component> holder, std::string_view purpose = "") { InputController->Lock.Release(holder, purpose); }

    // Score and crystals: Earnings.cpp.
    virtual void IncreaseScore(int amount);
    void SetScore(int allTimeScore, int weeklyScore);
    void UpdateScoreBar();
    void IncreaseEarnedCrystalAmount(int earnedCrystalAmount, Vector3 mergePosition); // cut to the day's limit
    bool AreCrystalsFlying() const { return _crystalFlight.IsRunning(); }

    // The game is lost. What follows runs by itself; a second call does nothing.
    void FinishGame(bool isGiveUpUsed = false);

    // When the player has made so many points since the last time.
    void SaveAfterPoints(int points = 100);

protected:
    // The game's own.
    virtual void PrepareBoard() = 0;
    virtual void StartNewBoard() = 0;               // there was no saved game
    virtual Routine BeforeStart() { co_return; }    // between the prepared board and play
    virtual void StartBoard() {}                    // play begins, or goes on after a revive
    virtual Routine StopBoard() { co_return; }      // play has ended; what must run out before the offer to go on
    virtual Routine ReviveBoard() { co_return; }    // makes a lost board playable at once, then shows it; it may lose again
    virtual Routine ShowLoss() { co_return; }       // before the result
    virtual bool IsClearRunning() const { return false; } // at the end: then its last crystals are waited for
    virtual bool IsLossRestorable() const { return false; } // a lost game that is opened again ends, or goes on without an offer
    virtual bool IsWorthSaving() const;
    virtual std::string SavedPointsText() const;    // of the support log's line about saving
    virtual void RegisterEvents();                  // call the frame's first, then HearWhilePlaying
    virtual void OnHighscoreTypeChanged();
    virtual void ReturnHome();
    virtual void RestartGame();

    void OnCreate() override;
    void OnStart() override;
    void OnAppPause(bool isPaused) override;
    int LoadOrder() const override { return 100; } // the game begins when all others in its scene have started

    // This subscription ends with play: HearWhilePlaying(InputController->OnTouchDown.Subscribe(this, ...)).
    void HearWhilePlaying(Subscription subscription) { _subscriptionsOfPlay.push_back(std::move(subscription)); }

    // The steps that all ways are made of, for a game with rounds.
    void StartPlay(bool arePowerUpsOn);
    void StopPlay();

    void SaveMinigameProgress(); // nothing once the scene is left
    void DeleteMinigameProgress();
    bool IsMinigameProgressExist() const;

    // An ad at a calm moment of play. The board is locked until onClosed.
    bool ShouldShowAdBreakInterstitial() const;
    void ShowAdBreakInterstitial(Callback<> onClosed = {});
    void ShowAdBreakInterstitialWithoutUI(); // at once: the player has just come back
    void RestartAdBreakClock(); // play has just begun

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
    Ref<AnalyticsController> _analyticsController;
    Ref<AdvertisementController> _advertisementController;
    Ref<SceneLoadingController> _sceneLoadingController;
    Ref<PetGeneratorController> _petGeneratorController;
    Ref<DailyLimitController> _dailyLimitController;
    Ref<PopupController> _popupController;
    Ref<PageController> _pageController;
    Ref<CurrencyDataController> _currencyDataController;
    Ref<MinigameProgressController> _minigameProgressController;
    Ref<PowerUpController> _powerUpController;
    Ref<SupportLogController> _supportLogController;

private:
    template <std::derived_from<BaseMinigameProgress> T, std::derived_from<BaseMinigameSceneController> Base>
    friend class MinigameSceneController;

    // BaseMinigameSceneController.cpp
    Routine PrepareGame();
    void StartGame();
    void BeginListening();
    void UnregisterEvents();
    void StartLevelTimer();
    void StopLevelTimer() { _levelTimer.Stop(); }
    Routine CountLevelPlayTime();
    void UsePowerUp(PowerUpTypes powerUpType);

    // Visits.cpp
    void OnSceneChanged(const std::string& openScene);
    void OnSceneChanging();
    bool ShouldShowRateUsPopup() const;
    void ShowRateUsPopup();
    void OnBannerAdLoaded();

    // Earnings.cpp
    void TakeOverStoredBests();
    void SetEarnedCrystalAmountFromProgress(int earnedCrystalAmount);
    int CutToDailyLimit(int earnedCrystalAmount) const;
    void StartCollectCrystal(int crystalCount, Vector3 mergePosition);
    Routine CollectCrystal(int crystalCount, Vector3 mergePosition);

    // SavedGame.cpp
    virtual bool RestoreGame() = 0;
    virtual void StoreGame() = 0;
    void FillProgress(BaseMinigameProgress& progress) const;
    void RestoreProgress(const BaseMinigameProgress& progress);

    // GameEnd.cpp
    void KeepLostGame();
    Routine GoOnOrEnd(bool isGiveUpUsed);
    bool ShouldShowReviveUI() const;
    Routine ShowReviveUI();
    void ShowRevivePopup();
    Routine StartGameAfterRevive();
    void EndGame(bool isGiveUpUsed, bool isReviveRefused);

    // Result.cpp
    Routine ShowResult(bool isGiveUpUsed, bool isReviveRefused);
    void ShowCrystalPopup();
    void MultiplyCrystals(int totalCrystalAmount, int diffCrystalAmount);
    void ShowResultAfterInterstitial();
    void ShowResultScreen();

    GameScores _scores;
    int _earnedCrystalAmount = 0;
    int _totalCrystalAmount = 0; // with those that an ad has added at the end
    int _lastSaveProgressScore = 0; // points since the last save
    int _reviveTier = 0;
    float _levelPlayTimeInSeconds = 0;
    float _crystalProgressClaimRewardInSeconds = 0;
    bool _isGameFinished = false;
    bool _isRevivePopupShown = false; // in this game, perhaps before it was saved
    bool _isGamePaused = false;
    bool _isLeaving = false; // another scene is opening
    bool _isWeeklyBestBeaten = false; // of those before this game
    bool _isGivenUp = false;
    RoutineHandle _levelTimer;
    RoutineHandle _crystalFlight; // the last one
    Ref<AdBreak> _adBreak;
    Ref<MinigameBooking> _booking;
    std::vector<Subscription> _subscriptionsOfPlay;
};
