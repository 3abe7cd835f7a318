#include "backend/social/SimulatedProof.h"
#include "backend/social/SocialService.h"
#include "engine/data/AppSettings.h"
#include "plugins/providers/SimulatedService.h"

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

    void LogIn(const std::vector<std::string>& readPermissions, Callback<const LoginAnswer&> onEnd) override
    {
        Note("LogIn", {{"permissions", readPermissions.empty() ? "" : readPermissions.front()}});
        Answer([onEnd = std::move(onEnd), isLoggedIn = _isLoggedIn](bool isSuccess)
        {
            *isLoggedIn = isSuccess;
            onEnd({isSuccess ? "" : "The network didn't answer"});
        });
    }

    bool IsLoggedIn() const override { return *_isLoggedIn; }

    AccessToken CurrentAccessToken() const override
    {
        const std::string userId = AppSettings::Text("socialUserId", "1001");
        return {userId, ProofOf(userId)};
    }

    void LogOut() override
    {
        Note("LogOut");
        *_isLoggedIn = false;
    }

    // Nobody has friends or a picture here.
    void GetFromGraph(const std::string& query, Callback<const GraphAnswer&> onEnd) override
    {
        Note("GetFromGraph", {{"query", query}});
        Answer([onEnd = std::move(onEnd), isFriends = query == "me/friends"](bool isSuccess)
        {
            isSuccess ? onEnd({"", isFriends ? R"({"data":[]})" : R"({"data":{"url":""}})"})
                      : onEnd({"The network didn't answer", ""});
        });
    }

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
    // Answers may come when this has gone.
    std::shared_ptr<bool> _isInitialized = std::make_shared<bool>(false);
    std::shared_ptr<bool> _isLoggedIn = std::make_shared<bool>(false);
};
} // namespace

std::unique_ptr<SocialService> SocialService::Create()
{
    return std::make_unique<SimulatedSocial>();
}
