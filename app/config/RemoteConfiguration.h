#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Callback.h"

// The outside service that serves configuration values and knows the player's analytics properties.
// Its answers come on a later frame. This one is the service of a device that has none: all fails.
class RemoteConfiguration
{
public:
    enum class Outcome
    {
        Completed,
        Canceled,
        Faulted
    };
    enum class FetchStatus
    {
        Success,
        Failure,
        Pending
    };
    enum class FetchFailure
    {
        Invalid,
        Throttled,
        Error
    };
    struct FetchInfo
    {
        FetchStatus status = FetchStatus::Failure;
        FetchFailure failure = FetchFailure::Error;
        std::string throttledUntil;
        std::string fetchTime;
    };

    virtual ~RemoteConfiguration() = default;

    virtual void SetUserProperty(const std::string& /*name*/, const std::string& /*value*/) {}

    virtual void SetNoDefaults(Callback<Outcome> onEnd) { onEnd(Outcome::Faulted); }
    virtual void Fetch(int /*cacheSeconds*/, Callback<Outcome> onEnd) { onEnd(Outcome::Faulted); }
    virtual void Activate(Callback<Outcome> onEnd) { onEnd(Outcome::Faulted); }
    virtual FetchInfo LastFetch() const { return {}; }
    virtual int64_t GetInteger(const std::string& /*name*/) const { return 0; }
};
