#pragma once
#include "backend/signin/SocialService.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"
#include "services/providers/DelayedStart.h"

class UserController;

// Starts the social network's library and tells it what players do. Signing in with it is still to come.
class FacebookController : public Component
{
public:
    std::unique_ptr<SocialService> _service = SocialService::Create();

    virtual void StartInitializeFacebook();
    void StopInitializeFacebook() { _start.Stop(); }
    bool IsInitialized() const { return _service->IsInitialized(); }
    void SetAdvertiserTrackingStatus(bool status) { _service->SetAdvertiserTracking(status); }

    // What players do: FacebookAppEvents.cpp. Dropped as long as the library hasn't started.
    void CustomEvent(const std::string& customEventName);
    void LogCompletedTutorialEvent(const std::string& contentId, int success);
    void LogAchievedLevelEvent(const std::string& level);
    void LogUnlockedAchievementEvent(const std::string& description);
    void LogInitiatedCheckoutEvent(const std::string& contentId, const std::string& contentType, int numItems,
                                   int paymentInfoAvailable, const std::string& currency, float totalPrice);
    void LogPurchasedEvent(int numItems, const std::string& contentType, const std::string& contentId,
                           const std::string& currency, float price, int isSubscriptionProduct);
    void LogKivoTotalRevenueEvent(float revenue);
    void LogKivoAdvertisementRevenueEvent(float revenue);

    // The network can aim its advertisements only at events that it knows, so some are sent under such names.
    void LogDay1RetentionEvent() { CustomEvent("fb_mobile_complete_registration"); }
    void LogTotalPlay1Event() { CustomEvent("fb_mobile_content_view"); }
    void LogTotalPlay3Event() { CustomEvent("fb_mobile_tutorial_completion"); }
    void LogTotalPlay10Event() { CustomEvent("fb_mobile_achievement_unlocked"); }
    void LogInterstitialShow75CountEvent() { CustomEvent("interstitial_show_75"); }
    void LogInterstitialShow90CountEvent() { CustomEvent("interstitial_show_90"); }
    void LogLifeTimeValueOneDollarEvent() { CustomEvent("one_dollar"); }
    void LogLifeTimeValueThreeDollarEvent() { CustomEvent("three_dollar"); }

protected:
    void OnCreate() override;

private:
    void InitializeFacebook();
    void InitCallback();
    void LogAppEvent(const std::string& name, std::optional<float> value = {}, const ServiceValues& parameters = {});

    Ref<UserController> _userController;
    KivoLogController _logController{KivoLogLevels::Log, "FacebookController"};
    DelayedStart _start{5};
};
