/*
 * Gives the game one operation for each thing to report and keeps the services behind it. The
 * inline operations that report something pick an event from AnalyticsEvents.h and hand it to
 * Send, or to SendNamed when the name has a place to fill; both call Tell once for each sink. Tell
 * relies on the controllers that InitializeControllers has fetched. Before that, events are
 * dropped, save those that wait for Firebase to start.
 */
#pragma once
#include <string>

#include "backend/records/DailyGifts.h"
#include "backend/records/PowerUps.h"
#include "engine/core/Format.h"
#include "foundation/registry/PersistentController.h"
#include "foundation/types/ATTStatus.h"
#include "foundation/types/MinigameTypes.h"
#include "foundation/types/PetEggTypes.h"
#include "plugins/providers/ServiceValue.h"
#include "services/analytics/AnalyticsEvents.h"
#include "services/receipts/CompletedPurchase.h"

// Named only in a pointer to member below, for which a declaration is enough.
class UserValues;

// Reports what happens in the game to the analytics services: one operation for each event.
// AnalyticsEvents.h tells which service is told what.
class AnalyticsController : public PersistentController
{
public:
    AnalyticsController() : PersistentController(&ControllerManager::AnalyticsController, this) {}

    // Start-up and scenes.
    void SendLocalUserDataInitializedEvent() { Send(events::LocalUserDataInitialized); }
    virtual void SendFirebaseInitializedEvent() { Send(events::FirebaseInitialized); }
    void SendFirebaseTokenInitializedEvent() { Send(events::FirebaseTokenInitialized); }
    void SendServerUserDataInitializedEvent() { Send(events::ServerUserDataInitialized); }
    virtual void SendIDFAStatusEvent(ATTStatus) {}       // nobody is told yet
    virtual void SendATTPopupResponseEvent(ATTStatus) {} // likewise
    void SendAbTestEvents(const std::string& abName, int abStatus); // the support log only
    void SendSignupEvent(); // once for a player
    // A scene can open before Firebase has started, so this event and the next wait for it instead
    // of being dropped.
    virtual void SendLobbySceneOpenedEvent() { Send(events::LobbySceneOpened); }
    virtual void SendMainMenuSceneOpenedEvent() { Send(events::MainMenuSceneOpened); }
    void SendConnectionStatusEvent(const std::string& connectionName, const std::string& status);
    // InitializeControllers subscribes this and the next to the attribution controller, so they go
    // out without a call from the game.
    void SendReferralInvitationInstallEvent() { Send(events::ReferralInvitationInstall); }
    void SendReferralInvitationAcceptEvent() { Send(events::ReferralInvitationAccept); }

    // The player has come back so many days after the first one.
    void SendDay1RetentionEvent() { SendNamed(events::Retention, 1); }
    // The number completes retention{0}: 2 gives retention2. All these days go to the same four
    // sinks, but only retention1 has a row in the table of the social network's own names.
    void SendDay2RetentionEvent() { SendNamed(events::Retention, 2); }
    void SendDay3RetentionEvent() { SendNamed(events::Retention, 3); }
    void SendDay4RetentionEvent() { SendNamed(events::Retention, 4); }
    void SendDay5RetentionEvent() { SendNamed(events::Retention, 5); }
    void SendDay6RetentionEvent() { SendNamed(events::Retention, 6); }
    void SendDay7RetentionEvent() { SendNamed(events::Retention, 7); }
    void SendDay14RetentionEvent() { SendNamed(events::Retention, 14); }
    void SendDay30RetentionEvent() { SendNamed(events::Retention, 30); }

    // Games: GameEvents.cpp.
    void SendLevelStartEvent(const std::string& miniGameName);
    void SendLevelEndEvent(const std::string& miniGameName, float time, float collectedCrystal, int allTimeScore,
                           int weeklyScore);
    virtual void SendDailyLimitReachedEvent(MinigameTypes minigameType);
    void SendRedezoTimerFinishEvent() { Send(events::RedezoTimerFinish); }

    // Each sends what the player's counter has just reached or passed: Milestones.cpp.
    void SendMinigameTotalPlayCountEvent();
    void SendMinigameBlastPlayCountEvent();
    void SendMinigameSolitairePlayCountEvent();
    void SendMinigameRedezoPlayCountEvent();
    void SendMinigameZazuzozPlayCountEvent();
    void SendMinigameTotalCrystalCollectCountEvent();
    void SendMinigameRedezoCrystalCollectCountEvent();
    void SendMinigameZazuzozCrystalCollectCountEvent();
    void SendTotalLifeTimeValueEvent();

