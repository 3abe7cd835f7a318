#include "backend/social/GoogleService.h"
#include "backend/social/SimulatedProof.h"
#include "engine/data/AppSettings.h"
#include "plugins/providers/SimulatedService.h"

namespace
{
class SimulatedGoogle : public GoogleService, SimulatedService
{
public:
    SimulatedGoogle() : SimulatedService("google") {}

    bool HasConfiguration() const override { return _hasConfiguration; }

    void Configure(const GoogleSignInConfiguration& configuration) override
    {
        Note("Configure", {{"useGameSignIn", configuration.UseGameSignIn},
                           {"requestIdToken", configuration.RequestIdToken},
                           {"webClientId", configuration.WebClientId}});
        _hasConfiguration = true;
    }

    void SignIn(Callback<const GoogleService::Answer&> onEnd) override
    {
        Note("SignIn");
        SimulatedService::Answer([onEnd = std::move(onEnd)](bool isSuccess)
        {
            GoogleService::Answer answer;
            if (isSuccess)
            {
                answer.userId = AppSettings::Text("googleUserId", "2001");
                answer.idToken = ProofOf(answer.userId);
            }
            else
                answer.error = "The network didn't answer";
            onEnd(answer);
        });
    }

    void SignOut() override { Note("SignOut"); }

private:
    bool _hasConfiguration = false;
};
} // namespace

std::unique_ptr<GoogleService> GoogleService::Create()
{
    return std::make_unique<SimulatedGoogle>();
}
