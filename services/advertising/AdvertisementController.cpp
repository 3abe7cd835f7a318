#include "services/advertising/AdvertisementController.h"

#include <cmath>

#include "backend/account/UserController.h"
#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "engine/data/AppSettings.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/time/TimeController.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/analytics/AnalyticsController.h"

void AdvertisementController::OnCreate()
{
    _banner.AdUnit = AppSettings::Text("bannerAdUnit");
    _interstitial.AdUnit = AppSettings::Text("interstitialAdUnit");
    _rewardedVideo.AdUnit = AppSettings::Text("rewardedVideoAdUnit");
}

void AdvertisementController::InitializeControllers()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _timeController = controllers.TimeController;
    _firebaseController = controllers.FirebaseController;
    _analyticsController = controllers.AnalyticsController;
    _supportLogController = controllers.SupportLogController;
    // The sign-in may bring the news that the player has paid to be without ads.
    _userController->OnUserAuthFlowCompleted.Subscribe(this, [this]
    {
        if (IsAdsRemoved())
            HideBanner();
    });
}

void AdvertisementController::StartInitializeAdvertisement()
{
    if (_start.HasBegun())
        return;
    _userController->SetLastInterstitialWatchTimestamp(Now());
    _userController->SetLastRewardedVideoWatchTimestamp(Now());
    _start.Begin(this, _userController->GetSessionCount(), [this]
    {
        InitializeMAX();
        SendAdvertisementFreezeEventIfNecessary();
    });
}

void AdvertisementController::InitializeMAX()
{
    if (IsMAXInitialized())
    {
        _logController.Log("MAX Sdk Already Initialized!");
        return ListenToService();
    }
    _service->Initialized.Subscribe(this, &AdvertisementController::OnMAXSdkInitializedEvent);
    _service->Initialize(AppSettings::Text("advertisingKey"));
}

void AdvertisementController::OnMAXSdkInitializedEvent()
{
    _service->Initialized.Unsubscribe(this);
    Log("MAX Sdk Initialized", KivoLogLevels::Warning);
    OnAdvertisementInitialized.Raise(true);

    _service->SetHasUserConsent(true);
    _service->SetIsAgeRestrictedUser(false);
    _service->SetDoNotSell(false);
    if (IsMediationDebuggerWanted)
        _service->ShowMediationDebugger();

    ListenToService();
    _banner.LoadAfter(6);
    _interstitial.LoadAfter(8);
    _rewardedVideo.LoadAfter(10);
}

void AdvertisementController::ListenToService()
{
    if (std::exchange(_isListening, true))
        return;
    _banner.ListenToService();
    _interstitial.ListenToService();
    _rewardedVideo.ListenToService();
}

void AdvertisementController::OnPurchaseItemSucceed(const CompletedPurchase& purchase)
{
    if (purchase.productType == ProductTypes::RemoveAds)
        DestroyBanner();
}

bool AdvertisementController::IsAdsRemoved() const
{
    return _userController && _userController->GetIsAdsRemoved();
}

bool AdvertisementController::AreAdsWanted() const
{
    return IsMAXInitialized() && !IsAdsRemoved();
}

void AdvertisementController::ShowInterstitial(const Referable* owner, const std::string& placement,
                                               Callback<bool> onOpened, Callback<bool> onClosed)
{
    AdRequest request(owner, std::move(onOpened), std::move(onClosed));
    // Whoever comes back to the game from a rewarded video must not get into the next ad.
    const bool isAdUnderWay = _interstitial.IsUnderWay() || _rewardedVideo.IsUnderWay();
    if (isAdUnderWay || !IsInterstitialShowAvailable(placement))
        return request.Refuse();
    if (!IsInterstitialLoaded())
    {
        request.Refuse();
        return _interstitial.LoadAfter(0.2f);
    }
    _isFirstInterstitialShown = true;
    _logController.Log("ShowMAXInterstitial");
    LogInfo("Show Interstitial Ad");
    _analyticsController->SendShowInterstitialEvent();
    _interstitial.Show(std::move(request));
}

bool AdvertisementController::IsInterstitialShowAvailable(const std::string& placement) const
{
    constexpr int secondsBetween = 60;
    // Not before the first game has been played.
    if (!AreAdsWanted() || _userController->GetMinigameTotalPlayCount() <= 0)
        return false;
    if (placement == AdBreak || placement == "OpenMinigameInstantAd")
        return true;
    const int last = _userController->GetLastInterstitialWatchTimestamp();
    const int next = Sum(last, secondsBetween);
    if (Now() >= next)
        return true;
    _logController.Log(Format("LastInterstitialWatchTimestamp: {0} - NextInterstitialWatchTimestamp: {1} - "
                              "currentTimestampInSeconds: {2}",
                              last, next, Now()));
    return false;
}

void AdvertisementController::ShowRewardedVideo(const Referable* owner, const std::string& placement,
                                                Callback<bool> onOpened, Callback<bool> onClosed)
{
    AdRequest request(owner, std::move(onOpened), std::move(onClosed));
    if (_rewardedVideo.IsUnderWay())
        return request.Refuse();
    if (!IsRewardedVideoLoaded())
    {
        request.Refuse();
        return _rewardedVideo.LoadAfter(0.2f);
    }
    _logController.Log("ShowMAXRewardedVideo");
    LogInfo("Show Rewarded Ad From -> " + placement);
    _analyticsController->SendShowRewardedEvent();
    _analyticsController->SendRewardedVideoShowLocationEvent(placement);
    _rewardedVideo.Show(std::move(request));
}

void AdvertisementController::ShowAppOpen(const std::string&, const Callback<bool>& onOpened,
                                          const Callback<bool>& onClosed)
{
    SafeInvoke(onOpened, false);
    SafeInvoke(onClosed, false);
}

// An ad may end while the game starts anew, when there is no player to note it for.
void AdvertisementController::NoteAdWatched(FullScreenAds kind)
{
    if (!_userController)
        return;
    _userController->SetLastInterstitialWatchTimestamp(Now());
    if (kind == FullScreenAds::RewardedVideo)
        _userController->SetLastRewardedVideoWatchTimestamp(Now());
}

// The time away doesn't count towards the next ad.
void AdvertisementController::OnAppPause(bool isPaused)
{
    if (isPaused)
    {
        _lastApplicationPauseTimestamp = Time::SinceStart();
        return;
    }
    const auto pausedAt = std::exchange(_lastApplicationPauseTimestamp, {});
    if (!pausedAt || !_userController || !_userController->IsUserDataLoaded())
        return;
    const int secondsAway = static_cast<int>(std::nearbyint(Time::SinceStart() - *pausedAt));
    _userController->IncreaseLastInterstitialWatchTimestamp(secondsAway);
    _userController->IncreaseLastRewardedVideoWatchTimestamp(secondsAway);
}

int AdvertisementController::Now() const
{
    return _timeController ? _timeController->GetClientUTCTimestampInSeconds() : 0;
}

void AdvertisementController::Log(const std::string& text, KivoLogLevels level) const
{
    _logController.Log(level, text);
    LogInfo(text);
}

void AdvertisementController::LogInfo(const std::string& text) const
{
    if (_supportLogController)
        _supportLogController->Log(text, typeid(AdvertisementController), SupportLogType::INFO);
}