    // Tutorials.
    void SendEggTutorialStartedEvent() { Send(events::EggTutorialStarted); }
    void SendEggTutorialCompletedEvent() { Send(events::EggTutorialCompleted); }
    void SendGamesTutorialStartedEvent() { Send(events::GamesTutorialStarted); }
    void SendGamesTutorialCompletedEvent() { Send(events::GamesTutorialCompleted); }
    // AnalyticsEvents.h has completion events for these three tutorials but no start events,
    // unlike for the egg and games tutorials.
    void SendZodOdoroTutorialStartEvent();
    void SendRedezoTutorialStartEvent();
    void SendZivivarTutorialStartEvent();
    void SendZodOdoroTutorialCompletedEvent();
    void SendRedezoTutorialCompletedEvent();
    void SendZivivarTutorialCompletedEvent();

    // Buttons and screens.
    void SenButtonClicked(const std::string& buttonName) { Send(events::ButtonClicked, {{"button_name", buttonName}}); }
    // From here to MenuGamesClickedEvent the event's name tells the button; SenButtonClicked above
    // shares one name and puts the button into button_name.
    void CrystalPopupClaimX1ClickedEvent() { Send(events::CrystalPopupClaimX1); }
    void CrystalPopupClaimX2ClickedEvent() { Send(events::CrystalPopupClaimX2); }
    void CrystalProgressRewardPageClaimX1ClickedEvent() { Send(events::CrystalProgressRewardPageClaimX1); }
    void CrystalProgressRewardPageClaimX2ClickedEvent() { Send(events::CrystalProgressRewardPageClaimX2); }
    void RedezoUnlockedPiecePageClaimClickedEvent() { Send(events::RedezoUnlockedPiecePageClaim); }
    void RevivePopupReviveClickedEvent() { Send(events::RevivePopupRevive); }
    void EarnPowerUpWithRewardedAdClickedEvent() { Send(events::EarnPowerUpWithRewardedAd); }
    void EarnPowerUpWithGoldClickedEvent() { Send(events::EarnPowerUpWithGold); }
    void LeaderboardHomeClickedEvent() { Send(events::LeaderboardHome); }
    void LeaderboardNextClickedEvent() { Send(events::LeaderboardNext); }
    void MinigameResultPageNextClickedEvent() { Send(events::MinigameResultPageNext); }
    void MetaverseClickedEvent() { Send(events::Metaverse); }
    void LobbyMenuClickedEvent() { Send(events::LobbyMenu); }
    void MenuGamesClickedEvent() { Send(events::MenuGames); }
    void SendRateUsRateButtonClickedEvent() { Send(events::RateUsRateButtonClicked); }
    void SendRateUsStarAmountClickedEvent(float starAmount)
    {
        Send(events::RateUsStarAmountClicked, {{"star", starAmount}});
    }

    // Pets, gifts and power-ups: GameEvents.cpp.
    void SendChangeNicknameEvent(const std::string& oldName, const std::string& newName);
    void SendChangeNameEvent(const std::string& oldName, const std::string& newName); // of a pet
    void SendPetUseEvent(const std::string& petId) { Send(events::PetUse, {{"pet_id", petId}}); }
    void SendHatchEggEvent(PetEggTypes petEggType, const std::string& petId, float rarityScore);
    // The gift's type becomes part of the name, daily_gift_claim_ and the type in lower case, so
    // each type counts as an event of its own.
    virtual void SendClaimDailyGiftEvent(DailyGiftTypes type)
    {
        SendNamed(events::DailyGiftClaim, LowerCaseName(type));
    }
    virtual void SendPowerUpUseEvent(MinigameTypes minigameType, PowerUpTypes powerUpType);
    void SendPowerUpEarnFromRewardedAdEvent(MinigameTypes minigameType, PowerUpTypes powerUpType);
    virtual void SendPowerUpEarnFromGoldEvent(MinigameTypes minigameType, PowerUpTypes powerUpType);
    virtual void SendClaimPowerUpEvent(PowerUpTypes type) { SendNamed(events::PowerUpClaim, LowerCaseName(type)); }
    void SendCrystalProgressRewardClaimDurationEvent(int crystalAmount, float duration);
    // The amount is a value here and not part of the name, so all amounts share one event.
    void SendLandCrystalCollectEvent(int crystalAmount)
    {
        Send(events::LandCrystalCollect, {{"crystal", crystalAmount}});
    }

