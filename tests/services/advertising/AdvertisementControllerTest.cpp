#include "services/advertising/AdvertisementController.h"

#include "engine/core/Time.h"
#include "engine/data/Preferences.h"
#include "services/advertising/provider/TestAd.h"
#include "services/advertising/provider/TestBanner.h"
#include "tests/services/analytics/AnalyticsFixture.h"

namespace
{
class Bystander : public Component
{
};

class AdvertisementControllerTest : public AnalyticsFixture
{
protected:
    // A run of the app by a player who has played before.
    void SetUp() override
    {
        AnalyticsFixture::SetUp();
        StartApp();
        Advance(12);
        _user->IncreaseMinigameTotalPlayCount();
        Story();
    }

    void StartApp()
    {
        FrameLoop::Start(Hooks());
        auto& persistent = Scenes::PersistentRoot().AddChild("Persistent");
        _analytics = persistent.Add<AnalyticsController>();
        _ads = persistent.Add<AdvertisementController>();
        Start();
        Story();
        _ads->StartInitializeAdvertisement();
    }

    void ShowInterstitial(const std::string& placement)
    {
        _ads->ShowInterstitial(&*_ads, placement, Tell("opened"), Tell("closed"));
    }
    void ShowRewardedVideo() { _ads->ShowRewardedVideo(&*_ads, "ReviveOffer", Tell("opened"), Tell("closed")); }
    void CloseAd() { Find<TestAd>()->OnCloseButtonClicked(); }

    // What whoever asked for an ad was told since the last call: "opened 1 closed 1 "
    std::string Told() { return std::exchange(_told, ""); }
    Callback<bool> Tell(const char* what)
    {
        return [this, what](bool value) { _told += std::string(what) + (value ? " 1 " : " 0 "); };
    }

    Ref<AdvertisementController> _ads;
    std::string _told;
};
} // namespace

TEST_F(AdvertisementControllerTest, TheFirstMinuteEverIsFreeOfAds)
{
    Preferences::DeleteAll();
    StartApp();
    Time::SetScale(0); // the game is paused
    Advance(59.9);
    EXPECT_EQ(Story(), "");
    Advance(0.2);
    EXPECT_EQ(Story(), R"(advertising:Initialize("sdkKey":"***") )");

    double initialized = 0;
    std::string loads;
    _ads->OnAdvertisementInitialized.Subscribe([&](bool) { initialized = Now(); });
    const auto listening = ServiceJournal::Written().Subscribe([&](const std::string& line)
    {
        for (const char* call : {"CreateBanner", "Load"})
            if (line.find(Format(R"("call":"{0}")", call)) != line.npos)
                loads += Format("{0} after {1:0.0} s, ", call, Now() - initialized);
    });
    Advance(12);
    EXPECT_EQ(loads, "CreateBanner after 6.0 s, Load after 8.0 s, Load after 10.0 s, ");
    Story();
    _ads->StartInitializeAdvertisement(); // the game has started anew
    Advance(70);
    EXPECT_EQ(Story(), "");
    Subscription(listening).End();

    StartApp();
    Frame();
    EXPECT_EQ(Story(), R"(advertising:Initialize("sdkKey":"***") )");
}

TEST_F(AdvertisementControllerTest, InterstitialsKeepTheirDistance)
{
    _user->SetMinigameTotalPlayCount(0);
    DeviceClock::Advance(100);
    ShowInterstitial("EndGame");
    ShowInterstitial("AdBreak");
    EXPECT_EQ(Told(), "opened 0 closed 0 opened 0 closed 0 ");

    _user->SetMinigameTotalPlayCount(1);
    ShowInterstitial("EndGame");
    EXPECT_EQ(Told(), "");
    Advance(1);
    EXPECT_EQ(Told(), "opened 1 ");
    CloseAd();
    EXPECT_EQ(Told(), "closed 1 ");

    const double closed = DeviceClock::UtcSeconds();
    StayAway(600);
    const struct
    {
        int secondsLater;
        bool isAllowed;
    } cases[] = {{600, false}, {600 + 59, false}, {600 + 60, true}};
    for (const auto& [secondsLater, isAllowed] : cases)
    {
        DeviceClock::Set(closed + secondsLater);
        EXPECT_EQ(_ads->IsInterstitialShowAvailable("EndGame"), isAllowed) << secondsLater;
        EXPECT_TRUE(_ads->IsInterstitialShowAvailable("AdBreak"));
    }
}

