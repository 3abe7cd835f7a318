#pragma once
#include "app/config/RemoteConfiguration.h"
#include "plugins/providers/SimulatedService.h"

// Notes what the analytics service is to know of the player, and has no values of its own to serve.
class SimulatedRemoteConfiguration : public RemoteConfiguration, SimulatedService
{
public:
    SimulatedRemoteConfiguration() : SimulatedService("remoteConfiguration") {}

    void SetUserProperty(const std::string& name, const std::string& value) override;
    void SetNoDefaults(Callback<Outcome> onEnd) override;
    void Fetch(int cacheSeconds, Callback<Outcome> onEnd) override;
    void Activate(Callback<Outcome> onEnd) override;
    FetchInfo LastFetch() const override { return *_lastFetch; }

private:
    // The answer may come when this has gone.
    std::shared_ptr<FetchInfo> _lastFetch = std::make_shared<FetchInfo>();
};
