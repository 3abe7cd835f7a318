#include "tests/services/analytics/AnalyticsFixture.h"

namespace
{
class AnalyticsControllerTest : public AnalyticsFixture
{
};
} // namespace

TEST_F(AnalyticsControllerTest, TellsEachServiceWhatItTakesInOrder)
{
    StartServices();
    const struct
    {
        std::function<void(AnalyticsController&)> send;
        std::string story;
    } cases[] = {
        {[](auto& a) { a.SendLocalUserDataInitializedEvent(); },
         "analytics:local_user_data_initialized attribution:local_user_data_initialized "},
        {[](auto& a) { a.SendDay1RetentionEvent(); },
         "analytics:retention1 social:retention1 social:fb_mobile_complete_registration attribution:retention1 "},
        {[](auto& a) { a.SendDay30RetentionEvent(); }, "analytics:retention30 social:retention30 attribution:retention30 "},
        {[](auto& a) { a.SendLevelStartEvent("Solitaire"); },
         R"(analytics:level_start("mini_game":"Solitaire") gameAnalytics:SendProgression("status":"Start","level":"Solitaire") )"},
        {[](auto& a) { a.SendLevelEndEvent("solitaire", 12.5f, 0, 0, 7); },
         R"(analytics:level_end("mini_game":"solitaire","time":12.5,"collected_crystal":0,"score":0,"weekly_score":7) )"
         R"(gameAnalytics:SendProgression("status":"Complete","level":"solitaire","score":0) )"},
        {[](auto& a) { a.SendZodOdoroTutorialCompletedEvent(); },
         R"(analytics:zod_odoro_tutorial_completed gameAnalytics:SendProgression("status":"Complete","level":"tutorial-zod_odoro") )"},
        {[](auto& a) { a.SendEggTutorialCompletedEvent(); },
         "analytics:egg_tutorial_completed social:egg_tutorial_completed attribution:egg_tutorial_completed "},
        {[](auto& a) { a.SenButtonClicked("pause_home_button"); }, R"(analytics:button_clicked("button_name":"pause_home_button") )"},
        {[](auto& a) { a.SendHatchEggEvent(PetEggTypes::Silver, "p1", 2.5f); },
         R"(analytics:hatch_egg_silver("pet_id":"p1","rarity":2.5) )"},
        {[](auto& a) { a.SendClaimDailyGiftEvent(DailyGiftTypes::ThreeTimeWithAd); }, "analytics:daily_gift_claim_threetimewithad "},
        {[](auto& a) { a.SendPowerUpUseEvent(MinigameTypes::ZodOdoro, PowerUpTypes::Type2); },
         R"(analytics:power_up_use("minigame_type":"zododoro","power_up_type":"type2") )"},
        {[](auto& a) { a.SendDailyLimitReachedEvent(MinigameTypes::Redezo); }, R"(analytics:daily_limit_reached("mini_game":"") )"},
        {[](auto& a) { a.SendInterstitialShowCountEvent(74); }, ""},
        {[](auto& a) { a.SendInterstitialShowCountEvent(75); },
         "analytics:interstitial_show_75 attribution:interstitial_show_75 social:interstitial_show_75 "},
        {[](auto& a) { a.SendCrossPromoClickedEvent("Banner"); }, "analytics:cross_promo_click_banner social:cross_promo_click_banner "},
        {[](auto& a) { a.SendKivoTotalRevenueEvent(0.125f); },
         R"(analytics:kivo_total_revenue("value":0.125,"currency":"USD") attribution:kivo_total_revenue("kivo_revenue":"0.13") )"
         R"(social:kivo_total_revenue("value":0.125) )"},
    };
    for (const auto& c : cases)
    {
        c.send(*_analytics);
        EXPECT_EQ(Story(), c.story);
    }
}

TEST_F(AnalyticsControllerTest, OnlySomeEventsWaitForTheService)
{
    _analytics->SendMainMenuSceneOpenedEvent();
    _analytics->SendPetUseEvent("7");
    _analytics->SendSignupEvent();
    Advance(60);
    EXPECT_EQ(Story(), "");

    _firebase->InitializeFirebase([this](bool) { _analytics->SendFirebaseInitializedEvent(); });
    Advance(1);
    EXPECT_EQ(Story(), R"(analytics:CheckAndFixDependencies analytics:SetCollectionEnabled("isEnabled":true) )"
                       "analytics:firebase_initialized analytics:main_menu_scene_opened ");

    for (int i = 0; i < 2; ++i)
        _analytics->SendSignupEvent();
    EXPECT_EQ(Story(), "analytics:signup ");

    _analytics->SendAdvertisementFreezeEvent("Interstitial", "Some", "c1");
    Advance(0.9);
    EXPECT_EQ(Story(), "");
    Advance(0.2);
    EXPECT_EQ(Story(), R"(analytics:ad_freeze("ad_type":"Interstitial","network_name":"Some","creative_identifier":"c1") )");
}

