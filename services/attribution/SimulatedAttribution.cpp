/*
 * Plays the attribution service without a network: calls are handed on as notes, and the two that
 * expect an outcome are answered through a listener with made-up results. Initialize keeps the
 * listener to which Start later reports, so it has to come first or the outcome of the start
 * reaches nobody. A link request brings its own listener and doesn't depend on that order. Other
 * code gets the class through AttributionService::Create, as its name can't be seen from outside.
 */
#include "engine/data/AppSettings.h"
#include "plugins/providers/SimulatedService.h"
#include "services/attribution/AttributionService.h"

namespace
{
// Passed to AppSettings::Text beside the settings' key: an organic install on a start that isn't
// the first.
constexpr const char* OrganicInstall = R"({"af_status":"Organic","is_first_launch":false})";

class SimulatedAttribution : public AttributionService, SimulatedService
{
public:
    SimulatedAttribution() : SimulatedService("attribution") {}

    void SetIsDebug(bool isDebug) override { Note("SetIsDebug", {{"isDebug", isDebug}}); }

    void Initialize(const SecretText& developerKey, const std::string& iosAppId,
                    Ref<AttributionListener> listener) override
    {
        Note("Initialize", {{"developerKey", developerKey}, {"iosAppId", iosAppId}});
        _listener = listener;
    }

    void Start() override
    {
        Note("Start");
        // The callback holds its own copy of the listener, so the answer goes to the one that was
        // set when Start was called, even if Initialize replaces it in the meantime.
        Answer([listener = _listener](bool isSuccess)
        {
            if (listener && isSuccess)
                listener->onConversionDataSuccess(AppSettings::Text("attributionConversionData", OrganicInstall));
            else if (listener)
                listener->onConversionDataFail("no answer");
        });
    }

    void SendEvent(const std::string& name, const ServiceValues& values) override
    {
        NoteEvent("SendEvent", name, values);
    }

    // Ends with the note: nothing is validated here, and no listener hears of a result.
    void ValidateAndSendInAppPurchase(const std::string& publicKey, const std::string& signature,
                                      const std::string& purchaseData, const std::string& price,
                                      const std::string& currency) override
    {
        Note("ValidateAndSendInAppPurchase", {{"publicKey", publicKey},
                                              {"signature", signature},
                                              {"purchaseData", purchaseData},
                                              {"price", price},
                                              {"currency", currency}});
    }

    void Log(const std::string& method, const std::string& text) override
    {
        Note("Log", {{"method", method}, {"text", text}});
    }

    std::string GetDeviceId() const override { return "simulated-device"; }
    void SetCustomerUserId(const std::string& userId) override { Note("SetCustomerUserId", {{"userId", userId}}); }
    void AnonymizeUser(bool isAnonymous) override { Note("AnonymizeUser", {{"isAnonymous", isAnonymous}}); }

    void SetInviteTemplate(const std::string& templateId) override { Note("SetInviteTemplate", {{"id", templateId}}); }

    void GenerateInviteLink(const ServiceValues& values, Ref<AttributionListener> listener) override
    {
        Note("GenerateInviteLink", values);
        // Answers the listener given with the call, not the stored one. The values reach only the
        // note; the link is the same whatever they hold.
        Answer([listener](bool isSuccess)
        {
            if (listener && isSuccess)
                listener->onInviteLinkGenerated("https://invite.example.com/simulated");
            else if (listener)
                listener->onInviteLinkGeneratedFailure("no answer");
        });
    }

private:
    // Set by Initialize. Start tests it before each use, since it may be called earlier or be
    // given none.
    Ref<AttributionListener> _listener;
};
} // namespace

std::unique_ptr<AttributionService> AttributionService::Create()
{
    return std::make_unique<SimulatedAttribution>();
}