    // Advertisements and revenue: RevenueEvents.cpp. Amounts are US dollars.
    void SendShowInterstitialEvent() { Send(events::ShowInterstitial); }
    void SendShowRewardedEvent() { Send(events::ShowRewarded); }
    void SendRewardedVideoShowLocationEvent(const std::string& location);
    void SendAdvertisementFreezeEvent(const std::string& adType, const std::string& networkName,
                                      const std::string& creativeIdentifier);
    // The state is the whole event name, since the table has only {0} for it: a state of abc is
    // reported as abc. Whatever the caller passes therefore reaches analytics as a name.
    void SendAdvertisementEvent(const std::string& state) { SendNamed(events::AdvertisementState, state); }
    void SendInterstitialShowCountEvent(int showCount);
    void SendCrossPromoShowedEvent(const std::string& crossPromotionType);
    void SendCrossPromoClickedEvent(const std::string& crossPromotionType);
    // The name is fixed but has the form of the typed event: cross_promo_show_ completed with
    // level_end gives the same one.
    void SendCrossPromoLevelEndShowedEvent() { Send(events::CrossPromoShowLevelEnd); }
    void SendCrossPromoLevelEndClickedEvent() { Send(events::CrossPromoClickLevelEnd); }
    void SendKivoTotalRevenueEvent(float revenue);
    void SendKivoAdvertisementRevenueEvent(float revenue);
    void SendKivoInAppPurchaseRevenueEvent(float revenue);
    void OnPurchaseItemSucceed(const CompletedPurchase& purchase);

protected:
    // Can run more than once: it fetches every controller anew but doesn't repeat a subscription
    // to the same one.
    void InitializeControllers() override;

private:
    // Uses the name as it stands, so an event with {0} in its name must go through SendNamed, or
    // the braces would be reported.
    void Send(const AnalyticsEvent& event, const ServiceValues& values = {});
    // `part` takes the place that the event's name leaves open.
    void SendNamed(const AnalyticsEvent& event, const FormatArgument& part, const ServiceValues& values = {});
    // Handles one sink of an event; a missing controller costs only that sink its event, and the
    // others still get theirs.
    void Tell(Sink sink, const std::string& name, const ServiceValues& values);
    void TellAnalytics(const std::string& name, const ServiceValues& values);
    // Call it only with _facebookController set, as Tell does; a name without a row in the table
    // does nothing.
    void TellSocialOwnName(const std::string& name);
    // Also false while there is no Firebase controller, so a waiting routine just goes on waiting.
    bool IsFirebaseInitialized() const;
    Routine InvokeActionAfterFirebaseAvailable(Callback<> action);
    void InvokeActionAfterGivenTime(float waitTime, Callback<> action);

    void TellGameAnalytics(void (GameAnalyticsController::*operation)(const std::string&), const std::string& game);
    void OnUserDataLoaded();
    Routine ReportEveryMinute();
    Routine ReportPlayTime(int minutes);
    void SendPlayCount(const AnalyticsEvent& event, std::initializer_list<int> milestones, int playCount);
    // The setter comes along as a pointer to member, so that each counter can keep a last sent
    // amount of its own.
    void SendCrystalMilestones(const AnalyticsEvent& event, int collected, int lastSent,
                               void (UserValues::*setLastSent)(int));

    // These can be null until InitializeControllers finds a controller in the registry, so check
    // before use.
    Ref<UserController> _userController;
    Ref<FirebaseController> _firebaseController;
    Ref<FacebookController> _facebookController;
    // InitializeControllers also compares this and the next with the registry to know whether it
    // has subscribed to them already.
    Ref<AppsFlyerController> _appsFlyerController;
    Ref<AccountDataController> _accountDataController;
    Ref<GameAnalyticsController> _gameAnalyticsController;
    Ref<SupportLogController> _supportLogController;
    // Set at the first subscription to OnUserDataLoaded, so that further runs of
    // InitializeControllers add no second one.
    bool _isListening = false;
};
