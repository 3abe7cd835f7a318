#pragma once
#include <set>

#include "backend/messages/AccountMessages.h"
#include "backend/requests/Result.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"

class AnalyticsController;
class NetworkController;
class ServerSyncController;
class SupportLogController;
class TimeController;
class UserController;

// The store's three daily gifts of crystals: a free one, one for an ad, and one that can be taken three
// times, each time for an ad. The back end gives them; the day ends at the player's midnight.
class DailyGiftController : public Component
{
public:
    // How the claim went, and the answer if it says something about the gift, else null.
    using ClaimCallback = ResultCallback<ClaimDailyGiftResponseDTO>;

    Event<> OnDailyGiftFinish;
    Event<DailyGiftTypes> OnClaimDailyGift; // now, or already before

    std::set<DailyGiftTypes> WatchedAds; // that have brought nothing: the next try needs no other

    // Whether the gift can be had is for the caller to check first.
    void ClaimDailyGift(DailyGiftTypes dailyGiftType, ClaimCallback onClaimDailyGift);

    bool IsDailyGiftOfferAvailable(DailyGiftTypes dailyGiftType) const;
    bool IsOneTimeFreeDailyGiftAvailable() const;
    bool IsOneTimeWithAdDailyGiftAvailable() const;
    bool IsThreeTimeWithAdDailyGiftAvailable() const;
    bool IsAnyDailyGiftAvailable() const;
    int GetThreeTimeWithAdDailyGiftRemainingUsageCount() const;

    int GetRemainingTimestampToDailyGiftFinish() const;
    bool IsDailyGiftAvailable() const { return GetRemainingTimestampToDailyGiftFinish() > 0; } // the day runs
    bool IsDailyGiftFinished();
    void ResetDailyGiftVariablesIfNecessary();

protected:
    void OnStart() override;
    void OnAppPause(bool isPaused) override;

private:
    void OnClaimDailyGiftRequestFinished(const ClaimDailyGiftResponseDTO* answer);
    void TakeOverGift(const ClaimDailyGiftResponseDTO& answer);

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
    Ref<NetworkController> _networkController;
    Ref<AnalyticsController> _analyticsController;
    Ref<ServerSyncController> _serverSyncController;
    Ref<SupportLogController> _supportLogController;
    KivoLogController _logController{KivoLogLevels::Log, "DailyGiftController"};
    ClaimCallback _onClaimDailyGift;
};
