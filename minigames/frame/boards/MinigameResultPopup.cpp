#include "minigames/frame/boards/MinigameResultPopup.h"

#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/time/TimeController.h"
#include "minigames/frame/leaderboards/LeaderboardController.h"
#include "minigames/frame/leaderboards/WeeklyMinigameLeaderboardController.h"
#include "minigames/frame/results/MinigameResultPopupArgs.h"
#include "services/analytics/AnalyticsController.h"

void MinigameResultPopup::OnCreate()
{
    OpeningSound = "result_open";
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _analyticsController = controllers.AnalyticsController;
    _sceneLoadingController = controllers.SceneLoadingController;
    _leaderboardController = controllers.LeaderboardController;
    _weeklyMinigameLeaderboardController = controllers.WeeklyMinigameLeaderboardController;
    _leaderboardController->OnGetMinigameLeaderboards.Subscribe(this, &MinigameResultPopup::OnGetMinigameLeaderboards);
}

void MinigameResultPopup::ArrangePopup(const PopupArgs& args)
{
    const auto& result = args.As<MinigameResultPopupArgs>();
    _minigameType = result.MinigameType;
    _isWeeklyHighscorePassed =
        result.IsWeeklyHighscorePassed && _userController->GetWeeklyMinigameLeaderboardHighScore(_minigameType) > 0;
    _isAllTimeHighscorePassed =
        result.IsAllTimeHighscorePassed && _userController->GetAllTimeMinigameLeaderboardHighScore(_minigameType) > 0;
    if (const auto* board = _leaderboardController->GetPreviousWeeklyMinigameLeaderboardIfExist(_minigameType))
        _previousWeeklyMinigameLeaderboard = *board;
    if (const auto* board = _leaderboardController->GetPreviousAllTimeMinigameLeaderboardIfExist(_minigameType))
        _previousAllTimeMinigameLeaderboard = *board;

    // A new player knows no menu yet.
    if (_userController->GetSessionCount() == 1 && _userController->GetMinigameTotalPlayCount() <= 1)
    {
        _homeButton->Object().SetActive(false);
        UiRect& next = *_nextButton->Object().Rectangle();
        next.SetAnchoredPosition({0, next.AnchoredPosition().y});
    }
    _weeklyBoard->ShowPreloader();
    _allTimeBoard->ShowPreloader();
    ShowTab(OpensOnWeeklyTab);
    if (!_leaderboardController->IsGetLeaderboardRequestInProgress())
        OnGetMinigameLeaderboards();
}

// The list of the open one stays where the player has scrolled it.
void MinigameResultPopup::SwitchTab(bool isWeekly)
{
    if (isWeekly != _isWeeklyTabActive)
        ShowTab(isWeekly);
}

void MinigameResultPopup::ShowTab(bool isWeekly)
{
    _isWeeklyTabActive = isWeekly;
    _weeklyBoard->SetSelected(isWeekly);
    _allTimeBoard->SetSelected(!isWeekly);
    ArrangeCountdown();
}

// It runs while the board of the week is in sight.
void MinigameResultPopup::ArrangeCountdown()
{
    _weeklyTournamentCountdown->StopCountdown();
    const bool isDue = _isWeeklyTabActive && _weeklyBoard->HasRows();
    _countdownPlate->SetActive(isDue);
    if (!isDue)
        return;
    const auto week = _weeklyMinigameLeaderboardController;
    _weeklyTournamentCountdown->StartCountdown(
        [week] { return week->GetRemainingTimestampToWeeklyMinigameLeaderboardFinish(); },
        [week] { return week->IsWeeklyMinigameLeaderboardFinished(); }, [] {});
}

// While something moves the boards stay as they are; a climb shows the newest when it ends.
void MinigameResultPopup::OnGetMinigameLeaderboards()
{
    if (_isLeaving || _isClimbing || _newBestBadge->IsFlying())
        return;
    ShowBoards();
    if (!ActiveBoard()->IsNewRank())
        return Celebrate();
    _isClimbing = true;
    SetButtonsInteractableStatus(false);
    ActiveBoard()->StartNewRankSequence([this]
    {
        _isClimbing = false;
        ShowBoards();
        Celebrate();
    });
}

