/*
 * Leads to the store's review sheet in two steps: preparing fetches the information that a launch
 * needs, and launching uses it up. RequestInAppReview launches at once if fresh information is at
 * hand; otherwise it prepares and then calls itself again. Each step numbers its calls, so that an
 * answer to an outdated call is ignored. If either step fails, the address of the store's page is
 * used instead.
 */
#include "services/review/AndroidInAppReviewController.h"

#include "engine/core/Format.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "plugins/providers/ServiceJournal.h"

namespace
{
constexpr const char* RateUrl = "market://details?id=com.kivo.tovaro";
constexpr int PreparedSeconds = 60;
}

void AndroidInAppReviewController::OnCreate()
{
    _timeController = ControllerManager::Instance->TimeController;
}

void AndroidInAppReviewController::PrepareInAppReview(Callback<bool> onPrepareComplete)
{
    _logController.Log(KivoLogLevels::Warning, "Preparing Android In App Review!");
    // Forgotten first, so that a failed preparation leaves nothing old to launch.
    _playReviewInfo.clear();
    _lastPreparedTimestamp = 0;

    // Raises the number that the callback then remembers. If it goes from 4 to 5, an answer to
    // call 4 no longer matches, and the callback given with that call is never run.
    StopRequestReviewFlow();
    const auto onEnd = [this, call = _requestReviewFlow, onPrepareComplete](bool isSuccess, const std::string& info)
    {
        if (call == _requestReviewFlow)
            OnPrepared(isSuccess, info, onPrepareComplete);
    };
    _service->RequestReviewFlow(Guard(this, onEnd));
}

void AndroidInAppReviewController::OnPrepared(bool isSuccess, const std::string& reviewInfo,
                                              const Callback<bool>& onPrepareComplete)
{
    // Without information nothing can be launched: a request would prepare for ever.
    const bool isPrepared = isSuccess && !reviewInfo.empty();
    if (isPrepared)
        _playReviewInfo = reviewInfo;
    _logController.Log(KivoLogLevels::Warning, Format("Request Review Flow Result -> {0}", isPrepared));
    _lastPreparedTimestamp = _timeController->GetClientTimestampInSeconds();
    SafeInvoke(onPrepareComplete, isPrepared);
}

void AndroidInAppReviewController::RequestInAppReview(Callback<bool> onRequestComplete)
{
    // Information that is 59 seconds old is still launched; at 60 it is fetched anew.
    const int age = _timeController->GetClientTimestampInSeconds() - _lastPreparedTimestamp;
    if (!_playReviewInfo.empty() && age < PreparedSeconds)
        return LaunchInAppReview(std::move(onRequestComplete));

    PrepareInAppReview([this, onRequestComplete = std::move(onRequestComplete)](bool isPrepared)
    {
        // The second pass finds information that was stored a moment ago, so it launches and
        // doesn't prepare again.
        if (isPrepared)
            return RequestInAppReview(onRequestComplete);
        OpenRateUrl();
        SafeInvoke(onRequestComplete, false);
    });
}

void AndroidInAppReviewController::LaunchInAppReview(Callback<bool> onRequestComplete)
{
    _logController.Log(KivoLogLevels::Warning, "Requesting Android In App Review!");
    // Outdates an earlier launch in the same way as for preparing, with a counter of its own, so
    // the two steps don't cancel each other.
    StopLaunchReviewFlow();
    const auto onEnd = [this, call = _launchReviewFlow, onRequestComplete](bool isSuccess)
    {
        if (call == _launchReviewFlow)
            OnLaunched(isSuccess, onRequestComplete);
    };
    _service->LaunchReviewFlow(_playReviewInfo, Guard(this, onEnd));
}

void AndroidInAppReviewController::OnLaunched(bool isSuccess, const Callback<bool>& onRequestComplete)
{
    // Used up whether the launch went well or not, so the next request has to prepare.
    _playReviewInfo.clear();
    _logController.Log(KivoLogLevels::Warning, Format("Launch Review Flow Result -> {0}", isSuccess));
    if (!isSuccess)
        OpenRateUrl();
    SafeInvoke(onRequestComplete, isSuccess);
}

// Only a phone has an opener for the store's own addresses.
void AndroidInAppReviewController::OpenRateUrl() const
{
    ServiceJournal::Write("platform", "OpenUrl", {{"url", RateUrl}});
}
