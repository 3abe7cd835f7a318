#include "minigames/frame/leaderboards/WeeklyMinigameLeaderboardController.h"

#include <algorithm>

#include "backend/account/OnlineStage.h"
#include "backend/account/UserController.h"
#include "backend/accountdata/AccountDataController.h"
#include "backend/records/StoredInt.h"
#include "backend/requests/NetworkController.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/time/TimeController.h"
#include "foundation/ui/screens/AnyScreen.h"
#include "foundation/ui/screens/PopupController.h"
#include "minigames/frame/leaderboards/WeeklyPrizePopupArgs.h"

namespace
{
bool IsPlaceForPrizes(const std::string& scene)
{
    return scene == GameConstants::TOKEN_SCENE_NAME_MENU || scene == GameConstants::TOKEN_SCENE_NAME_LOBBY;
}
} // namespace

void WeeklyMinigameLeaderboardController::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _timeController = controllers.TimeController;
    _popupController = controllers.PopupController;
    _networkController = controllers.NetworkController;
    _accountDataController = controllers.AccountDataController;
    // A scene that goes takes the popup with it, unclaimed.
    Scenes::ActiveSceneChanged().Subscribe(this, [this](const std::string&, const std::string& open)
    {
        _isOfferingPrizes = false;
        _arrival.Stop();
        if (IsPlaceForPrizes(open))
            _arrival = StartRoutine(OfferPrizesAfterArrival());
    });
    _networkController->OnRequestsCancelled.Subscribe(this, &WeeklyMinigameLeaderboardController::ForgetPlayer);
}

int WeeklyMinigameLeaderboardController::GetWeeklyMinigameLeaderboardFinishTimestamp() const
{
    const auto& week = _userController->GetWeeklyMinigameLeaderboardData();
    return week ? week->endTimestamp : 0;
}

int WeeklyMinigameLeaderboardController::GetRemainingTimestampToWeeklyMinigameLeaderboardFinish() const
{
    const int end = GetWeeklyMinigameLeaderboardFinishTimestamp();
    return end > 0 ? std::max(0, end - _timeController->GetServerUTCTimestampInSeconds()) : 0;
}

bool WeeklyMinigameLeaderboardController::IsWeeklyMinigameLeaderboardFinished()
{
    const bool isFinished = GetRemainingTimestampToWeeklyMinigameLeaderboardFinish() <= 0;
    const bool isOnline =
        _userController->IsUserAuthFlowCompleted() && _networkController->IsNetworkConnectionAvailable();
    if (!isFinished)
        _isRefreshed = false;
    else if (isOnline && !std::exchange(_isRefreshed, true))
    {
        StartRoutine(RefreshWeek());
        OnFinishWeeklyMinigameLeaderboard.Raise();
    }
    return isFinished;
}

// The server needs a moment to begin the next week.
Routine WeeklyMinigameLeaderboardController::RefreshWeek()
{
    co_await Seconds(5);
    _accountDataController->GetWeeklyMinigameLeaderboardInfo({});
}

// Prizes.

std::vector<WeeklyMinigameLeaderboardRewardDTO>
WeeklyMinigameLeaderboardController::GetClaimableWeeklyMinigameLeaderboardRewards() const
{
    auto prizes = _userController->GetWeeklyMinigameLeaderboardRewards();
    const auto claimed = _userController->GetClaimWeeklyMinigameLeaderboardRewardIdList();
    std::erase_if(prizes, [&](const Prize& prize)
    { return claimed && std::find(claimed->begin(), claimed->end(), prize.rewardId) != claimed->end(); });
    return prizes;
}

int WeeklyMinigameLeaderboardController::GetClaimableWeeklyMinigameLeaderboardRewardsCount() const
{
    return static_cast<int>(GetClaimableWeeklyMinigameLeaderboardRewards().size());
}

int WeeklyMinigameLeaderboardController::GetClaimableWeeklyMinigameLeaderboardRewardsTotalCrystalAmount() const
{
    int sum = 0;
    for (const Prize& prize : GetClaimableWeeklyMinigameLeaderboardRewards())
        sum = Sum(sum, prize.reward.coinAmount);
    return sum;
}

Routine WeeklyMinigameLeaderboardController::OfferPrizesAfterArrival()
{
    // Without a wait for who has signed in: the scene asks in its first frame whether prizes are offered.
    if (!_userController->IsUserAuthFlowCompleted())
        co_await While([this] { return !_userController->IsUserAuthFlowCompleted(); });
    if (ShouldShowWeeklyMinigameLeaderboardRewardPopupAutomatic())
        ShowWeeklyMinigameLeaderboardRewardPopupAutomatic();
}

bool WeeklyMinigameLeaderboardController::ShouldShowWeeklyMinigameLeaderboardRewardPopupAutomatic() const
{
    return IsPlaceForPrizes(Scenes::ActiveName()) && _userController->GetIsGamesTutorialCompleted() &&
           !IsAnyScreenShown() && GetClaimableWeeklyMinigameLeaderboardRewardsCount() > 0;
}