// A board without the player is shown once, then fetched anew.
void MinigameResultPopup::ShowBoards()
{
    DeleteBoardsOfEndedWeek();
    LeaderboardController& boards = *_leaderboardController;
    if (const auto* board = boards.GetAllTimeMinigameLeaderboardIfExist(_minigameType))
    {
        const auto shown = _allTimeBoard->ShowBoard(*board, _previousAllTimeMinigameLeaderboard);
        boards.AddToPreviousAllTimeMinigameLeaderboardDict(shown);
        if (!_allTimeBoard->HasPlayer())
            boards.DeleteAllTimeMinigameLeaderboardIfExist(_minigameType);
    }
    if (const auto* board = boards.GetWeeklyMinigameLeaderboardIfExist(_minigameType))
    {
        ForgetFormerWeek(board->leaderboardBaseId);
        const auto shown = _weeklyBoard->ShowBoard(*board, _previousWeeklyMinigameLeaderboard);
        boards.AddToPreviousWeeklyMinigameLeaderboardDict(shown);
        if (!_weeklyBoard->HasPlayer())
            boards.DeleteWeeklyMinigameLeaderboardIfExist(_minigameType);
        ArrangeCountdown();
    }
}

// Nobody climbs from one week into the next.
void MinigameResultPopup::ForgetFormerWeek(const std::string& week)
{
    if (_previousWeeklyMinigameLeaderboard && _previousWeeklyMinigameLeaderboard->leaderboardBaseId != week)
        _previousWeeklyMinigameLeaderboard.reset();
}

void MinigameResultPopup::DeleteBoardsOfEndedWeek()
{
    const int now = ControllerManager::Instance->TimeController->GetServerUTCTimestampInSeconds();
    if (now <= _weeklyMinigameLeaderboardController->GetWeeklyMinigameLeaderboardFinishTimestamp())
        return;
    _leaderboardController->DeletePreviousWeeklyMinigameLeaderboardIfExist(_minigameType);
    _leaderboardController->DeleteWeeklyMinigameLeaderboardIfExist(_minigameType);
}

// The open board gets its badge from a flight, the other one at once.
void MinigameResultPopup::Celebrate()
{
    const bool isDue = CelebratesWithoutWeek || _weeklyBoard->HasRows();
    _weeklyBoard->SetBestBadgeStatus(isDue && _isWeeklyHighscorePassed);
    _allTimeBoard->SetBestBadgeStatus(isDue && _isAllTimeHighscorePassed);
    const bool isActiveBestPassed = _isWeeklyTabActive ? _isWeeklyHighscorePassed : _isAllTimeHighscorePassed;
    if (isDue && isActiveBestPassed && ActiveBoard()->HasPlayer())
        return StartNewBestScoreSequence();
    SetButtonsInteractableStatus(true);
}

void MinigameResultPopup::StartNewBestScoreSequence()
{
    const auto board = ActiveBoard();
    SetButtonsInteractableStatus(false);
    board->SetBestBadgeStatus(false);
    _newBestBadge->FlyTo(board->BestBadgePosition(), [this, board]
    {
        board->SetBestBadgeStatus(true);
        SetButtonsInteractableStatus(true);
    });
}

void MinigameResultPopup::SetButtonsInteractableStatus(bool status)
{
    for (const auto& button : {_weeklyBoard->_tabButton, _allTimeBoard->_tabButton, _homeButton, _nextButton})
        button->SetInteractable(status && !_isLeaving);
}

void MinigameResultPopup::OnHomeButtonClicked()
{
    _analyticsController->LeaderboardHomeClickedEvent();
    Leave();
    _sceneLoadingController->OpenSceneWithLoading(GameConstants::TOKEN_SCENE_NAME_MENU);
}

void MinigameResultPopup::OnNextButtonClicked()
{
    _analyticsController->LeaderboardNextClickedEvent();
    Leave();
    _sceneLoadingController->OpenScene(Scenes::ActiveName(), true);
}

void MinigameResultPopup::Leave()
{
    _isLeaving = true;
    SetButtonsInteractableStatus(false);
    _weeklyTournamentCountdown->StopCountdown();
    _newBestBadge->Stop();
}
