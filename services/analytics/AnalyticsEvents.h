/*
 * Lists the reported events as compile-time constants, each with its name and the sinks it goes
 * to. AnalyticsController reads them: Send and SendNamed go through the sinks in the order given,
 * and Tell decides what each sink gets. Changing who hears of an event means changing its list
 * here, while a new kind of sink also needs a branch in Tell. The controller's table for the
 * social network matches some names by text, so a name changed here must be changed there too.
 */
#pragma once

// Who is told of an event. A service that hasn't started drops what it is told.
enum class Sink
{
    // Has to stay first: places left out in a list of sinks are zero, which must mean nobody.
    None,
    // Passed on at once or, without a Firebase controller, dropped; it isn't held back until
    // Firebase starts.
    Analytics,
    AnalyticsOnceStarted, // the only one that waits
    Social,
    SocialOwnName, // also under a name that the social network knows, if it has one for this event
    Attribution
};

// An event without a list goes to analytics. A list replaces that default, so analytics must be
// named in it if it is to hear of the event.
struct AnalyticsEvent
{
    const char* name; // "{0}" stands for a value
    // Four places, all taken by Retention; a list with a fifth sink won't compile until the array
    // grows.
    Sink sinks[4] = {Sink::Analytics};
};

// Everything that is reported: its name, which the services' dashboards know, and who is told, in order.
// The game-analytics service hears of levels and tutorials besides, and in its own words.
namespace events
{
using enum Sink;

// Start-up and scenes.
constexpr AnalyticsEvent Signup{"signup"};
constexpr AnalyticsEvent LocalUserDataInitialized{"local_user_data_initialized", {Analytics, Attribution}};
constexpr AnalyticsEvent FirebaseInitialized{"firebase_initialized", {Analytics, Attribution}};
constexpr AnalyticsEvent FirebaseTokenInitialized{"firebase_token_initialized", {Analytics, Attribution}};
constexpr AnalyticsEvent ServerUserDataInitialized{"server_user_data_initialized", {Analytics, Attribution}};
constexpr AnalyticsEvent LobbySceneOpened{"lobby_scene_opened", {AnalyticsOnceStarted}};
constexpr AnalyticsEvent MainMenuSceneOpened{"main_menu_scene_opened", {AnalyticsOnceStarted}};
constexpr AnalyticsEvent ConnectionStatus{"connection_status"};
constexpr AnalyticsEvent ReferralInvitationInstall{"referral_invitation_install"};
constexpr AnalyticsEvent ReferralInvitationAccept{"referral_invitation_accept"};

// How long players stay.
constexpr AnalyticsEvent Retention{"retention{0}", {AnalyticsOnceStarted, Social, SocialOwnName, Attribution}};
// To analytics alone, unlike the minutes below, which the social network and attribution hear of
// as well.
constexpr AnalyticsEvent Play60Seconds{"play_60_seconds"};
// A 5 in the open place gives play_5_minutes.
constexpr AnalyticsEvent PlayMinutes{"play_{0}_minutes", {Analytics, Social, Attribution}};

// Games.
constexpr AnalyticsEvent LevelStart{"level_start", {AnalyticsOnceStarted}};
constexpr AnalyticsEvent LevelEnd{"level_end"};
// The social network hears of total_play_3 twice: under this name through Social and by its own
// through SocialOwnName. A count without a row in the controller's table, such as 5, reaches it
// only once.
constexpr AnalyticsEvent TotalPlay{"total_play_{0}", {Analytics, Social, SocialOwnName, Attribution}};
// Reported as zod_odoro, though the constant and its operation say Blast.
constexpr AnalyticsEvent BlastPlay{"zod_odoro_play_{0}", {Analytics, Social, Attribution}};
constexpr AnalyticsEvent SolitairePlay{"solitaire_play_{0}", {Analytics, Social, Attribution}};
constexpr AnalyticsEvent RedezoPlay{"redezo_play_{0}", {Analytics, Social, Attribution}};
constexpr AnalyticsEvent ZazuzozPlay{"zazuzoz_play_{0}", {Analytics, Social, Attribution}};
constexpr AnalyticsEvent TotalCrystal{"total_crystal_{0}", {Analytics, Social, Attribution}};
constexpr AnalyticsEvent RedezoCrystal{"redezo_crystal_{0}", {Analytics, Social, Attribution}};
constexpr AnalyticsEvent ZazuzozCrystal{"zazuzoz_crystal_{0}", {Analytics, Social, Attribution}};
constexpr AnalyticsEvent DailyLimitReached{"daily_limit_reached"};
constexpr AnalyticsEvent RedezoTimerFinish{"redezo_timer_finish"};

// Tutorials.
constexpr AnalyticsEvent EggTutorialStarted{"egg_tutorial_started", {Analytics, Social, Attribution}};
constexpr AnalyticsEvent EggTutorialCompleted{"egg_tutorial_completed", {Analytics, Social, Attribution}};
constexpr AnalyticsEvent GamesTutorialStarted{"game_page_tutorial_started", {Analytics, Social, Attribution}};
constexpr AnalyticsEvent GamesTutorialCompleted{"game_page_tutorial_completed", {Analytics, Social, Attribution}};
// Unlike the egg and games tutorials, these three wait for Firebase and go to no other sink.
constexpr AnalyticsEvent ZodOdoroTutorialCompleted{"zod_odoro_tutorial_completed", {AnalyticsOnceStarted}};
constexpr AnalyticsEvent RedezoTutorialCompleted{"redezo_tutorial_completed", {AnalyticsOnceStarted}};
constexpr AnalyticsEvent ZivivarTutorialCompleted{"zivivar_tutorial_completed", {AnalyticsOnceStarted}};

// Buttons and screens.
constexpr AnalyticsEvent ButtonClicked{"button_clicked"};
// None of the button and screen events gives a list, so they go to analytics alone and don't wait
// for it.
constexpr AnalyticsEvent CrystalPopupClaimX1{"crystal_popup_claim_x1"};
constexpr AnalyticsEvent CrystalPopupClaimX2{"crystal_popup_claim_x2"};
constexpr AnalyticsEvent CrystalProgressRewardPageClaimX1{"crystal_progress_reward_page_claim_x1"};
constexpr AnalyticsEvent CrystalProgressRewardPageClaimX2{"crystal_progress_reward_page_claim_x2"};
constexpr AnalyticsEvent RedezoUnlockedPiecePageClaim{"redezo_unlocked_piece_page_claim"};
constexpr AnalyticsEvent RevivePopupRevive{"revive_popup_revive"};
constexpr AnalyticsEvent EarnPowerUpWithRewardedAd{"earn_power_up_popup_earn_with_rewarded_ad"};
constexpr AnalyticsEvent EarnPowerUpWithGold{"earn_power_up_popup_earn_with_gold"};
constexpr AnalyticsEvent LeaderboardHome{"leaderboard_home_click"};
constexpr AnalyticsEvent LeaderboardNext{"leaderboard_next_click"};
constexpr AnalyticsEvent MinigameResultPageNext{"minigame_result_page_next_click"};
constexpr AnalyticsEvent Metaverse{"metaverse_click"};
constexpr AnalyticsEvent LobbyMenu{"lobby_menu_click"};
constexpr AnalyticsEvent MenuGames{"menu_games_click"};
constexpr AnalyticsEvent RateUsRateButtonClicked{"rate_us_rate_button_clicked"};
constexpr AnalyticsEvent RateUsStarAmountClicked{"rate_us_star_amount_clicked"};

// Pets, gifts and power-ups.
constexpr AnalyticsEvent ChangeNickname{"change_nickname"};
constexpr AnalyticsEvent ChangePetName{"change_pet_name"};
constexpr AnalyticsEvent PetUse{"pet_use"};
constexpr AnalyticsEvent HatchEgg{"hatch_egg_{0}"};
// Completed with the type in lower case, as PowerUpClaim is, so the names in use depend on the
// enum's types.
constexpr AnalyticsEvent DailyGiftClaim{"daily_gift_claim_{0}"};
constexpr AnalyticsEvent PowerUpUse{"power_up_use"};
constexpr AnalyticsEvent PowerUpEarnFromRewardedAd{"power_up_earn_from_rewarded_ad"};
constexpr AnalyticsEvent PowerUpEarnFromGold{"power_up_earn_from_gold_ad"};
constexpr AnalyticsEvent PowerUpClaim{"power_up_claim_{0}"};
constexpr AnalyticsEvent CrystalProgressRewardClaimDuration{"crystal_progress_reward_claim_duration"};
constexpr AnalyticsEvent LandCrystalCollect{"land_crystal_event_collect"};

// Advertisements and revenue.
constexpr AnalyticsEvent ShowInterstitial{"show_interstitial"};
constexpr AnalyticsEvent ShowRewarded{"show_rewarded"};
constexpr AnalyticsEvent RewardedVideo{"rewarded_video"};
constexpr AnalyticsEvent AdFreeze{"ad_freeze", {AnalyticsOnceStarted}};
// Nothing but the open place: the state that SendAdvertisementEvent gets is the whole name.
constexpr AnalyticsEvent AdvertisementState{"{0}"};
// Without Social, the social network hears of interstitials only where the controller's table has
// a row: 75 and 90 have one, 50 doesn't.
constexpr AnalyticsEvent InterstitialShow{"interstitial_show_{0}", {Analytics, Attribution, SocialOwnName}};
constexpr AnalyticsEvent CrossPromoShow{"cross_promo_show_{0}", {Analytics, Social}};
constexpr AnalyticsEvent CrossPromoClick{"cross_promo_click_{0}", {Analytics, Social}};
constexpr AnalyticsEvent CrossPromoShowLevelEnd{"cross_promo_show_level_end", {Analytics, Social}};
constexpr AnalyticsEvent CrossPromoClickLevelEnd{"cross_promo_click_level_end", {Analytics, Social}};
// Has no Social sink, so the social network gets this and the next only under its own names; both
// have a row in the controller's table.
constexpr AnalyticsEvent OneDollar{"one_dollar", {Analytics, SocialOwnName}};
constexpr AnalyticsEvent ThreeDollar{"three_dollar", {Analytics, SocialOwnName}};
// The attribution service and the social network get the amount in forms of their own, in this order.
constexpr AnalyticsEvent KivoTotalRevenue{"kivo_total_revenue"};
constexpr AnalyticsEvent KivoAdvertisementRevenue{"kivo_ad_revenue"};
} // namespace events
