#include "backend/requests/NetworkController.h"

#include "backend/requests/ConnectivityProbe.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
constexpr float SecondsBetweenProbes = 1;
}

void NetworkController::Init()
{
    if (_isNetworkConnectionStatusCheckInitialized)
        return;
    _isNetworkConnectionStatusCheckInitialized = true;
    _currentNetworkConnectionStatus = IsNetworkConnectionAvailable();
    WatchNetworkConnection();
}

bool NetworkController::IsNetworkConnectionAvailable() const
{
    return ConnectivityProbe::HasInternet();
}

void NetworkController::WatchNetworkConnection()
{
    AfterReal(SecondsBetweenProbes, [this]
    {
        WatchNetworkConnection();
        OnOnlineStatusChange(ConnectivityProbe::HasInternet());
    });
}

void NetworkController::OnOnlineStatusChange(bool isConnected)
{
    if (_currentNetworkConnectionStatus == isConnected)
        return;
    _currentNetworkConnectionStatus = isConnected;
    OnNetworkConnectionStatusChanged.Raise(isConnected);
}

void NetworkController::ClaimDailyGiftRequest(DailyGiftTypes, AnswerCallback<ClaimDailyGiftResponseDTO> onComplete)
{
    _onClaimDailyGiftComplete = std::move(onComplete);
    AnswerAsOffline(_onClaimDailyGiftComplete);
}

void NetworkController::ClaimPowerUpWithRewardedVideoRequest(
    PowerUpTypes, const std::vector<PowerUpData>&, AnswerCallback<ClaimPowerUpWithRewardedVideoResponseDTO> onComplete)
{
    _onClaimPowerUpWithRewardedVideoComplete = std::move(onComplete);
    AnswerAsOffline(_onClaimPowerUpWithRewardedVideoComplete);
}

template <class Answer>
void NetworkController::AnswerAsOffline(const AnswerCallback<Answer>& slot)
{
    AfterFrame([&slot]
    {
        Answer answer;
        answer.returnCode = ReturnCodes::InvalidResponse;
        SafeInvoke(slot, &answer);
    });
}
