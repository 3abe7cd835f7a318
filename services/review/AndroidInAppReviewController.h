#pragma once
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"
#include "services/review/ReviewService.h"

class TimeController;

// Lets the player rate the game without leaving it, or else on its page in the store.
class AndroidInAppReviewController : public Component
{
public:
    std::unique_ptr<ReviewService> _service = ReviewService::Create();

    // What is prepared serves one request within a minute; without it the request prepares itself.
    void PrepareInAppReview(Callback<bool> onPrepareComplete);
    // Tells whether the store's sheet was shown.
    void RequestInAppReview(Callback<bool> onRequestComplete);

    // Their answers come to nobody.
    void StopRequestReviewFlow() { ++_requestReviewFlow; }
    void StopLaunchReviewFlow() { ++_launchReviewFlow; }

protected:
    void OnCreate() override;

private:
    void OnPrepared(bool isSuccess, const std::string& reviewInfo, const Callback<bool>& onPrepareComplete);
    void LaunchInAppReview(Callback<bool> onRequestComplete);
    void OnLaunched(bool isSuccess, const Callback<bool>& onRequestComplete);
    void OpenRateUrl() const;

    Ref<TimeController> _timeController;
    KivoLogController _logController{KivoLogLevels::Log, "AndroidInAppReviewController"};

    std::string _playReviewInfo;    // "": nothing is prepared
    int _lastPreparedTimestamp = 0; // wall-clock seconds
    // Numbers of the calls that are still awaited.
    int _requestReviewFlow = 0;
    int _launchReviewFlow = 0;
};
