#include "backend/signin/SocialService.h"
#include "services/providers/SimulatedService.h"

namespace
{
class SimulatedSocial : public SocialService, SimulatedService
{
public:
    SimulatedSocial() : SimulatedService("social") {}

    void Initialize(Callback<> onEnd) override
    {
        Note("Initialize");
        Answer([onEnd = std::move(onEnd), isInitialized = _isInitialized](bool isSuccess)
        {
            *isInitialized = isSuccess;
            onEnd();
        });
    }

    bool IsInitialized() const override { return *_isInitialized; }
    void ActivateApp() override { Note("ActivateApp"); }
    void SetAutoLogAppEvents(bool isEnabled) override { Note("SetAutoLogAppEvents", {{"isEnabled", isEnabled}}); }
    void SetAdvertiserTracking(bool isEnabled) override { Note("SetAdvertiserTracking", {{"isEnabled", isEnabled}}); }

    void LogAppEvent(const std::string& name, std::optional<float> value, const ServiceValues& parameters) override
    {
        ServiceValues all = parameters;
        if (value)
            all.emplace(all.begin(), "value", *value);
        NoteEvent("LogAppEvent", name, all);
    }

    void LogPurchase(float price, const std::string& currency, const ServiceValues& parameters) override
    {
        ServiceValues all{{"price", price}, {"currency", currency}};
        all.insert(all.end(), parameters.begin(), parameters.end());
        Note("LogPurchase", all);
    }

private:
    // The answer may come when this has gone.
    std::shared_ptr<bool> _isInitialized = std::make_shared<bool>(false);
};
} // namespace

std::unique_ptr<SocialService> SocialService::Create()
{
    return std::make_unique<SimulatedSocial>();
}
