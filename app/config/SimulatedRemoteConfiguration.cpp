/*
 * Notes each request and answers those that have a callback with Completed or Faulted, never
 * Canceled. Fetch also records its result for LastFetch.
 */
#include "app/config/SimulatedRemoteConfiguration.h"

namespace
{
using Outcome = RemoteConfiguration::Outcome;

Callback<bool> Answering(Callback<Outcome> onEnd)
{
    return [onEnd = std::move(onEnd)](bool isSuccess) { onEnd(isSuccess ? Outcome::Completed : Outcome::Faulted); };
}
} // namespace

void SimulatedRemoteConfiguration::SetUserProperty(const std::string& name, const std::string& value)
{
    Note("SetUserProperty", {{"name", name}, {"value", value}});
}

void SimulatedRemoteConfiguration::SetNoDefaults(Callback<Outcome> onEnd)
{
    Note("SetDefaults");
    Answer(Answering(std::move(onEnd)));
}

void SimulatedRemoteConfiguration::Fetch(int cacheSeconds, Callback<Outcome> onEnd)
{
    Note("Fetch", {{"cacheSeconds", cacheSeconds}});
    // Shares the record instead of capturing this object. The status is written before onEnd,
    // because ConfigController::OnFetched reads LastFetch within that call.
    Answer([lastFetch = _lastFetch, onEnd = std::move(onEnd)](bool isSuccess)
    {
        lastFetch->status = isSuccess ? FetchStatus::Success : FetchStatus::Failure;
        onEnd(isSuccess ? Outcome::Completed : Outcome::Faulted);
    });
}

void SimulatedRemoteConfiguration::Activate(Callback<Outcome> onEnd)
{
    Note("Activate");
    Answer(Answering(std::move(onEnd)));
}
