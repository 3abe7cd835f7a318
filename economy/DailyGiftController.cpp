#include "economy/DailyGiftController.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "backend/sync/ServerSyncController.h"
#include "economy/LimitPeriod.h"
#include "engine/data/Preferences.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/analytics/AnalyticsController.h"

void DailyGiftController::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _timeController = controllers.TimeController;
    _networkController = controllers.NetworkController;
    _analyticsController = controllers.AnalyticsController;
    _serverSyncController = controllers.ServerSyncController;
    _supportLogController = controllers.SupportLogController;
}

// Else the store would count what was taken yesterday.
void DailyGiftController::OnAppPause(bool isPaused)
{
    if (!isPaused && _userController->IsUserDataLoaded())
        IsDailyGiftFinished();
}

void DailyGiftController::ClaimDailyGift(DailyGiftTypes dailyGiftType, ClaimCallback onClaimDailyGift)
{
    _onClaimDailyGift = std::move(onClaimDailyGift);
    _serverSyncController->AfterSync(this, [this, dailyGiftType]
    {
        _networkController->ClaimDailyGiftRequest(
            dailyGiftType, Guard(this, [this, dailyGiftType](const auto* answer)
            {
                if (CodeOf(answer) != ReturnCodes::OK && CodeOf(answer) != ReturnCodes::DailyGiftAlreadyClaimed)
                    WatchedAds.insert(dailyGiftType);
                OnClaimDailyGiftRequestFinished(answer);
            }));
    });
}

void DailyGiftController::OnClaimDailyGiftRequestFinished(const ClaimDailyGiftResponseDTO* answer)
{
    if (!answer)
    {
        const auto text = CodeText("OnClaimDailyGiftRequestFinished", answer);
        _logController.Log(KivoLogLevels::Warning, text);
        _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);
        return SafeInvoke(_onClaimDailyGift, ReturnCodes::InternalError, nullptr);
    }

    _logController.Log(KivoLogLevels::Warning, CodeText("OnClaimDailyGift", answer));
    if (answer->returnCode == ReturnCodes::OK)
        _analyticsController->SendClaimDailyGiftEvent(answer->dailyGiftType);
    else if (answer->returnCode != ReturnCodes::DailyGiftAlreadyClaimed)
        return SafeInvoke(_onClaimDailyGift, answer->returnCode, nullptr);

    TakeOverGift(*answer);
    OnClaimDailyGift.Raise(answer->dailyGiftType);
    SafeInvoke(_onClaimDailyGift, answer->returnCode, answer);
}

// Also of one that was given before, since that answer may have been lost. But then the back end may tell no balance,
// and fill in zeros.
void DailyGiftController::TakeOverGift(const ClaimDailyGiftResponseDTO& answer)
{
    _userController->AssignDailyGiftDataToLocalUserData(answer.dailyGiftData);
    if (answer.returnCode == ReturnCodes::OK || answer.collectCoinNextResetTimestamp.value_or(0) > 0)
        _userController->TakeOverServerAmounts(
            {.Crystals = answer.coinAmount,
             .CollectedCrystals = answer.collectedCoinAmount,
             .CollectCrystalNextResetTimestamp = answer.collectCoinNextResetTimestamp});
    Preferences::Save();
}

bool DailyGiftController::IsDailyGiftOfferAvailable(DailyGiftTypes dailyGiftType) const
{
    switch (dailyGiftType)
    {
    case DailyGiftTypes::OneTimeFree: return IsOneTimeFreeDailyGiftAvailable();
    case DailyGiftTypes::ThreeTimeWithAd: return IsThreeTimeWithAdDailyGiftAvailable();
    case DailyGiftTypes::OneTimeWithAd: return IsOneTimeWithAdDailyGiftAvailable();
    }
    return false;
}

bool DailyGiftController::IsOneTimeFreeDailyGiftAvailable() const
{
    return _userController->GetOneTimeFreeDailyGiftUsageCount() == 0;
}

bool DailyGiftController::IsOneTimeWithAdDailyGiftAvailable() const
{
    return _userController->GetOneTimeWithAdDailyGiftUsageCount() == 0;
}

bool DailyGiftController::IsThreeTimeWithAdDailyGiftAvailable() const
{
    const int used = _userController->GetThreeTimeWithAdDailyGiftUsageCount();
    return used >= 0 && used < 3;
}

bool DailyGiftController::IsAnyDailyGiftAvailable() const
{
    return IsOneTimeFreeDailyGiftAvailable() || IsOneTimeWithAdDailyGiftAvailable() ||
           IsThreeTimeWithAdDailyGiftAvailable();
}

int DailyGiftController::GetThreeTimeWithAdDailyGiftRemainingUsageCount() const
{
    return std::max(0, Difference(3, _userController->GetThreeTimeWithAdDailyGiftUsageCount()));
}

int DailyGiftController::GetRemainingTimestampToDailyGiftFinish() const
{
    return LimitPeriod::RemainingSeconds(_userController->GetClaimDailyGiftNextResetTimestamp(),
                                         _timeController->GetServerLocalTimestampInSeconds());
}

bool DailyGiftController::IsDailyGiftFinished()
{
    return LimitPeriod::IsFinished(GetRemainingTimestampToDailyGiftFinish(), true, [this]
    {
        ResetDailyGiftVariablesIfNecessary();
        OnDailyGiftFinish.Raise();
    });
}

void DailyGiftController::ResetDailyGiftVariablesIfNecessary()
{
    if (IsDailyGiftAvailable())
        return;
    _userController->ResetDailyGiftData();
    _userController->SetClaimDailyGiftNextResetTimestamp(_timeController->GetNextDayTimestampInSeconds());
}
