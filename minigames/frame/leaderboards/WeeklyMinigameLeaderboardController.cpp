#include "minigames/frame/leaderboards/WeeklyMinigameLeaderboardController.h"

#include <algorithm>

#include "backend/account/OnlineStage.h"
#include "backend/account/UserController.h"
#include "backend/accountdata/AccountDataController.h"
#include "backend/requests/NetworkController.h"
#include "backend/requests/Result.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/time/TimeController.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "foundation/ui/screens/WarningController.h"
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
    _networkController->OnRequestsCancelled.Subscribe(this, [this] { _winners.clear(); });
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
        StartRoutine(RefreshWeek());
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

int WeeklyMinigameLeaderboardController::GetClaimableWeeklyMinigameLeaderboardRewardsTotalCrystalAmount() const
{
    int sum = 0;
    for (const Prize& prize : GetClaimableWeeklyMinigameLeaderboardRewards())
        sum += prize.reward.coinAmount;
    return sum;
}

Routine WeeklyMinigameLeaderboardController::OfferPrizesAfterArrival()
{
    // Without a wait for who has signed in: the scene asks in its first frame whether prizes are offered.
    if (!_userController->IsUserAuthFlowCompleted())
        co_await While([this] { return !_userController->IsUserAuthFlowCompleted(); });
    if (ShouldShowWeeklyMinigameLeaderboardRewardPopupAutomatic())
        OfferNextPrize();
}

bool WeeklyMinigameLeaderboardController::ShouldShowWeeklyMinigameLeaderboardRewardPopupAutomatic() const
{
    const auto& controllers = *ControllerManager::Instance;
    return IsPlaceForPrizes(Scenes::ActiveName()) && _userController->GetIsGamesTutorialCompleted() &&
           !_popupController->IsPopupActive() && !controllers.PageController->IsPageActive() &&
           !controllers.WarningController->IsWarningActive() && !GetClaimableWeeklyMinigameLeaderboardRewards().empty();
}

void WeeklyMinigameLeaderboardController::OfferNextPrize()
{
    const Prize prize = GetClaimableWeeklyMinigameLeaderboardRewards().front();
    _isOfferingPrizes = true;
    if (!WinnersFor(prize))
    {
        _fetchingWinners.Stop();
        _fetchingWinners = StartRoutine(FetchWinners(prize));
    }
    WeeklyMinigameTournamentRewardPopupArgs args;
    args.Reward = prize;
    args.OnClaimReward = Guard(this, [this, prize] { Claim(prize); });
    args.OnPopupClose = Guard(this, [this] { OnPrizePopupClosed(); });
    _popupController->ShowWeeklyMinigameTournamentRewardPopup(std::move(args));
}

// The back end pays with the next level end.
void WeeklyMinigameLeaderboardController::Claim(const Prize& prize)
{
    _userController->RemoveRewardFromWeeklyMinigameLeaderboardRewards(prize);
    _userController->AddClaimWeeklyMinigameLeaderboardRewardId(prize.rewardId);
}

void WeeklyMinigameLeaderboardController::OnPrizePopupClosed()
{
    if (ShouldShowWeeklyMinigameLeaderboardRewardPopupAutomatic())
        return OfferNextPrize();
    // The last popup has left the backdrop for a prize that can't be offered now.
    if (!_popupController->IsPopupActive())
        _popupController->SetDarkStatus(false);
    _isOfferingPrizes = false;
    OnAllRewardsClaimed.Raise();
}

// Winners.

const WeeklyMinigameLeaderboardDTO* WeeklyMinigameLeaderboardController::WinnersFor(const Prize& prize) const
{
    const auto found = _winners.find(prize.minigameType);
    const bool isKnown = found != _winners.end() && found->second.leaderboardBaseId == prize.leaderboardBaseId;
    return isKnown ? &found->second : nullptr;
}

Routine WeeklyMinigameLeaderboardController::FetchWinners(Prize prize)
{
    co_await UntilReached(OnlineStage::SignedIn);
    _networkController->GetWeeklyMinigameWinningLeaderboardRequest(
        prize.leaderboardBaseId, prize.minigameType, Guard(this, [this](const auto* answer) { OnWinners(answer); }));
}

void WeeklyMinigameLeaderboardController::OnWinners(const GetWeeklyMinigameWinningLeaderboardResponseDTO* answer)
{
    _logController.Log(KivoLogLevels::Warning, CodeText("OnGetWeeklyMinigameWinningLeaderboardRequestFinished", answer));
    if (CodeOf(answer) != ReturnCodes::OK)
        return;
    if (const auto& board = answer->weeklyMinigameLeaderboard; board && !board->weeklyMinigameLeaderboardDataArr.empty())
        _winners[board->minigameType] = *board;
    OnGetMinigameLeaderboards.Raise();
}
