#include "services/advertising/FullScreenAd.h"

#include "engine/core/Format.h"
#include "foundation/log/CrashLog.h"
#include "services/advertising/AdvertisementController.h"

void FullScreenAd::ListenToService()
{
    AdEvents& service = _controller._service->EventsOf(_kind);
    service.Loaded.Subscribe(&_controller, [this](const AdInfo& info) { OnAdLoaded(info); });
    service.LoadFailed.Subscribe(&_controller, [this](const AdError& error) { OnAdLoadFailed(error); });
    service.Displayed.Subscribe(&_controller, [this](const AdInfo& info) { OnAdDisplayed(info); });
    service.DisplayFailed.Subscribe(&_controller, [this](const AdError& error) { OnAdDisplayFailed(error); });
    service.RewardReceived.Subscribe(&_controller, [this] { OnAdReceivedReward(); });
    service.Hidden.Subscribe(&_controller, [this](const AdInfo& info) { OnAdClosed(info); });
    service.RevenuePaid.Subscribe(&_controller, [this](const AdInfo& info)
    {
        _controller.OnAdRevenuePaid(info);
        RevenuePaid.Raise(AdUnit, info);
    });
}

void FullScreenAd::LoadAfter(float seconds)
{
    _loadWait.Begin(_controller, seconds, [this] { Load(); });
}

// Rewarded videos are there for all players, interstitials only for those who haven't paid to be without.
void FullScreenAd::Load()
{
    if (_kind == FullScreenAds::Interstitial && !_controller.AreAdsWanted())
        return LoadAfter(3);
    _controller._service->Load(_kind, AdUnit);
}

bool FullScreenAd::IsLoaded() const
{
    return _controller._service->IsReady(_kind, AdUnit);
}

void FullScreenAd::OnAdLoaded(const AdInfo& info)
{
    _lastLoaded = info;
    LogAd("Loaded", info);
    CrashLog::Log(Format("{0} -> {1}, Network -> {2}", EventName("Loaded"), AdUnit, info.networkName));
    _controller.AfterFrame([this] { Loaded.Raise(); });
}

void FullScreenAd::OnAdLoadFailed(const AdError& error)
{
    LogError("LoadFailed", error);
    LoadAfter(10);
    LoadFailed.Raise();
}

void FullScreenAd::Show(AdRequest request)
{
    _request = std::move(request);
    _isUnderWay = true;
    _isWatchedSuccessfully = _kind == FullScreenAds::Interstitial; // there is nothing to earn
    _lastOpenTime = _controller.Now();
    _controller.SetAdvertisementFreezeVariables(NameOf(_kind), _lastLoaded);
    _controller._service->Show(_kind, AdUnit);
}

void FullScreenAd::OnAdDisplayed(const AdInfo& info)
{
    LogAd("Displayed", info);
    IsShown = true;
    _request.TellOpened(true);
    Opened.Raise();
}

void FullScreenAd::OnAdDisplayFailed(const AdError& error)
{
    LogError("DisplayFailed", error);
    LoadAfter(1);
    _isUnderWay = false;
    std::exchange(_request, {}).Refuse();
    DisplayFailed.Raise();
}

void FullScreenAd::OnAdReceivedReward()
{
    _controller._logController.Log(Format("{0} -> AdUnitId: {1}", EventName("ReceivedReward"), AdUnit));
    _controller.LogInfo(EventName("ReceivedReward"));
    SetRewarded();
}

void FullScreenAd::OnAdClosed(const AdInfo& info)
{
    _controller.Log(Format("{0} -> AdUnitId: {1} - Network Name: {2}", EventName("Closed"), AdUnit, info.networkName));
    RewardLongWatching();
    IsShown = false;
    _isUnderWay = false;
    _controller.ClearAdvertisementFreezeVariables();
    _controller.NoteAdWatched(_kind);
    std::exchange(_request, {}).TellClosed(_isWatchedSuccessfully);
    Closed.Raise();
    LoadAfter(1);
}

// Some networks forget to tell of the reward.
void FullScreenAd::RewardLongWatching()
{
    constexpr int enoughSeconds = 20;
    if (_isWatchedSuccessfully || _controller.Now() - _lastOpenTime < enoughSeconds)
        return;
    _controller.Log("MAXOnRewardedVideoReceivedRewardEvent -> Triggering via Second Check -> AdUnitId: " + AdUnit);
    SetRewarded();
}

void FullScreenAd::SetRewarded()
{
    _isWatchedSuccessfully = true;
    Rewarded.Raise();
}

std::string FullScreenAd::EventName(const char* event) const
{
    return Format("MAX{0}OnAd{1}Event", NameOf(_kind), event);
}

void FullScreenAd::LogAd(const char* event, const AdInfo& info) const
{
    _controller.Log(Format("{0} -> {1} - Network -> {2} - Creative Identifier -> {3}", EventName(event), AdUnit,
                           info.networkName, info.creativeIdentifier));
}

void FullScreenAd::LogError(const char* event, const AdError& error) const
{
    _controller.Log(Format("{0} -> AdUnitId: {1} - ErrorCode: {2} - Error Message: {3}", EventName(event), AdUnit,
                           error.code, error.message));
}
