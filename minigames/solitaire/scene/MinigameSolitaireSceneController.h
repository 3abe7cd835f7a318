#pragma once
#include <optional>
#include <vector>

#include "engine/core/Event.h"
#include "foundation/device/InputLock.h"
#include "minigames/solitaire/hints/MinigameSolitaireAutoCompleteController.h"
#include "minigames/solitaire/hints/MinigameSolitaireHintController.h"
#include "minigames/solitaire/moves/MinigameSolitaireMoveController.h"
#include "minigames/solitaire/progress/SolitaireMinigameProgress.h"
#include "minigames/solitaire/scene/ShortText.h"
#include "minigames/solitaire/scene/SolitaireCounters.h"
#include "minigames/solitaire/scene/SolitaireScreens.h"

class AdvertisementController;
class AnalyticsController;
class GameStatsInfoController;
class MinigameBooking;
class MinigameProgressController;
class SceneLoadingController;
class SupportLogController;
class TimeController;
class UserController;

// Leads through the games: restores or deals one, saves it when the app goes away, and ends it.
class MinigameSolitaireSceneController : public Component, public SolitaireGame
{
public:
    // For the next time that the table opens: this deal in place of the saved game.
    static inline std::optional<solitaire::DealOrder> ForcedDealOrder;

    // Set by the template.
    Ref<UiRect> _gameplayAreaRectTransform;
    Ref<MinigameSolitaireCardLogicController> _cardLogic;
    Ref<MinigameSolitaireMoveController> _minigameSolitaireMoveController;
    Ref<MinigameSolitaireHintController> _hintComponent;
    Ref<MinigameSolitaireAutoCompleteController> _autoCompleteComponent;
    Ref<SolitaireCounters> _counters;
    Ref<MinigameBooking> _booking;
    Ref<ShortText> _shortText;
    Ref<SceneObject> _shuffleButton;
    // Set by the scene.
    Ref<SolitaireLevelEndScreen> _minigameSolitaireLevelEndUI;
    Ref<SolitaireRateUsScreen> _minigameSolitaireRateUsUI;

    Event<> OnStartGame;
    Event<> OnFinishGame; // before the level end: menus that are still open close

    // For the screens.
    void NewGame(bool dealCards);            // after a won one; true: the same deal again
    void ReplayGame(bool isCardLogicActive); // in place of the running one; likewise
    void ShowBanner();
    void HideBanner();
    void UpdateGameSettings();
    bool IsWinPending() const { return _winRoutine.IsRunning(); }
    void FreeWonTable(); // to play about with; it doesn't count any more
    void ReturnHome();   // the game waits there
    bool CanReturnHome() const { return !_isLeaving && !_isDealAwaited && !IsWinPending(); }

    // For the table.
    ::InputLock& InputLock() override { return _inputLock; }
    ::DeckRule DeckRule() const override { return _deckRule; }
    void RestoreInitialState() override;
    void CardMove() override { _counters->CardMove(); }
    void IncreaseScore(int amount) override { _counters->IncreaseScore(amount); }
    void HasWinGame() override;
    void StopHighlightHintButtonSequence() override { _counters->StopHighlightHintButtonSequence(); }
    void StartShowNoHintAvailableText() override { _shortText->Show("No hint available"); }
    void StartShowNothingToShuffleText() override;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnAppPause(bool isPaused) override;

private:
    void PrepareGame();
    void DealCards(bool isReplay, bool isRateUsOffered = false);
    void StartGame();
    ::DeckRule ChosenDeckRule() const;
    void StartLevelTimer();
    Routine CountLevelPlayTime();
    void OnSceneChanging();
    void OnBannerAdLoaded();

    // SavedGame.cpp
    bool RestoreSavedGame();
    void SaveMinigameProgress();
    MinigameSolitaireGameStateItem SaveTable() const;
    void LogSaving(std::string_view text) const;

    // GameEnd.cpp
    Routine FinishAfterLastAnimation();
    void FinishGame();
    void StoreBests();
    void DealAfterInterstitial(const std::string& placementName, bool isReplay);
    bool CountReplay(bool isReplay); // whether the player is asked for a rating

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
    Ref<AnalyticsController> _analyticsController;
    Ref<AdvertisementController> _advertisementController;
    Ref<MinigameProgressController> _minigameProgressController;
    Ref<GameStatsInfoController> _gameStatsInfoController;
    Ref<SceneLoadingController> _sceneLoadingController;
    Ref<SupportLogController> _supportLogController;

    ::DeckRule _deckRule = DeckRule::ONE_RULE;
    float _levelPlayTimeInSeconds = 0;
    ::InputLock _inputLock;
    bool _isGameFinished = false;
    bool _isDealAwaited = false; // the player has asked for it, and an ad comes first
    bool _isLeaving = false;     // another scene is on its way
    bool _hasPlayerGone = false; // another account takes this one's place
    bool _isShowBannerWaiting = false; // it has come during a deal
    RoutineHandle _levelTimer;
    RoutineHandle _winRoutine; // between the last card and the level end
};
