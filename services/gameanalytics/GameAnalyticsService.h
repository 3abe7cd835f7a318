#pragma once
#include <memory>
#include <optional>
#include <string>

// The outside service that follows how games are played, as far as the game uses it.
class GameAnalyticsService
{
public:
    enum class Progression
    {
        Start,
        Complete
    };

    // The one that the settings name.
    static std::unique_ptr<GameAnalyticsService> Create();
    virtual ~GameAnalyticsService() = default;

    virtual void Initialize() = 0;
    virtual void SendProgression(Progression status, const std::string& level, std::optional<int> score) = 0;
    // A purchase at Google's store; the amount in whole units of the currency.
    virtual void SendBusiness(const std::string& currency, int amount, const std::string& itemType,
                              const std::string& itemId, const std::string& cartType, const std::string& purchaseData,
                              const std::string& signature) = 0;
};
