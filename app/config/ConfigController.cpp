/*
 * Brings values from outside into the app along two separate paths. RemoteSettings feeds
 * AbTestValue and the two time-outs, which Init sets first and each update overwrites. The service
 * path starts in InitRemoteConfig and runs through defaults, fetch and activation; its callbacks
 * lead from step to step, and a failure at fetch or activation leads back to a new fetch after a
 * pause. Init has to run before the fields are used, and OnStart before InitRemoteConfig, which
 * reads the user controller.
 */
#include "app/config/ConfigController.h"

#include <cmath>

#include "app/config/RemoteSettings.h"
#include "backend/account/UserController.h"
#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "engine/data/Preferences.h"
#include "foundation/registry/ControllerManager.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
constexpr const char* StoredAbTestValue = "AbTestValue";
constexpr const char* StoredSegment = "deviceUniqueSegment";
constexpr const char* AbTestName = "";
constexpr int CacheSeconds = 60 * 60;
constexpr float SecondsToRetry = 60;

int CurrentMillisecond()
{
    // Only the fraction of the second is kept, so the result lies from 0 to 999: at 12.5 seconds
    // it is 500.
    const double seconds = DeviceClock::UtcSeconds();
    return static_cast<int>((seconds - std::floor(seconds)) * 1000);
}

auto TellSuccess(Callback<bool> onEnd)
{
    // Canceled and Faulted both become false; whoever needs to tell them apart has to take the
    // Outcome itself, as OnFetched does.
    return [onEnd](RemoteConfiguration::Outcome outcome) { onEnd(outcome == RemoteConfiguration::Outcome::Completed); };
}
} // namespace

void ConfigController::Init()
{
    IsRemoteFetchedSuccessfully = false;
    AbTestValue = Preferences::GetInt(StoredAbTestValue, 1);
    Timeout = 15;
    ConnectionTimeout = 10;

    // Drawn only when nothing is stored, so the device stays in the same segment on later runs.
    if (!Preferences::Has(StoredSegment))
        Preferences::SetInt(StoredSegment, CurrentMillisecond());
    DeviceUniqueSegment = Preferences::GetInt(StoredSegment);
    _logController.Log(Format("DeviceUniqueSegment -> {0}", DeviceUniqueSegment));

    RemoteSettings::Updated().Subscribe(this, &ConfigController::OnRemoteSettingsUpdated);
}

void ConfigController::OnStart()
{
    _userController = ControllerManager::Instance->UserController;
    _analyticsController = ControllerManager::Instance->AnalyticsController;
}

void ConfigController::OnRemoteSettingsUpdated()
{
    // Each present value is its own fallback, so a key that is absent from the update leaves its
    // field unchanged.
    AbTestValue = RemoteSettings::GetInt("AbTestValue", AbTestValue);
    Timeout = RemoteSettings::GetInt("Timeout", Timeout);
    ConnectionTimeout = RemoteSettings::GetInt("ConnectionTimeout", ConnectionTimeout);
    // Stored for the next Init, which starts from this value before any update has come.
    Preferences::SetInt(StoredAbTestValue, AbTestValue);
}

void ConfigController::InitRemoteConfig()
{
    ReportFirstOpening();
    // The result is ignored on purpose: the fetch goes ahead even if the defaults could not be
    // set.
    SetRemoteDataDefaultsAsync([this](bool) { FetchRemoteData(); });
}

void ConfigController::ReportFirstOpening()
{
    const std::string version = _userController->GetFirstApplicationVersion();
    const std::string timestamp = std::to_string(_userController->GetFirstOpenTimestamp());
    _service->SetUserProperty("first_open_version", version);
    _service->SetUserProperty("first_open_version_2", version);
    _service->SetUserProperty("first_open_timestamp", timestamp);
    _service->SetUserProperty("first_open_timestamp_2", timestamp);
}

void ConfigController::SetRemoteDataDefaultsAsync(Callback<bool> onEnd)
{
    _service->SetNoDefaults(Guard(this, TellSuccess(std::move(onEnd))));
}

void ConfigController::FetchRemoteDataAsync(Callback<RemoteConfiguration::Outcome> onEnd)
{
    _logController.Log("Fetching remote data...");
    _service->Fetch(CacheSeconds, Guard(this, std::move(onEnd)));
}

void ConfigController::ActivateRemoteDataAsync(Callback<bool> onEnd)
{
    _service->Activate(Guard(this, TellSuccess(std::move(onEnd))));
}

void ConfigController::FetchRemoteData()
{
    FetchRemoteDataAsync([this](RemoteConfiguration::Outcome outcome) { OnFetched(outcome); });
}

void ConfigController::OnFetched(RemoteConfiguration::Outcome outcome)
{
    if (outcome == RemoteConfiguration::Outcome::Canceled)
        _logController.Log("Fetch canceled!");
    else if (outcome == RemoteConfiguration::Outcome::Faulted)
        _logController.Log("Fetch encountered an error!");
    else
        _logController.Log("Fetch completed successfully!");
    // This retry is provisional. If the service's last fetch still counts as a success,
    // ActivateRemoteData below stops it again.
    if (outcome != RemoteConfiguration::Outcome::Completed)
        RetryLater();

    const auto lastFetch = _service->LastFetch();
    if (lastFetch.status == RemoteConfiguration::FetchStatus::Success)
        return ActivateRemoteData();
    if (lastFetch.status == RemoteConfiguration::FetchStatus::Pending)
        _logController.Log("Latest Fetch call still pending!");
    else if (lastFetch.failure == RemoteConfiguration::FetchFailure::Throttled)
        _logController.Log(Format("Fetch throttled until -> {0}", lastFetch.throttledUntil));
    else if (lastFetch.failure == RemoteConfiguration::FetchFailure::Error)
        _logController.Log("Fetch failed for unknown reason!");
    else
        return;
    // After an outcome other than Completed a retry is already running, and RetryLater then does
    // nothing, so two calls in one pass still give one fetch. A failure marked Invalid returned
    // above and adds no retry of its own.
    RetryLater();
}

void ConfigController::ActivateRemoteData()
{
    // Without this, a retry set a moment ago in OnFetched would fetch again although the values
    // are being activated.
    _retry.Stop();
    // A failed activation doesn't repeat just this step: RetryLater goes back to the fetch.
    ActivateRemoteDataAsync([this](bool isActivated) { isActivated ? OnActivated() : RetryLater(); });
}

void ConfigController::OnActivated()
{
    _logController.Log(Format("Remote data loaded and ready (last fetch time {0}).", _service->LastFetch().fetchTime));

    const int abTestValue = static_cast<int>(_service->GetInteger(AbTestName));
    _service->SetUserProperty("ab_group", Format("{0}_{1}", AbTestName, abTestValue));
    _analyticsController->SendAbTestEvents(AbTestName, abTestValue);
    _analyticsController->SendSignupEvent();

    // Set before the events are raised, so that their subscribers already see it as true.
    IsRemoteFetchedSuccessfully = true;
    OnRemoteConfigFetched.Raise();
    // Hands on the number the service gave, not the AbTestValue field, which this path leaves
    // alone.
    OnEnterABTestCompleted.Raise(abTestValue);
}

void ConfigController::RetryLater()
{
    if (_retry.IsRunning())
        return;
    _retry = AfterReal(SecondsToRetry, [this]
    {
        _retry = {}; // the answer may come at once, and ask for the next one
        FetchRemoteData();
    });
}
