#include "economy/PowerUpController.h"

#include <algorithm>

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "backend/sync/ServerSyncController.h"
#include "economy/LimitPeriod.h"
#include "engine/core/Format.h"
#include "engine/data/Preferences.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/analytics/AnalyticsController.h"

void PowerUpController::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _timeController = controllers.TimeController;
    _networkController = controllers.NetworkController;
    _analyticsController = controllers.AnalyticsController;
    _supportLogController = controllers.SupportLogController;

    _userController->OnUserAuthFlowCompleted.Subscribe(this, [this] { OnPowerUpChange.Raise(); });
    controllers.ServerSyncController->OnLevelEndServerSyncSuccess.Subscribe(this, [this] { OnPowerUpChange.Raise(); });
}

PowerUpData PowerUpController::GetAppropriatePowerUpDataFromType(PowerUpTypes powerUpType)
{
    for (const auto& powerUp : _userController->GetPowerUps())
        if (powerUp.PowerUpType == powerUpType)
            return powerUp;

    _logController.Log(KivoLogLevels::Warning, Format("{0} power up is null for user -> {1}", NameOf(powerUpType),
                                                      _userController->GetUserId()));
    const PowerUpData given{powerUpType, GivenPowerUps};
    _userController->AddPowerUpToPowerUps(given);
    return given;
}

const MinigamePowerUpConfig*
PowerUpController::GetAppropriateMinigamePowerUpConfigFromType(MinigameTypes minigameType) const
{
    for (const auto& config : _minigamePowerUpConfigList)
        if (config.MinigameType == minigameType)
            return &config;
    return nullptr;
}

const PowerUpConfig* PowerUpController::GetAppropriatePowerUpConfigFromType(MinigameTypes minigameType,
                                                                            PowerUpTypes powerUpType) const
{
    if (const auto* minigame = GetAppropriateMinigamePowerUpConfigFromType(minigameType))
        for (const auto& config : minigame->PowerUpConfigs)
            if (config.PowerUpType == powerUpType)
                return &config;
    return nullptr;
}

void PowerUpController::PreparePowerUp(MinigameTypes, PowerUpTypes powerUpType)
{
    GetAppropriatePowerUpDataFromType(powerUpType);
    _logController.Log(Format("Power Up Prepared -> {0}", NameOf(powerUpType)));
    OnPowerUpPrepare.Raise(powerUpType);
}

void PowerUpController::UsePowerUp(MinigameTypes minigameType, PowerUpTypes powerUpType)
{
    if (GetAppropriatePowerUpDataFromType(powerUpType).PowerUpAmount <= 0)
        return _logController.Log(KivoLogLevels::Warning, Format("Power Up Not Enough -> {0}", NameOf(powerUpType)));

    _userController->DecreasePowerUpAmount(powerUpType, 1);
    _userController->DecreasePowerUpChangeAmount(powerUpType, 1);
    _userController->IncreasePowerUpUsageAmount(powerUpType, 1);
    _logController.Log(Format("Power Up Used -> {0}", NameOf(powerUpType)));
    _analyticsController->SendPowerUpUseEvent(minigameType, powerUpType);
    OnPowerUpUse.Raise(powerUpType);
}

void PowerUpController::EarnPowerUpFromGold(MinigameTypes minigameType, PowerUpTypes powerUpType)
{
    const int amount = GetAppropriatePowerUpEarnFromGoldAmount(powerUpType);
    Earn(powerUpType, amount);
    _logController.Log(Format("Power Up Earned From Gold -> Type: {0} - Amount: {1}", NameOf(powerUpType), amount));
    _analyticsController->SendPowerUpEarnFromGoldEvent(minigameType, powerUpType);
    OnPowerUpEarn.Raise(powerUpType);
}

void PowerUpController::EarnPowerUpFromRewardedAd(MinigameTypes minigameType, PowerUpTypes powerUpType)
{
    const int amount = GetAppropriatePowerUpEarnFromRewardedAdAmount(powerUpType);
    Earn(powerUpType, amount);
    _logController.Log(
        Format("Power Up Earned From Rewarded Ad -> Type: {0} - Amount: {1}", NameOf(powerUpType), amount));
    _analyticsController->SendPowerUpEarnFromRewardedAdEvent(minigameType, powerUpType);
    OnPowerUpEarn.Raise(powerUpType);
}

void PowerUpController::Earn(PowerUpTypes powerUpType, int amount)
{
    GetAppropriatePowerUpDataFromType(powerUpType);
    _userController->IncreasePowerUpAmount(powerUpType, amount);
    _userController->IncreasePowerUpChangeAmount(powerUpType, amount);
}

