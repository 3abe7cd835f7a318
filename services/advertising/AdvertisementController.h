#pragma once
#include <optional>

#include "foundation/registry/PersistentController.h"
#include "plugins/kivo/KivoLogController.h"
#include "plugins/providers/DelayedStart.h"
#include "services/advertising/BannerAd.h"
#include "services/advertising/FullScreenAd.h"

struct CompletedPurchase;

// Shows advertisements: a banner at the upper edge, interstitials between games, and rewarded videos to
// players who want something for watching them.
//
// An ad is asked for with its placement, the place in the game: EndGame. Both callbacks come in any case, but
// for those of an owner who is gone.
// `onOpened` tells whether an ad is on the screen. `onClosed` tells whether there was one, and after a rewarded
// video whether the reward has been earned; giving it is up to the caller.
class AdvertisementController : public PersistentController
{
    // First, since events below are theirs.
    BannerAd _banner{*this};
    FullScreenAd _interstitial{*this, FullScreenAds::Interstitial};
    FullScreenAd _rewardedVideo{*this, FullScreenAds::RewardedVideo};

public:
    std::unique_ptr<AdvertisingService> _service = AdvertisingService::Create();

    // Placements that several places name.
    static constexpr const char* AdBreak = "AdBreak"; // also soon after another ad
    static constexpr const char* EndGame = "EndGame";

    // For developers: opens the service's debugger as soon as the service runs.
    static inline bool IsMediationDebuggerWanted = false;

    AdvertisementController() : PersistentController(&ControllerManager::AdvertisementController, this) {}

    Event<bool> OnAdvertisementInitialized;

    // Once in a run of the app, however often start-up calls it.
    virtual void StartInitializeAdvertisement();
    void StopInitializeAdvertisement() { _start.Stop(); }
    bool IsMAXInitialized() const { return _service->IsInitialized(); }
    bool IsAdsRemoved() const; // the player has paid for that; rewarded videos stay

    Event<> OnBannerAdLoaded; // the first one
    AdRevenueEvent OnBannerRevenuePaidEvent;
    void ShowBanner() { _banner.Show(); }
    void HideBanner() { _banner.Hide(); }
    void DestroyBanner() { _banner.Destroy(); } // for the rest of this run
    void SetBannerBackgroundColor(const Color& color) { _service->SetBannerBackgroundColor(_banner.AdUnit, color); }
    bool IsBannerLoaded() const { return _banner.IsLoaded(); }
    bool IsBannerShown() const { return _banner.IsShown(); }

    Event<>& OnInterstitialAdFailed = _interstitial.LoadFailed;
    Event<>& OnInterstitialAdLoaded = _interstitial.Loaded;
    Event<>& OnInterstitialAdFailedToDisplay = _interstitial.DisplayFailed;
    Event<>& OnInterstitialAdOpened = _interstitial.Opened;
    Event<>& OnInterstitialAdClosed = _interstitial.Closed;
    AdRevenueEvent& OnInterstitialRevenuePaidEvent = _interstitial.RevenuePaid;
    void ShowInterstitial(const Referable* owner, const std::string& placement, Callback<bool> onOpened,
                          Callback<bool> onClosed);
    bool IsInterstitialShowAvailable(const std::string& placement) const; // not too soon after the last ad
    bool IsInterstitialLoaded() const { return _interstitial.IsLoaded(); }
    bool IsInterstitialShown() const { return _interstitial.IsShown; }
    void SetIsInterstitialShown(bool isShown) { _interstitial.IsShown = isShown; }
    bool IsFirstInterstitialShown() const { return _isFirstInterstitialShown; } // or was tried to be
    std::string LastLoadedInterstitialNetworkName() const { return _interstitial.LastLoaded().networkName; }
    std::string LastLoadedInterstitialCreativeIdentifier() const
    {
        return _interstitial.LastLoaded().creativeIdentifier;
    }

    Event<>& OnRewardedAdFailed = _rewardedVideo.LoadFailed;
    Event<>& OnRewardedAdFailedToDisplay = _rewardedVideo.DisplayFailed;
    Event<>& OnRewardedAdOpened = _rewardedVideo.Opened;
    Event<>& OnRewardedAdRewarded = _rewardedVideo.Rewarded;
    Event<>& OnRewardedAdClosed = _rewardedVideo.Closed;
    AdRevenueEvent& OnRewardedVideoRevenuePaidEvent = _rewardedVideo.RevenuePaid;
    void ShowRewardedVideo(const Referable* owner, const std::string& placement, Callback<bool> onOpened,
                           Callback<bool> onClosed);
    bool IsRewardedVideoLoaded() const { return _rewardedVideo.IsLoaded(); }
    bool IsRewardedShown() const { return _rewardedVideo.IsShown; }
    int LastRewardedOpenTime() const { return _rewardedVideo.LastOpenTime(); }
    std::string LastLoadedRewardedVideoNetworkName() const { return _rewardedVideo.LastLoaded().networkName; }
    std::string LastLoadedRewardedVideoCreativeIdentifier() const
    {
        return _rewardedVideo.LastLoaded().creativeIdentifier;
    }

    // Unused: ads at the opening of the app.
    Event<> OnAppOpenAdFailed;
    Event<> OnAppOpenAdLoaded;
    Event<> OnAppOpenAdFailedToDisplay;
    Event<> OnAppOpenAdOpened;
    Event<> OnAppOpenAdClosed;
    AdRevenueEvent OnAppOpenRevenuePaidEvent;
    bool IsAppOpenLoaded() const { return false; }
    bool IsAppOpenShown() const { return false; }
    bool IsAppOpenABConditionsAvailable() const { return false; }
    bool IsAppOpenShowAvailable(const std::string& /*placement*/) const { return false; }
    std::string LastLoadedAppOpenNetworkName() const { return ""; }
    std::string LastLoadedAppOpenCreativeIdentifier() const { return ""; }
    void ShowAppOpen(const std::string& placement, const Callback<bool>& onOpened, const Callback<bool>& onClosed);

    void OnPurchaseItemSucceed(const CompletedPurchase& purchase);

protected:
    void OnCreate() override;
    void OnAppPause(bool isPaused) override;
    void InitializeControllers() override;

private:
    friend class BannerAd;
    friend class FullScreenAd;

    void InitializeMAX();
    void OnMAXSdkInitializedEvent();
    void ListenToService(); // once

    bool AreAdsWanted() const; // those that nobody asks for
    void NoteAdWatched(FullScreenAds kind);

    // Revenue.cpp.
    void OnAdRevenuePaid(const AdInfo& info);
    void SendAdvertisementRevenueEventIfNecessary();

    // FreezeReport.cpp.
    void SetAdvertisementFreezeVariables(std::string_view adType, const AdInfo& ad);
    void ClearAdvertisementFreezeVariables();
    void SendAdvertisementFreezeEventIfNecessary();

    int Now() const; // client UTC
    void Log(const std::string& text, KivoLogLevels level = KivoLogLevels::Log) const;
    void LogInfo(const std::string& text) const; // for the support only

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
    Ref<FirebaseController> _firebaseController;
    Ref<AnalyticsController> _analyticsController;
    Ref<SupportLogController> _supportLogController;
    KivoLogController _logController{KivoLogLevels::Log, "AdvertisementController"};

    DelayedStart _start{60};
    bool _isListening = false;
    bool _isFirstInterstitialShown = false;
    std::optional<double> _lastApplicationPauseTimestamp; // real seconds since the start; empty unless the app is away
};
