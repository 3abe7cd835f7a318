#pragma once
#include <string_view>

#include "engine/scene/Component.h"
#include "foundation/types/MinigameTypes.h"

class AnalyticsController;
class DailyLimitController;
class ServerSyncController;
class SessionDataController;
class SupportLogController;
class UserController;

// Where the game gives and takes crystals and gold. Amounts of 0 or less are ignored.
class CurrencyDataController : public Component
{
public:
    // These two tell the back end, too. Before it hears of them they are on the disk, so that a killed game
    // forgets nothing.
    bool BuyInMinigame(MinigameTypes minigameType, int goldPrice, const Callback<>& give); // false: too little gold
    void EarnExtraCrystalFromMinigame(MinigameTypes minigameType, int crystalAmount); // after the end of a game

    // For all others that is the caller's next step, with ServerSyncController.

    // Cut to what the daily cap leaves.
    void EarnCrystalFromMinigame(MinigameTypes minigameType, int crystalAmount);
    void EarnCrystalFromInAppPurchase(int crystalAmount);
    void EarnGoldFromMinigame(MinigameTypes minigameType, int goldAmount);
    void EarnGoldFromInAppPurchase(int goldAmount);

    // Each answers whether the player could pay.
    bool ConsumeCrystalInMinigame(MinigameTypes minigameType, int crystalAmount);
    bool ConsumeCrystalInCommon(int crystalAmount);
    bool ConsumeGoldInMinigame(MinigameTypes minigameType, int goldAmount);
    bool ConsumeGoldInCommon(int goldAmount);

    // Below 0 when more was collected than a cap that has become smaller.
    int ArrangeEarnedCrystalAmountPerDailyLimit(int crystalAmount) const;

protected:
    void OnStart() override;

private:
    void CountMinigameCrystals(MinigameTypes minigameType, int crystalAmount);
    bool ConsumeCrystal(int crystalAmount);
    bool ConsumeGold(int goldAmount);
    void Log(std::string_view text) const;

    Ref<UserController> _userController;
    Ref<AnalyticsController> _analyticsController;
    Ref<DailyLimitController> _dailyLimitController;
    Ref<ServerSyncController> _serverSyncController;
    Ref<SessionDataController> _sessionDataController;
    Ref<SupportLogController> _supportLogController;
};
