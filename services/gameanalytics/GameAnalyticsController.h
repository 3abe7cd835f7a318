#pragma once
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"
#include "services/gameanalytics/GameAnalyticsService.h"
#include "services/receipts/CompletedPurchase.h"

// Tells the game-analytics service how games and tutorials are played, and what is bought.
class GameAnalyticsController : public Component
{
public:
    std::unique_ptr<GameAnalyticsService> _service = GameAnalyticsService::Create();

    virtual void InitializeGameAnalytics();
    bool IsInitialized() const { return _isInitialized; }

    // These are sent whether the service has started or not.
    void LevelStartEvent(const std::string& minigame);
    void LevelEndEvent(const std::string& minigame, int score);
    void TutorialStartEvent(const std::string& minigame);
    void TutorialCompleteEvent(const std::string& minigame);

    // Only once it has.
    void ValidateAndSendInAppPurchaseEvent(const CompletedPurchase& purchase);

private:
    bool _isInitialized = false;
    KivoLogController _logController{KivoLogLevels::Log, "GameAnalyticsController"};
};
