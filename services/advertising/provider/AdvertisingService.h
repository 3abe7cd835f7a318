#pragma once
#include <memory>
#include <string>

#include "engine/core/Color.h"
#include "engine/core/Event.h"
#include "engine/data/RecordFields.h"

// What the service says about an ad, as far as it knows it.
struct AdInfo
{
    std::string networkName = "Unknown";
    std::string creativeIdentifier = "Unknown"; // which picture or film was shown
    double revenue = 0;                         // US dollars
};

struct AdError
{
    std::string code; // its name
    std::string message;
};

// What the service tells of the ads of one kind, on the main thread.
struct AdEvents
{
    Event<const AdInfo&> Loaded;
    Event<const AdError&> LoadFailed;
    Event<const AdInfo&> RevenuePaid;

    // Of full-screen ads only.
    Event<const AdInfo&> Displayed;
    Event<const AdError&> DisplayFailed;
    Event<> RewardReceived; // before Hidden, if at all
    Event<const AdInfo&> Hidden;
};

enum class FullScreenAds
{
    Interstitial,
    RewardedVideo
};

// In logs and reports.
constexpr std::string_view NameOf(FullScreenAds kind)
{
    return kind == FullScreenAds::Interstitial ? "Interstitial" : "RewardedVideo";
}

// The outside service that finds ads in many networks, as far as the game uses it. An ad unit is its
// name for a place where ads of one kind appear.
class AdvertisingService
{
public:
    // The one that the settings name.
    static std::unique_ptr<AdvertisingService> Create();
    virtual ~AdvertisingService() = default;

    Event<> Initialized;
    AdEvents Banner;
    AdEvents Interstitial;
    AdEvents RewardedVideo;
    AdEvents& EventsOf(FullScreenAds kind)
    {
        return kind == FullScreenAds::Interstitial ? Interstitial : RewardedVideo;
    }

    virtual void Initialize(const SecretText& sdkKey) = 0;
    virtual bool IsInitialized() const = 0;
    virtual void SetHasUserConsent(bool hasUserConsent) = 0;
    virtual void SetIsAgeRestrictedUser(bool isAgeRestrictedUser) = 0;
    virtual void SetDoNotSell(bool doNotSell) = 0;
    virtual void ShowMediationDebugger() = 0; // the service's own screen for developers

    // What has been loaded stays ready until it is shown.
    virtual void Load(FullScreenAds kind, const std::string& adUnit) = 0;
    virtual bool IsReady(FullScreenAds kind, const std::string& adUnit) const = 0;
    virtual void Show(FullScreenAds kind, const std::string& adUnit) = 0;

    // At the middle of the upper edge. It loads by itself, once it is created.
    virtual void CreateBanner(const std::string& adUnit) = 0;
    virtual void SetBannerExtraParameter(const std::string& adUnit, const std::string& key,
                                         const std::string& value) = 0;
    virtual void SetBannerBackgroundColor(const std::string& adUnit, const Color& color) = 0;
    virtual void ShowBanner(const std::string& adUnit) = 0;
    virtual void HideBanner(const std::string& adUnit) = 0;
    virtual void DestroyBanner(const std::string& adUnit) = 0;
    virtual void StartBannerAutoRefresh(const std::string& adUnit) = 0;
    virtual void StopBannerAutoRefresh(const std::string& adUnit) = 0;
};
