#pragma once
#include "services/advertising/AdRequest.h"
#include "services/advertising/LoadWait.h"
#include "services/advertising/provider/AdvertisingService.h"

class AdvertisementController;

using AdRevenueEvent = Event<const std::string&, const AdInfo&>; // the ad unit

// One kind of full-screen ad: has one ready whenever that is possible, shows it, and tells whoever asked
// what has become of it.
class FullScreenAd
{
public:
    FullScreenAd(AdvertisementController& controller, FullScreenAds kind) : _controller(controller), _kind(kind) {}

    Event<> LoadFailed;
    Event<> Loaded; // a frame later
    Event<> DisplayFailed;
    Event<> Opened;
    Event<> Rewarded;
    Event<> Closed;
    AdRevenueEvent RevenuePaid;

    std::string AdUnit;
    bool IsShown = false;

    void ListenToService();
    void LoadAfter(float seconds);
    bool IsLoaded() const;

    // It has to be loaded, and no other under way.
    void Show(AdRequest request);
    bool IsUnderWay() const { return _isUnderWay; } // asked for, and not closed yet
    int LastOpenTime() const { return _lastOpenTime; } // client UTC
    const AdInfo& LastLoaded() const { return _lastLoaded; }

private:
    void Load();
    void OnAdLoaded(const AdInfo& info);
    void OnAdLoadFailed(const AdError& error);
    void OnAdDisplayed(const AdInfo& info);
    void OnAdDisplayFailed(const AdError& error);
    void OnAdReceivedReward();
    void OnAdClosed(const AdInfo& info);
    void RewardLongWatching();
    void SetRewarded();

    std::string EventName(const char* event) const;
    void LogAd(const char* event, const AdInfo& info) const;
    void LogError(const char* event, const AdError& error) const;

    AdvertisementController& _controller;
    FullScreenAds _kind;

    LoadWait _loadWait;
    AdInfo _lastLoaded{"", ""};
    int _lastOpenTime = 0;
    bool _isUnderWay = false;
    bool _isWatchedSuccessfully = false; // as far as the caller is concerned
    AdRequest _request;
};