TEST_F(AdvertisementControllerTest, OnlyTimeAwayAfterAPauseIsLeftOut)
{
    struct Resuming : AdvertisementController
    {
        using AdvertisementController::OnAppPause;
    };
    const auto ads = Scenes::PersistentRoot().AddChild("Ads").Add<Resuming>();
    ControllerManager::OnInitialized.Raise();
    const int before = _user->GetLastInterstitialWatchTimestamp();
    Advance(30);
    ads->OnAppPause(false);
    EXPECT_EQ(_user->GetLastInterstitialWatchTimestamp(), before);
}

TEST_F(AdvertisementControllerTest, ARewardIsEarnedByWatching)
{
    const struct
    {
        const char* name;
        bool isRewardTold;
        double seconds;
        std::string told;
        int rewards;
    } cases[] = {
        {"to the end", true, 6, "opened 1 closed 1 ", 1},
        {"to the end, and on", true, 30, "opened 1 closed 1 ", 1},
        {"not to the end", true, 4, "opened 1 closed 0 ", 0},
        {"for 19 s, with a network that forgets rewards", false, 19, "opened 1 closed 0 ", 0},
        {"for 25 s, with such a network", false, 25, "opened 1 closed 1 ", 1},
    };
    int rewards = 0;
    _ads->OnRewardedAdRewarded.Subscribe([&] { ++rewards; });
    for (const auto& c : cases)
    {
        rewards = 0;
        ShowRewardedVideo();
        Advance(0.4);
        if (!c.isRewardTold)
            Find<TestAd>()->OnRewardEarned = {};
        Advance(c.seconds - 0.4);
        CloseAd();
        Advance(2);
        EXPECT_EQ(Told(), c.told) << c.name;
        EXPECT_EQ(rewards, c.rewards) << c.name;
    }
    EXPECT_FALSE(_ads->IsInterstitialShowAvailable("EndGame")) << "a rewarded video counts too";
}

TEST_F(AdvertisementControllerTest, WhatFailsIsToldAndLoadedAgain)
{
    DeviceClock::Advance(100);
    ShowInterstitial("EndGame");
    _ads->_service->Interstitial.DisplayFailed.Raise({"Some", "error"});
    EXPECT_EQ(Told(), "opened 0 closed 0 ");
    EXPECT_FALSE(_ads->IsInterstitialLoaded());
    ShowInterstitial("EndGame");
    EXPECT_EQ(Told(), "opened 0 closed 0 ") << "nothing is loaded";
    Advance(1.4);
    EXPECT_TRUE(_ads->IsInterstitialLoaded());

    Story();
    _ads->_service->RewardedVideo.LoadFailed.Raise({"NoFill", ""});
    _ads->_service->RewardedVideo.LoadFailed.Raise({"NoFill", ""});
    Advance(9.9);
    EXPECT_EQ(Story(), "");
    Advance(0.2);
    EXPECT_EQ(Story(), R"(advertising:Load("adUnit":"") )");
}

TEST_F(AdvertisementControllerTest, EachRequestHasItsOwnAdAndItsOwnEnd)
{
    ShowRewardedVideo();
    ShowRewardedVideo();
    EXPECT_EQ(Told(), "opened 0 closed 0 ") << "the first is still to open";
    Advance(6);
    ShowRewardedVideo();
    EXPECT_EQ(Told(), "opened 1 opened 0 closed 0 ");
    EXPECT_FALSE(_ads->IsRewardedVideoLoaded());
    ASSERT_TRUE(_ads->IsInterstitialLoaded());
    ShowInterstitial("AdBreak");
    EXPECT_EQ(Told(), "opened 0 closed 0 ") << "never two ads at once";
    CloseAd();
    EXPECT_EQ(Told(), "closed 1 ");

    // Whoever is gone hears nothing, and whoever fails spoils nothing.
    auto& owner = Scenes::PersistentRoot().AddChild("Owner");
    const auto gone = owner.Add<Bystander>();
    Advance(2);
    _ads->ShowRewardedVideo(&*gone, "ReviveOffer", Tell("opened"), Tell("closed"));
    owner.Destroy();
    Advance(1);
    CloseAd();
    EXPECT_EQ(Told(), "");
    Advance(2);
    ExpectError("broken");
    _ads->ShowRewardedVideo(&*_ads, "ReviveOffer", {}, [](bool) { throw std::runtime_error("broken"); });
    Advance(1);
    CloseAd();
    Advance(2);
    EXPECT_TRUE(_ads->IsRewardedVideoLoaded());
}

