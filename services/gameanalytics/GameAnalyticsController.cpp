/*
 * Turns games, tutorials and purchases into calls of the analytics service. A tutorial is sent as
 * a level of its own, with "tutorial-" before the minigame's name, so that its starts and ends
 * don't mix with those of the game itself. Of all events, only a finished game carries a score.
 */
#include "services/gameanalytics/GameAnalyticsController.h"

#include "engine/core/Format.h"
#include "services/receipts/StoreReceipt.h"

using Progression = GameAnalyticsService::Progression;

void GameAnalyticsController::InitializeGameAnalytics()
{
    _service->Initialize();
    _isInitialized = true;
    _logController.Log("Game Analytics Initialized!");
}

void GameAnalyticsController::LevelStartEvent(const std::string& minigame)
{
    _service->SendProgression(Progression::Start, minigame, {});
}

void GameAnalyticsController::LevelEndEvent(const std::string& minigame, int score)
{
    _service->SendProgression(Progression::Complete, minigame, score);
}

void GameAnalyticsController::TutorialStartEvent(const std::string& minigame)
{
    _service->SendProgression(Progression::Start, "tutorial-" + minigame, {});
}

void GameAnalyticsController::TutorialCompleteEvent(const std::string& minigame)
{
    _service->SendProgression(Progression::Complete, "tutorial-" + minigame, {});
}

void GameAnalyticsController::ValidateAndSendInAppPurchaseEvent(const CompletedPurchase& purchase)
{
    if (!_isInitialized)
        return;
    _logController.Log(KivoLogLevels::Warning,
                       Format("Validate GameAnalytics Purchase Event. Amount: {0:0.00}", purchase.amount));
    // A receipt that can't be read, or an empty one, means that no purchase is sent. The cast cuts
    // off the fraction, so 4.99 goes out as 4.
    if (const auto receipt = StoreReceipt::Read(purchase.receipt))
        _service->SendBusiness(purchase.currency, static_cast<int>(purchase.amount), "Pack",
                               std::string(NameOf(purchase.productType)), "Default", receipt->purchaseData,
                               receipt->signature);
}