void WeeklyMinigameLeaderboardController::ShowWeeklyMinigameLeaderboardRewardPopupAutomatic()
{
    const Prize prize = GetClaimableWeeklyMinigameLeaderboardRewards().front();
    if (!AreWinnersKnown(prize))
    {
        DeleteWeeklyMinigameWinningLeaderboardIfExist(prize.minigameType);
        _fetchingWinners.Stop();
        _fetchingWinners = StartRoutine(FetchWinners(prize));
    }
    ShowWeeklyMinigameLeaderboardRewardPopup(prize);
}

void WeeklyMinigameLeaderboardController::ShowWeeklyMinigameLeaderboardRewardPopup(const Prize& prize)
{
    _isPrizeClaimed = false;
    WeeklyMinigameTournamentRewardPopupArgs args;
    args.Reward = prize;
    args.OnPopupOpen = Guard(this, [this] { OnWeeklyMinigameLeaderboardRewardPopupOpenCallback(); });
    args.OnClaimReward =
        Guard(this, [this](const Prize& claimed) { OnWeeklyMinigameLeaderboardRewardClaimCallback(claimed); });
    args.OnPopupClose = Guard(this, [this] { OnWeeklyMinigameLeaderboardRewardPopupCloseCallback(); });
    _popupController->ShowWeeklyMinigameTournamentRewardPopup(std::move(args));
}

// The back end hears of it with the next level end. Until then only the disk knows.
void WeeklyMinigameLeaderboardController::OnWeeklyMinigameLeaderboardRewardClaimCallback(const Prize& prize)
{
    _isPrizeClaimed = true;
    _userController->RemoveRewardFromWeeklyMinigameLeaderboardRewards(prize);
    _userController->AddClaimWeeklyMinigameLeaderboardRewardId(prize.rewardId);
    Preferences::Save();
}

void WeeklyMinigameLeaderboardController::OnWeeklyMinigameLeaderboardRewardPopupCloseCallback()
{
    // A popup that couldn't be built closes unclaimed; the same prize would come again without end.
    if (_isPrizeClaimed && ShouldShowWeeklyMinigameLeaderboardRewardPopupAutomatic())
        return ShowWeeklyMinigameLeaderboardRewardPopupAutomatic();
    // The last popup has left the backdrop for a prize that can't be offered now.
    if (!_popupController->IsPopupActive())
        _popupController->SetDarkStatus(false);
    _isOfferingPrizes = false;
    OnAllRewardsClaimed.Raise();
}

// Winners.

bool WeeklyMinigameLeaderboardController::AreWinnersKnown(const Prize& prize) const
{
    const auto* const winners = GetWeeklyMinigameWinningLeaderboardIfExist(prize.minigameType);
    return winners && winners->leaderboardBaseId == prize.leaderboardBaseId;
}

Routine WeeklyMinigameLeaderboardController::FetchWinners(Prize prize)
{
    co_await UntilReached(OnlineStage::SignedIn);
    GetWeeklyMinigameWinningLeaderboard(prize.leaderboardBaseId, prize.minigameType, {});
}

void WeeklyMinigameLeaderboardController::GetWeeklyMinigameWinningLeaderboard(
    const std::string& leaderboardBaseId, MinigameTypes minigameType,
    ResultCallback<GetWeeklyMinigameWinningLeaderboardResponseDTO> onGetWeeklyMinigameWinningLeaderboard)
{
    _onGetWeeklyMinigameWinningLeaderboard = std::move(onGetWeeklyMinigameWinningLeaderboard);
    _networkController->GetWeeklyMinigameWinningLeaderboardRequest(
        leaderboardBaseId, minigameType,
        Guard(this, [this](const auto* answer) { OnGetWeeklyMinigameWinningLeaderboardRequestFinished(answer); }));
}

void WeeklyMinigameLeaderboardController::OnGetWeeklyMinigameWinningLeaderboardRequestFinished(
    const GetWeeklyMinigameWinningLeaderboardResponseDTO* answer)
{
    _logController.Log(KivoLogLevels::Warning, CodeText("OnGetWeeklyMinigameWinningLeaderboardRequestFinished", answer));
    if (CodeOf(answer) == ReturnCodes::OK)
    {
        const auto& board = answer->weeklyMinigameLeaderboard;
        if (board && !board->weeklyMinigameLeaderboardDataArr.empty())
        {
            _winners[board->minigameType] = *board;
            OnGetWeeklyMinigameWinningLeaderboard.Raise(*board);
        }
        OnGetMinigameLeaderboards.Raise();
    }
    TellResult(_onGetWeeklyMinigameWinningLeaderboard, answer);
}

const WeeklyMinigameLeaderboardDTO*
WeeklyMinigameLeaderboardController::GetWeeklyMinigameWinningLeaderboardIfExist(MinigameTypes minigameType) const
{
    const auto found = _winners.find(minigameType);
    return found == _winners.end() ? nullptr : &found->second;
}

// Who waits for winners won't hear of them, and the player's prizes have gone.
void WeeklyMinigameLeaderboardController::ForgetPlayer()
{
    _fetchingWinners.Stop();
    _onGetWeeklyMinigameWinningLeaderboard = {};
    _winners.clear();
}