int PowerUpController::GetAppropriatePowerUpEarnFromRewardedAdAmount(PowerUpTypes powerUpType)
{
    switch (powerUpType)
    {
    case PowerUpTypes::Type1: return 2;
    case PowerUpTypes::Type2: return 1;
    }
    return 0;
}

int PowerUpController::GetAppropriatePowerUpEarnFromGoldAmount(PowerUpTypes powerUpType)
{
    switch (powerUpType)
    {
    case PowerUpTypes::Type1:
    case PowerUpTypes::Type2: return 3;
    }
    return 0;
}

void PowerUpController::ClaimPowerUpWithRewardedVideo(PowerUpTypes powerUpType,
                                                      ClaimCallback onClaimPowerUpWithRewardedVideo)
{
    _onClaimPowerUpWithRewardedVideo = std::move(onClaimPowerUpWithRewardedVideo);
    _userController->SignInAtOnce();
    const auto changes = _userController->TellPowerUpsChanges();
    const int gift = GetAppropriatePowerUpEarnFromRewardedAdAmount(powerUpType);
    const int day = _userController->AskForPowerUp(powerUpType, gift);
    const auto onAnswer = [this, powerUpType, day, changes](const auto* answer)
    {
        if (answer) // also when the gift was given before: that answer may have been lost
            _userController->AssignPowerUpLimitDataToLocalUserData(answer->powerUpLimitData);
        _userController->OnPowerUpsChangesAnswered(changes, CodeOf(answer));
        _userController->OnPowerUpAnswered(powerUpType, day, CodeOf(answer));
        OnClaimPowerUpWithRewardedVideoRequestFinished(answer);
    };
    _networkController->ClaimPowerUpWithRewardedVideoRequest(powerUpType, changes, Guard(this, onAnswer));
}

void PowerUpController::OnClaimPowerUpWithRewardedVideoRequestFinished(
    const ClaimPowerUpWithRewardedVideoResponseDTO* answer)
{
    const auto code = CodeOf(answer);
    const auto text = CodeText("OnClaimPowerUpWithRewardedVideoRequestFinished", answer);
    _logController.Log(KivoLogLevels::Warning, text);
    if (!answer)
        _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);

    if (code == ReturnCodes::OK)
        TakeGift(answer->powerUpType);
    else if (code != ReturnCodes::PowerUpAlreadyClaimed)
        return SafeInvoke(_onClaimPowerUpWithRewardedVideo, code, nullptr);

    std::erase_if(WatchedAds, [this](PowerUpTypes type) { return !IsClaimPowerUpAvailable(type); });
    _userController->TakeOverServerAmounts({.PowerUps = answer->powerUps,
                                            .CameWithPowerUpClaims = answer->powerUpLimitData.has_value()});
    Preferences::Save();
    OnClaimPowerUp.Raise(answer->powerUpType);
    SafeInvoke(_onClaimPowerUpWithRewardedVideo, code, answer);
}

void PowerUpController::TakeGift(PowerUpTypes powerUpType)
{
    // Changes that were told earlier may still be in doubt; the gift is none of them.
    _userController->IncreasePowerUpAmount(powerUpType, GetAppropriatePowerUpEarnFromRewardedAdAmount(powerUpType));
    _analyticsController->SendClaimPowerUpEvent(powerUpType);
}

bool PowerUpController::IsClaimPowerUpAvailable(PowerUpTypes powerUpType) const
{
    return _userController->GetPowerUpClaimCount(powerUpType) == 0;
}

int PowerUpController::GetRemainingTimestampToClaimPowerUpFinish() const
{
    return LimitPeriod::RemainingSeconds(_userController->GetClaimPowerUpNextResetTimestamp(),
                                         _timeController->GetServerLocalTimestampInSeconds());
}

bool PowerUpController::IsClaimPowerUpTimestampFinished()
{
    return LimitPeriod::IsFinished(GetRemainingTimestampToClaimPowerUpFinish(), true, [this]
    {
        ResetClaimPowerUpVariablesIfNecessary();
        OnClaimPowerUpTimerFinish.Raise();
    });
}

void PowerUpController::ResetClaimPowerUpVariablesIfNecessary()
{
    if (IsClaimPowerUpTimestampAvailable())
        return;
    _userController->ResetPowerUpLimitData();
    _userController->SetClaimPowerUpNextResetTimestamp(_timeController->GetNextDayTimestampInSeconds());
}
