#pragma once
#include <vector>

#include "backend/records/Answers.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

// An answer of the back end, for the length of the call; null when there is none.
template <class Answer>
using AnswerCallback = Callback<const Answer*>;

// The one client of the back end, and who knows whether there is a network.
//
// Each operation keeps one callback: when it is called again before its answer has come, both
// answers go to the second caller. There is no back end yet, so the answer is the one of a device
// without a network: InvalidResponse, a frame later.
class NetworkController : public Component
{
public:
    Event<bool> OnNetworkConnectionStatusChanged;

    void Init();
    bool IsNetworkConnectionAvailable() const;

    virtual void ClaimDailyGiftRequest(DailyGiftTypes dailyGiftType,
                                       AnswerCallback<ClaimDailyGiftResponseDTO> onComplete);
    virtual void ClaimPowerUpWithRewardedVideoRequest(
        PowerUpTypes powerUpType, const std::vector<PowerUpData>& changePowerUpsAmountsList,
        AnswerCallback<ClaimPowerUpWithRewardedVideoResponseDTO> onComplete);

private:
    void WatchNetworkConnection();
    void OnOnlineStatusChange(bool isConnected);

    template <class Answer>
    void AnswerAsOffline(const AnswerCallback<Answer>& slot);

    bool _currentNetworkConnectionStatus = false;
    bool _isNetworkConnectionStatusCheckInitialized = false;

    AnswerCallback<ClaimDailyGiftResponseDTO> _onClaimDailyGiftComplete;
    AnswerCallback<ClaimPowerUpWithRewardedVideoResponseDTO> _onClaimPowerUpWithRewardedVideoComplete;
};
