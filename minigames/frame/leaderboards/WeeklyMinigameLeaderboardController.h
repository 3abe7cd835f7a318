#pragma once
#include <map>

#include "backend/messages/LeaderboardMessages.h"
#include "backend/requests/Result.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"

class AccountDataController;
class NetworkController;
class PopupController;
class TimeController;
class UserController;

// The week of the leaderboards: how long it still runs, who won the last one, and the prizes that the player is
// owed. They are offered one after the other as soon as the player is in the menu or the lobby.
class WeeklyMinigameLeaderboardController : public Component
{
public:
    using Prize = WeeklyMinigameLeaderboardRewardDTO;

    Event<const WeeklyMinigameLeaderboardDTO&> OnGetWeeklyMinigameWinningLeaderboard;
    Event<> OnGetMinigameLeaderboards; // an answer about winners has come, perhaps without them
    Event<> OnFinishWeeklyMinigameLeaderboard;
    Event<> OnAllRewardsClaimed; // no more prizes are offered now

    int GetWeeklyMinigameLeaderboardFinishTimestamp() const; // server UTC; 0: no week is known
    int GetRemainingTimestampToWeeklyMinigameLeaderboardFinish() const; // seconds
    bool IsWeeklyMinigameLeaderboardFinished(); // asks for the next week once when it is

    std::vector<Prize> GetClaimableWeeklyMinigameLeaderboardRewards() const;
    int GetClaimableWeeklyMinigameLeaderboardRewardsCount() const;
    int GetClaimableWeeklyMinigameLeaderboardRewardsTotalCrystalAmount() const;
    bool IsShowWeeklyMinigameLeaderboardRewardPopupAutomaticInProgress() const { return _isOfferingPrizes; }

    // Who won a game's week. One caller waits: a second call takes the place of the first.
    void GetWeeklyMinigameWinningLeaderboard(
        const std::string& leaderboardBaseId, MinigameTypes minigameType,
        ResultCallback<GetWeeklyMinigameWinningLeaderboardResponseDTO> onGetWeeklyMinigameWinningLeaderboard);
    // Those of the last answer; null when there are none.
    const WeeklyMinigameLeaderboardDTO* GetWeeklyMinigameWinningLeaderboardIfExist(MinigameTypes minigameType) const;
    void DeleteWeeklyMinigameWinningLeaderboardIfExist(MinigameTypes minigameType) { _winners.erase(minigameType); }

protected:
    void OnStart() override;

private:
    Routine RefreshWeek();
    Routine OfferPrizesAfterArrival();
    bool ShouldShowWeeklyMinigameLeaderboardRewardPopupAutomatic() const;
    void ShowWeeklyMinigameLeaderboardRewardPopupAutomatic();
    void ShowWeeklyMinigameLeaderboardRewardPopup(const Prize& prize);
    void OnWeeklyMinigameLeaderboardRewardPopupOpenCallback() { _isOfferingPrizes = true; }
    void OnWeeklyMinigameLeaderboardRewardClaimCallback(const Prize& prize);
    void OnWeeklyMinigameLeaderboardRewardPopupCloseCallback();
    bool AreWinnersKnown(const Prize& prize) const;
    Routine FetchWinners(Prize prize);
    void OnGetWeeklyMinigameWinningLeaderboardRequestFinished(
        const GetWeeklyMinigameWinningLeaderboardResponseDTO* answer);
    void ForgetPlayer();

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
    Ref<PopupController> _popupController;
    Ref<NetworkController> _networkController;
    Ref<AccountDataController> _accountDataController;
    KivoLogController _logController{KivoLogLevels::Log, "WeeklyMinigameLeaderboardController"};

    bool _isRefreshed = false; // since the week ended
    bool _isOfferingPrizes = false;
    bool _isPrizeClaimed = false; // the last one that was offered
    RoutineHandle _arrival;
    RoutineHandle _fetchingWinners;
    std::map<MinigameTypes, WeeklyMinigameLeaderboardDTO> _winners;
    ResultCallback<GetWeeklyMinigameWinningLeaderboardResponseDTO> _onGetWeeklyMinigameWinningLeaderboard;
};
