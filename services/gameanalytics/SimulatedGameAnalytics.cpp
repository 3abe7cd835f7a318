/*
 * Plays the game-analytics service by turning each call into a note with named values; no call has
 * an answer to wait for.
 */
#include "plugins/providers/SimulatedService.h"
#include "services/gameanalytics/GameAnalyticsService.h"

namespace
{
class SimulatedGameAnalytics : public GameAnalyticsService, SimulatedService
{
public:
    SimulatedGameAnalytics() : SimulatedService("gameAnalytics") {}

    void Initialize() override { Note("Initialize"); }

    void SendProgression(Progression status, const std::string& level, std::optional<int> score) override
    {
        // The score is added only if there is one. A start or a tutorial thus has no "score" in
        // its note, while a game that ended with 0 points still has one, because the test is for
        // presence and not for the number.
        ServiceValues values{{"status", status == Progression::Start ? "Start" : "Complete"}, {"level", level}};
        if (score)
            values.emplace_back("score", *score);
        Note("SendProgression", values);
    }

    void SendBusiness(const std::string& currency, int amount, const std::string& itemType, const std::string& itemId,
                      const std::string& cartType, const std::string& purchaseData,
                      const std::string& signature) override
    {
        Note("SendBusiness", {{"currency", currency},
                              {"amount", amount},
                              {"itemType", itemType},
                              {"itemId", itemId},
                              {"cartType", cartType},
                              {"purchaseData", purchaseData},
                              {"signature", signature}});
    }
};
} // namespace

// The way for other code to get the class, which is hidden in the unnamed namespace.
std::unique_ptr<GameAnalyticsService> GameAnalyticsService::Create()
{
    return std::make_unique<SimulatedGameAnalytics>();
}