TEST_F(AnalyticsControllerTest, CrystalMilestonesComeOnceAndInOrder)
{
    StartServices();
    _user->SetMinigameTotalCrystalCollectCount(400);
    _analytics->SendMinigameTotalCrystalCollectCountEvent();
    EXPECT_EQ(Story(), "");

    _user->SetMinigameTotalCrystalCollectCount(2100);
    _analytics->SendMinigameTotalCrystalCollectCountEvent();
    _analytics->SendMinigameTotalCrystalCollectCountEvent();
    EXPECT_EQ(Story(), "analytics:total_crystal_500 social:total_crystal_500 attribution:total_crystal_500 "
                       "analytics:total_crystal_1000 social:total_crystal_1000 attribution:total_crystal_1000 "
                       "analytics:total_crystal_2000 social:total_crystal_2000 attribution:total_crystal_2000 ");
    EXPECT_EQ(_user->GetLastMinigameTotalCrystalCollectSendCount(), 2000);
}

TEST_F(AnalyticsControllerTest, PlayCountsAreReportedAtSomeNumbers)
{
    StartServices();
    _user->SetMinigameTotalPlayCount(3);
    _analytics->SendMinigameTotalPlayCountEvent();
    EXPECT_EQ(Story(), "analytics:total_play_3 social:total_play_3 social:fb_mobile_tutorial_completion attribution:total_play_3 ");

    _user->SetMinigameTotalPlayCount(61);
    _user->SetMinigameZazuzozPlayCount(7);
    _analytics->SendMinigameTotalPlayCountEvent();
    _analytics->SendMinigameZazuzozPlayCountEvent();
    EXPECT_EQ(Story(), "");
}

TEST_F(AnalyticsControllerTest, PlayTimeCountsFromTheServicesStartInThisRun)
{
    // Another run of the app, by a player who has once played for a minute.
    _user->SetLastPlayTimeSendMinutes(1);
    _analytics->Destroy();
    _analytics = Scenes::PersistentRoot().AddChild("Persistent").Add<AnalyticsController>();
    Start();
    Start(); // anew: the timers have begun already

    Advance(200);
    StartServices();
    Advance(175 - 6);
    EXPECT_EQ(Story(), "analytics:play_60_seconds analytics:play_60_seconds "
                       "analytics:play_2_minutes social:play_2_minutes attribution:play_2_minutes ");
    Start();
    Advance(6);
    EXPECT_EQ(_user->GetLastPlayTimeSendMinutes(), 3) << "the game has started anew meanwhile";
    EXPECT_EQ(Story(), "") << "and its services don't run yet";
}

TEST_F(AnalyticsControllerTest, APurchaseIsReportedToAll)
{
    StartServices();
    CompletedPurchase purchase{ProductTypes::Gold1000, "tovaro.gold1000", "t1"};
    purchase.receipt = R"({"Store":"GooglePlay","Payload":"{\"json\":\"data\",\"signature\":\"sign\"}"})";
    purchase.currency = "EUR";
    purchase.amount = 4.99;
    purchase.priceInUsd = 5;
    _user->AddTotalLifeTimeValue(3.5f);
    _analytics->OnPurchaseItemSucceed(purchase);
    EXPECT_EQ(Story(),
              R"(social:LogPurchase("price":4.99,"currency":"EUR","fb_num_items":1,"fb_content_type":"Gold1000",)"
              R"("fb_content_id":"tovaro.gold1000","fb_currency":"EUR","isSubscriptionProduct":0) )"
              R"(analytics:kivo_total_revenue("currency":"EUR","productId":"tovaro.gold1000","amount":4.99) )"
              R"(attribution:ValidateAndSendInAppPurchase("publicKey":"","signature":"sign","purchaseData":"data","price":"3.49","currency":"EUR") )"
              R"(gameAnalytics:SendBusiness("currency":"EUR","amount":4,"itemType":"Pack","itemId":"Gold1000","cartType":"Default",)"
              R"("purchaseData":"data","signature":"sign") )"
              R"(analytics:kivo_total_revenue("value":3.5,"currency":"USD") attribution:kivo_total_revenue("kivo_revenue":"3.50") )"
              R"(social:kivo_total_revenue("value":3.5) )"
              "analytics:one_dollar social:one_dollar analytics:three_dollar social:three_dollar ");

    purchase.alreadyPurchased = true;
    _analytics->OnPurchaseItemSucceed(purchase);
    EXPECT_EQ(Story(), "");

    purchase.alreadyPurchased = false;
    purchase.receipt = R"({"Store":"GooglePlay"})";
    _analytics->OnPurchaseItemSucceed(purchase);
    const std::string story = Story();
    EXPECT_NE(story.find(R"(crashLog:LogException("description":"A store receipt can't be read"))"), story.npos) << story;
    EXPECT_EQ(story.find("ValidateAndSend"), story.npos);
}
