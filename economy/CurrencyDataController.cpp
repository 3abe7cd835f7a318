#include "economy/CurrencyDataController.h"

#include <algorithm>

#include "backend/account/UserController.h"
#include "backend/session/SessionDataController.h"
#include "backend/sync/ServerSyncController.h"
#include "economy/DailyLimitController.h"
#include "engine/core/Format.h"
#include "engine/data/Preferences.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/analytics/AnalyticsController.h"

void CurrencyDataController::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _analyticsController = controllers.AnalyticsController;
    _dailyLimitController = controllers.DailyLimitController;
    _serverSyncController = controllers.ServerSyncController;
    _sessionDataController = controllers.SessionDataController;
    _supportLogController = controllers.SupportLogController;
}

bool CurrencyDataController::BuyInMinigame(MinigameTypes minigameType, int goldPrice, const Callback<>& give)
{
    if (!ConsumeGoldInMinigame(minigameType, goldPrice))
        return false;
    _serverSyncController->AddGoldTransactionServerSyncItem(CoinTransactionTypes::Consume, goldPrice);
    SafeInvoke(give);
    Preferences::Save();
    return true;
}

void CurrencyDataController::EarnExtraCrystalFromMinigame(MinigameTypes minigameType, int crystalAmount)
{
    if (crystalAmount <= 0)
        return;
    EarnCrystalFromMinigame(minigameType, crystalAmount);
    _serverSyncController->AddCrystalTransactionServerSyncItem(CoinTransactionTypes::Earn, crystalAmount);
    Preferences::Save();
}

void CurrencyDataController::EarnCrystalFromMinigame(MinigameTypes minigameType, int crystalAmount)
{
    if (crystalAmount <= 0)
        return;
    _dailyLimitController->IsDailyLimitFinished(); // the half day may have ended since the last crystal was won
    const int earned = ArrangeEarnedCrystalAmountPerDailyLimit(crystalAmount);
    Log(Format("Earn Crystal From Minigame -> Minigame Type: {0} - User Crystal Amount: {1} - Earn Crystal Amount: {2}",
               NameOf(minigameType), _userController->GetCrystal(), earned));

    _userController->EarnCrystal(earned);
    _userController->IncreaseCollectedCrystalAmount(earned);
    CountMinigameCrystals(minigameType, std::max(earned, 0));

    if (_dailyLimitController->IsDailyLimitPassed())
        _analyticsController->SendDailyLimitReachedEvent(minigameType);
}

int CurrencyDataController::ArrangeEarnedCrystalAmountPerDailyLimit(int crystalAmount) const
{
    return std::min(crystalAmount,
                    Difference(_dailyLimitController->GetDailyLimit(), _userController->GetCollectedCrystalAmount()));
}

void CurrencyDataController::CountMinigameCrystals(MinigameTypes minigameType, int crystalAmount)
{
    const int sinceLastShown = _sessionDataController->TakeLastMinigameCrystalCollectAmount();
    _sessionDataController->SetLastMinigameCrystalCollectAmount(Sum(sinceLastShown, crystalAmount));

    _userController->IncreaseMinigameTotalCrystalCollectCount(crystalAmount);
    _analyticsController->SendMinigameTotalCrystalCollectCountEvent();

    if (minigameType == MinigameTypes::Zivivar)
    {
        _userController->IncreaseMinigameZazuzozCrystalCollectCount(crystalAmount);
        _analyticsController->SendMinigameZazuzozCrystalCollectCountEvent();
    }
    if (minigameType == MinigameTypes::Redezo)
    {
        _userController->IncreaseMinigameRedezoCrystalCollectCount(crystalAmount);
        _analyticsController->SendMinigameRedezoCrystalCollectCountEvent();
    }
}

void CurrencyDataController::EarnCrystalFromInAppPurchase(int crystalAmount)
{
    if (crystalAmount <= 0)
        return;
    Log(Format("Earn Crystal From In App Purchase -> User Crystal Amount: {0} - Earn Crystal Amount: {1}",
               _userController->GetCrystal(), crystalAmount));
    _userController->EarnCrystal(crystalAmount);
}

void CurrencyDataController::EarnGoldFromMinigame(MinigameTypes minigameType, int goldAmount)
{
    if (goldAmount <= 0)
        return;
    Log(Format("Earn Gold From Minigame -> Minigame Type: {0} - User Gold Amount: {1} - Earn Gold Amount: {2}",
               NameOf(minigameType), _userController->GetGold(), goldAmount));
    _userController->EarnGold(goldAmount);
}

void CurrencyDataController::EarnGoldFromInAppPurchase(int goldAmount)
{
    if (goldAmount <= 0)
        return;
    Log(Format("Earn Gold From In App Purchase -> User Gold Amount: {0} - Earn Gold Amount: {1}",
               _userController->GetGold(), goldAmount));
    _userController->EarnGold(goldAmount);
}

// A refused payment is logged too.

bool CurrencyDataController::ConsumeCrystalInMinigame(MinigameTypes minigameType, int crystalAmount)
{
    if (crystalAmount <= 0)
        return false;
    Log(Format(
        "Consume Crystal In Minigame -> Minigame Type: {0} - User Crystal Amount: {1} - Earn Crystal Amount: {2}",
        NameOf(minigameType), _userController->GetCrystal(), crystalAmount));
    return ConsumeCrystal(crystalAmount);
}

bool CurrencyDataController::ConsumeCrystalInCommon(int crystalAmount)
{
    if (crystalAmount <= 0)
        return false;
    Log(Format("Consume Crystal In Common -> User Crystal Amount: {0} - Earn Crystal Amount: {1}",
               _userController->GetCrystal(), crystalAmount));
    return ConsumeCrystal(crystalAmount);
}

bool CurrencyDataController::ConsumeGoldInMinigame(MinigameTypes minigameType, int goldAmount)
{
    if (goldAmount <= 0)
        return false;
    Log(Format("Consume Gold In Minigame -> Minigame Type: {0} - User Gold Amount: {1} - Earn Gold Amount: {2}",
               NameOf(minigameType), _userController->GetGold(), goldAmount));
    return ConsumeGold(goldAmount);
}

bool CurrencyDataController::ConsumeGoldInCommon(int goldAmount)
{
    if (goldAmount <= 0)
        return false;
    Log(Format("Consume Gold In Minigame -> User Gold Amount: {0} - Earn Gold Amount: {1}", _userController->GetGold(),
               goldAmount));
    return ConsumeGold(goldAmount);
}

bool CurrencyDataController::ConsumeCrystal(int crystalAmount)
{
    if (_userController->GetCrystal() < crystalAmount)
        return false;
    _userController->ConsumeCrystal(crystalAmount);
    return true;
}

bool CurrencyDataController::ConsumeGold(int goldAmount)
{
    if (_userController->GetGold() < goldAmount)
        return false;
    _userController->ConsumeGold(goldAmount);
    return true;
}

void CurrencyDataController::Log(std::string_view text) const
{
    _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);
}
