/*
 * Plays the part of an advertising service inside the game, with test ads in place of real ones.
 * Requests are noted, then answered through SimulatedService, and the outcome is raised as an
 * event of the kind concerned. A full-screen ad goes from Load to FinishLoading, which fills the
 * slot for its kind, and from Show to Display, which opens a TestAd and passes its callbacks on.
 * The banner is a TestBanner that CreateBanner makes and the other banner calls work on.
 */
#include "engine/core/Format.h"
#include "plugins/providers/SimulatedService.h"
#include "services/advertising/provider/AdvertisingService.h"
#include "services/advertising/provider/TestAd.h"
#include "services/advertising/provider/TestBanner.h"

namespace
{
// US dollars.
constexpr double FullScreenRevenue = 0.04;
// Paid each time the banner has been seen for 30 seconds: an hour of refreshing brings 120 times
// 0.001, or 0.12 dollars.
constexpr double BannerRevenue = 0.001;

// Only rewarded videos count down; interstitials pass 0 and so never earn a reward.
constexpr float RewardSeconds = 5;

// Shows test ads of its own, which pay like real ones.
class SimulatedAdvertising : public AdvertisingService, SimulatedService, Referable
{
public:
    SimulatedAdvertising() : SimulatedService("advertising") {}

    void Initialize(const SecretText& sdkKey) override
    {
        Note("Initialize", {{"sdkKey", sdkKey}});
        const auto begin = [this]
        {
            _isInitialized = true;
            Initialized.Raise();
        };
        // Without an answer IsInitialized stays false, and Load then notes its call but raises
        // neither Loaded nor LoadFailed.
        if (Exists())
            AnswerWell(Guard(this, begin));
    }
    bool IsInitialized() const override { return _isInitialized; }
    void SetHasUserConsent(bool value) override { Note("SetHasUserConsent", {{"value", value}}); }
    void SetIsAgeRestrictedUser(bool value) override { Note("SetIsAgeRestrictedUser", {{"value", value}}); }
    void SetDoNotSell(bool value) override { Note("SetDoNotSell", {{"value", value}}); }
    void ShowMediationDebugger() override { Note("ShowMediationDebugger"); }

    void Load(FullScreenAds kind, const std::string& adUnit) override
    {
        Note("Load", {{"adUnit", adUnit}});
        if (_isInitialized)
            Answer(Guard(this, [this, kind](bool isSuccess) { FinishLoading(kind, isSuccess); }));
    }

    bool IsReady(FullScreenAds kind, const std::string&) const override { return AdOf(kind).isReady; }

    void Show(FullScreenAds kind, const std::string& adUnit) override
    {
        Note("Show", {{"adUnit", adUnit}});
        // Cleared at once, before the answer comes, so that IsReady no longer offers an ad that is
        // already on its way to the screen.
        AdOf(kind).isReady = false;
        Answer(Guard(this, [this, kind](bool isSuccess) { Display(kind, isSuccess); }));
    }

    void CreateBanner(const std::string& adUnit) override
    {
        Note("CreateBanner", {{"adUnit", adUnit}});
        _banner = TestBanner::Create();
        _banner->OnSeen = Guard(this, [this]
        {
            Banner.RevenuePaid.Raise(NextAd("banner", BannerRevenue));
            Banner.Loaded.Raise(NextAd("banner", BannerRevenue));
        });
        Answer(Guard(this, [this](bool isSuccess)
        {
            isSuccess ? Banner.Loaded.Raise(NextAd("banner", BannerRevenue)) : Banner.LoadFailed.Raise(NothingToShow);
        }));
    }
    void SetBannerExtraParameter(const std::string&, const std::string& key, const std::string& value) override
    {
        Note("SetBannerExtraParameter", {{key, value}});
    }
    void SetBannerBackgroundColor(const std::string&, const Color& color) override
    {
        Note("SetBannerBackgroundColor", {{"alpha", color.a}});
        // A colour set before CreateBanner is not kept: the banner starts with a clear background.
        if (_banner)
            _banner->SetBackgroundColor(color);
    }
    void ShowBanner(const std::string& adUnit) override
    {
        Note("ShowBanner", {{"adUnit", adUnit}});
        // CreateBanner must have come first, here and in the banner calls below.
        _banner->SetShown(true);
    }
    void HideBanner(const std::string& adUnit) override
    {
        Note("HideBanner", {{"adUnit", adUnit}});
        _banner->SetShown(false);
    }
    void DestroyBanner(const std::string& adUnit) override
    {
        Note("DestroyBanner", {{"adUnit", adUnit}});
        _banner->Object().Destroy();
    }
    void StartBannerAutoRefresh(const std::string& adUnit) override
    {
        Note("StartBannerAutoRefresh", {{"adUnit", adUnit}});
        _banner->IsRefreshing = true;
    }
    void StopBannerAutoRefresh(const std::string& adUnit) override
    {
        Note("StopBannerAutoRefresh", {{"adUnit", adUnit}});
        _banner->IsRefreshing = false;
    }

private:
    // There is one slot for each kind, whatever the ad unit. The enum's value is the index, so a
    // third kind would need a larger _ads.
    struct Ad
    {
        bool isReady = false;
        AdInfo info;
    };
    static inline const AdError NothingToShow{"NoFill", "There is nothing to show"};

    Ad& AdOf(FullScreenAds kind) { return _ads[static_cast<int>(kind)]; }
    const Ad& AdOf(FullScreenAds kind) const { return _ads[static_cast<int>(kind)]; }

    // All kinds share the counter, so identifiers don't repeat: a rewarded video loaded first is
    // rewarded_1, and a banner after it banner_2.
    AdInfo NextAd(const char* name, double revenue)
    {
        return {"Test Network", Format("{0}_{1}", name, ++_adCount), revenue};
    }

    void FinishLoading(FullScreenAds kind, bool isSuccess)
    {
        // A failed load leaves the slot as it was, so an ad that was ready stays ready.
        if (!isSuccess)
            return EventsOf(kind).LoadFailed.Raise(NothingToShow);
        const char* name = kind == FullScreenAds::Interstitial ? "interstitial" : "rewarded";
        // The slot is filled before Loaded is raised, so that a listener who asks IsReady at once
        // gets true.
        AdOf(kind) = {true, NextAd(name, FullScreenRevenue)};
        EventsOf(kind).Loaded.Raise(AdOf(kind).info);
    }

    void Display(FullScreenAds kind, bool isSuccess)
    {
        AdEvents& events = EventsOf(kind);
        if (!isSuccess)
            return events.DisplayFailed.Raise({"Unspecified", "The ad can't be shown"});

        // A copy, because a Load that finishes while this ad is open overwrites the slot, and
        // Hidden must name the ad that was shown.
        const AdInfo info = AdOf(kind).info;
        const auto ad = TestAd::Show(kind == FullScreenAds::RewardedVideo ? RewardSeconds : 0);
        ad->OnRewardEarned = Guard(this, [&events] { events.RewardReceived.Raise(); });
        ad->OnClosed = Guard(this, [&events, info] { events.Hidden.Raise(info); });
        events.Displayed.Raise(info);
        events.RevenuePaid.Raise(info);
    }

    bool _isInitialized = false;
    Ad _ads[2];
    int _adCount = 0;
    Ref<TestBanner> _banner;
};
} // namespace

std::unique_ptr<AdvertisingService> AdvertisingService::Create()
{
    return std::make_unique<SimulatedAdvertising>();
}
