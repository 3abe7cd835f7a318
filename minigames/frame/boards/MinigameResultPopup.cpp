#include "minigames/frame/boards/MinigameResultPopup.h"

#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "engine/scene/Scenes.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/time/TimeController.h"
#include "minigames/frame/leaderboards/LeaderboardController.h"
#include "minigames/frame/leaderboards/WeeklyMinigameLeaderboardController.h"
#include "minigames/frame/result/MinigameResultPopupArgs.h"
#include "services/analytics/AnalyticsController.h"

void MinigameResultPopup::OnCreate()
{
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
    _isWeeklyHighscorePassed = result.IsWeeklyHighscorePassed;
    _isAllTimeHighscorePassed = result.IsAllTimeHighscorePassed;
    if (const auto* seenBefore = _leaderboardController->GetPreviousWeeklyMinigameLeaderboardIfExist(_minigameType))
        _previousWeeklyRows = RowsOf(*seenBefore, *_userController);

    // A new player knows no menu yet.
    if (_userController->GetSessionCount() == 1 && _userController->GetMinigameTotalPlayCount() <= 1)
    {
        _homeButton->Object().SetActive(false);
        UiRect& next = *_nextButton->Object().Rectangle();
        next.SetAnchoredPosition({0, next.AnchoredPosition().y});
    }
    _weeklyTab.list->ShowPreloader();
    _allTimeTab.list->ShowPreloader();
    _allTimePodium->ShowPreloader();
    if (!_leaderboardController->IsGetLeaderboardRequestInProgress())
        OnGetMinigameLeaderboards();

    ControllerManager::Instance->AudioController->PlaySoundOneShot("result_open");
    const auto week = _weeklyMinigameLeaderboardController;
    _weeklyTournamentCountdown->StartCountdown(
        [week] { return week->GetRemainingTimestampToWeeklyMinigameLeaderboardFinish(); },
        [week] { return week->IsWeeklyMinigameLeaderboardFinished(); }, [] {});
    ShowTab(true);
}

void MinigameResultPopup::ShowTab(bool isWeekly)
{
    _isWeeklyTabActive = isWeekly;
    for (const Tab* tab : {&_weeklyTab, &_allTimeTab})
    {
        const bool isSelected = (tab == &_weeklyTab) == isWeekly;
        tab->panel->SetActive(isSelected);
        tab->button->Face->SetSprite(isSelected ? "kit/tab_selected" : "kit/tab");
        tab->button->Face->Object().Rectangle()->SetAnchoredPosition({0, isSelected ? 0.0f : -18.0f});
        Text& label = *tab->button->Label;
        label.Size = isSelected ? 72 : 64;
        label.OutlineWidth = isSelected ? 0.18f : 0;
        label.SetColor(isSelected ? Color::White() : Color::FromHex(0xC9C7EA));
    }
}

void MinigameResultPopup::OnGetMinigameLeaderboards()
{
    if (_isLeaving || _newBestScoreSequence.IsRunning())
        return;
    DeleteBoardsOfEndedWeek();
    ShowAllTimeBoard();
    ShowWeeklyBoard();
}

void MinigameResultPopup::DeleteBoardsOfEndedWeek()
{
    const int now = ControllerManager::Instance->TimeController->GetServerUTCTimestampInSeconds();
    if (now <= _weeklyMinigameLeaderboardController->GetWeeklyMinigameLeaderboardFinishTimestamp())
        return;
    _leaderboardController->DeletePreviousWeeklyMinigameLeaderboardIfExist(_minigameType);
    _leaderboardController->DeleteWeeklyMinigameLeaderboardIfExist(_minigameType);
}

// The first three stand on the podium, the others below it.
void MinigameResultPopup::ShowAllTimeBoard()
{
    const auto* board = _leaderboardController->GetAllTimeMinigameLeaderboardIfExist(_minigameType);
    if (!board)
        return;
    BoardRows rows = RowsOf(*board, *_userController);
    if (!MyRowOn(rows))
        _leaderboardController->DeleteAllTimeMinigameLeaderboardIfExist(_minigameType); // shown once, then fetched anew
    _allTimePodium->ShowRows(rows);
    rows.erase(rows.begin(), rows.begin() + std::min<size_t>(rows.size(), _allTimePodium->_places.size()));
    _allTimeTab.list->ShowRows(rows);
    _allTimeTab.list->SetBestBadgeStatus(_isAllTimeHighscorePassed);
}

void MinigameResultPopup::ShowWeeklyBoard()
{
    const auto* board = _leaderboardController->GetWeeklyMinigameLeaderboardIfExist(_minigameType);
    if (!board)
        return;
    const BoardRows rows = RowsOf(*board, *_userController);
    const auto climb = ClimbBetween(std::exchange(_previousWeeklyRows, rows), rows);
    _leaderboardController->AddToPreviousWeeklyMinigameLeaderboardDict(*board);
    if (!MyRowOn(rows))
        _leaderboardController->DeleteWeeklyMinigameLeaderboardIfExist(_minigameType);
    if (climb)
    {
        SetButtonsInteractableStatus(false);
        return _weeklyTab.list->Climb(rows, *climb, [this] { Celebrate(); });
    }
    _weeklyTab.list->ShowRows(rows);
    if (MyRowOn(rows))
        Celebrate();
}

void MinigameResultPopup::Celebrate()
{
    if (_isWeeklyHighscorePassed && _isWeeklyTabActive)
        return StartNewBestScoreSequence();
    _weeklyTab.list->SetBestBadgeStatus(_isWeeklyHighscorePassed);
    SetButtonsInteractableStatus(true);
}

// The badge appears large in the middle and flies onto the player's row: 1.6 s.
void MinigameResultPopup::StartNewBestScoreSequence()
{
    SetButtonsInteractableStatus(false);
    _weeklyTab.list->SetBestBadgeStatus(false);
    SceneObject& badge = _newBestScoreBadgeImage->Object();
    badge.SetActive(true);
    badge.SetLocalScale(0);
    badge.Rectangle()->SetAnchoredPosition({});

    const Vector3 from = badge.Position();
    const Vector3 to = _weeklyTab.list->BestBadgePosition();
    const auto corners = Object().Rectangle()->WorldCorners();
    const float sag = 400 * (corners[1].y - corners[0].y) / Object().Rectangle()->Size().y;
    const Vector3 between{(from.x + to.x) / 2, (from.y + to.y) / 2 - sag, 0};
    const float smallScale = 92 / badge.Rectangle()->Size().x;

    _newBestScoreSequence.Start(Sequence()
        .AppendCallback([] { ControllerManager::Instance->AudioController->PlaySoundOneShot("result_badge"); })
        .Append(ScaleTo(badge, 1, 0.35f).SetEase(Ease::OutQuad))
        .AppendInterval(0.8f)
        .Append(ScaleTo(badge, smallScale, 0.45f).SetEase(Ease::InSine))
        .Join(MoveAlong(badge, {from, between, to}, 0.45f).SetEase(Ease::InSine))
        .OnComplete([this]
    {
        _newBestScoreBadgeImage->Object().SetActive(false);
        _weeklyTab.list->SetBestBadgeStatus(true);
        SetButtonsInteractableStatus(true);
    }));
}

void MinigameResultPopup::SetButtonsInteractableStatus(bool status)
{
    for (const auto& button : {_weeklyTab.button, _allTimeTab.button, _homeButton, _nextButton})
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
    _newBestScoreSequence.Stop();
    _newBestScoreBadgeImage->Object().SetActive(false);
}