// Whoever waits for the end of an ad would wait for ever.
TEST_F(AdvertisementControllerTest, AServiceThatRanBeforeTheGameIsHeardToo)
{
    _ads = Scenes::PersistentRoot().AddChild("Ads").Add<AdvertisementController>();
    ControllerManager::OnInitialized.Raise();
    _ads->_service->Initialize("");
    Advance(1);
    _ads->StartInitializeAdvertisement();
    Advance(1);
    ShowInterstitial("AdBreak");
    EXPECT_EQ(Told(), "opened 0 closed 0 ") << "now it loads";
    Advance(1);
    ShowInterstitial("AdBreak");
    Advance(1);
    CloseAd();
    EXPECT_EQ(Told(), "opened 1 closed 1 ");
}

TEST_F(AdvertisementControllerTest, TheBannerGoesWithTheNewsThatAdsArePaidFor)
{
    _ads->ShowBanner();
    EXPECT_TRUE(FindActive<TestBanner>());
    _user->SetIsAdsRemoved(true);
    _user->OnUserAuthFlowCompleted.Raise();
    EXPECT_FALSE(_ads->IsBannerShown());
    EXPECT_FALSE(FindActive<TestBanner>());
}

TEST_F(AdvertisementControllerTest, RevenueIsReportedInTenths)
{
    StartServices();
    const char* afterEachAd[] = {"", "",
                                 R"(analytics:kivo_total_revenue("value":0.12,"currency":"USD") )"
                                 R"(attribution:kivo_total_revenue("kivo_revenue":"0.12") )"
                                 R"(social:kivo_total_revenue("value":0.12) )"
                                 R"(analytics:kivo_ad_revenue("value":0.12,"currency":"USD") )"
                                 R"(attribution:kivo_ad_revenue("kivo_revenue":"0.12") )"
                                 R"(social:kivo_ad_revenue("value":0.12) )"};
    for (const char* expected : afterEachAd)
    {
        _ads->_service->Interstitial.RevenuePaid.Raise({"Some", "c1", 0.04});
        _ads->_service->Banner.RevenuePaid.Raise({"Some", "c1", -5});
        EXPECT_EQ(Story(), expected);
    }
    EXPECT_EQ(_user->GetCurrentAdLifeTimeValue(), 0);
    EXPECT_FLOAT_EQ(_user->GetTotalAdLifeTimeValue(), 0.12f);
}

TEST_F(AdvertisementControllerTest, AnAppThatEndsBehindAnAdIsReported)
{
    const std::string frozen = R"(analytics:ad_freeze("ad_type":"Interstitial","network_name":"Test Network",)"
                               R"("creative_identifier":"interstitial_)";
    const struct
    {
        bool isClosed;
        int secondsLater;
        bool isReported;
    } cases[] = {{false, 100, true}, {false, 300, false}, {true, 1, false}};
    for (const auto& c : cases)
    {
        Preferences::Open(DataFolder());
        StartApp();
        _user->SetMinigameTotalPlayCount(1);
        Advance(72);
        ShowInterstitial("AdBreak");
        Advance(1);
        if (c.isClosed)
        {
            CloseAd();
            StayAway(1);
        }

        // Killed: only what is on the disk remains.
        DeviceClock::Advance(c.secondsLater);
        Preferences::Open(DataFolder());
        StartApp();
        _firebase->InitializeFirebase({});
        Advance(2);
        EXPECT_EQ(Story().find(frozen) != std::string::npos, c.isReported) << c.secondsLater;
        EXPECT_FALSE(Preferences::Has("AdvertisementFreezeStatus"));
    }
}
