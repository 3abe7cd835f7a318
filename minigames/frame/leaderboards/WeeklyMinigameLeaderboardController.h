#pragma once
#include <map>

#include "backend/messages/LeaderboardMessages.h"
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

    Event<> OnGetMinigameLeaderboards; // an answer about winners has come
    Event<> OnAllRewardsClaimed;       // no more prizes are offered now

    int GetWeeklyMinigameLeaderboardFinishTimestamp() const; // server UTC; 0: no week is known
    int GetRemainingTimestampToWeeklyMinigameLeaderboardFinish() const; // seconds
    bool IsWeeklyMinigameLeaderboardFinished(); // asks for the next week once when it is

    std::vector<Prize> GetClaimableWeeklyMinigameLeaderboardRewards() const;
    int GetClaimableWeeklyMinigameLeaderboardRewardsTotalCrystalAmount() const;
    bool IsShowWeeklyMinigameLeaderboardRewardPopupAutomaticInProgress() const { return _isOfferingPrizes; }

    // Of the week that a prize belongs to; null while they aren't known.
    const WeeklyMinigameLeaderboardDTO* WinnersFor(const Prize& prize) const;

protected:
    void OnStart() override;

private:
    Routine RefreshWeek();
    Routine OfferPrizesAfterArrival();
    bool ShouldShowWeeklyMinigameLeaderboardRewardPopupAutomatic() const;
    void OfferNextPrize();
    void Claim(const Prize& prize);
    void OnPrizePopupClosed();
    Routine FetchWinners(Prize prize);
    void OnWinners(const GetWeeklyMinigameWinningLeaderboardResponseDTO* answer);

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
    Ref<PopupController> _popupController;
    Ref<NetworkController> _networkController;
    Ref<AccountDataController> _accountDataController;
    KivoLogController _logController{KivoLogLevels::Log, "WeeklyMinigameLeaderboardController"};

    bool _isRefreshed = false; // since the week ended
    bool _isOfferingPrizes = false;
    RoutineHandle _arrival;
    RoutineHandle _fetchingWinners;
    std::map<MinigameTypes, WeeklyMinigameLeaderboardDTO> _winners;
};
