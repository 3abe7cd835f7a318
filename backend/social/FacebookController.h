#pragma once
#include "backend/social/AccountConnection.h"
#include "backend/social/SocialService.h"
#include "plugins/providers/DelayedStart.h"

class SupportLogController;

// The social network: tells it what players do, and ties their accounts to it.
class FacebookController : public AccountConnection
{
public:
    using LoginCallback = Callback<bool, const std::string&, const SecretText&>; // success, user id, token
    using GraphCallback = Callback<const SocialService::GraphAnswer&>;

    std::unique_ptr<SocialService> _service = SocialService::Create();

    FacebookController() : AccountConnection("Facebook", "FacebookController") {}

    virtual void StartInitializeFacebook();
    void StopInitializeFacebook() { _start.Stop(); }
    bool IsInitialized() const { return _service->IsInitialized(); }
    void SetAdvertiserTrackingStatus(bool status) { _service->SetAdvertiserTracking(status); }

    // The player's account there: FacebookLogin.cpp.
    bool IsLoggedIn() const { return _service->IsLoggedIn(); }
    std::string FacebookUserId; // of the last login
    SecretText AccessTokenString;
    void LoginToFacebook(LoginCallback onLoginToFacebook);
    void LogoutFromFacebook(const Callback<bool>& onLogoutFromFacebook = {});
    // The callback always comes once, and tells whether it went well.
    void ConnectToFacebook(Callback<bool> onConnectToFacebook);
    void DisconnectFromFacebook(Callback<bool> onDisconnectFromFacebook);
    void GetMyProfilePictureUrl(GraphCallback onEnd) { GetProfilePictureUrl("me", std::move(onEnd)); }
    void GetProfilePictureUrl(const std::string& fbId, GraphCallback onEnd);
    void GetFacebookFriends(GraphCallback onEnd);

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
    void OnStart() override;

private:
    void InitializeFacebook();
    void InitCallback();
    void LogAppEvent(const std::string& name, std::optional<float> value = {}, const ServiceValues& parameters = {});

    void OnLoginAnswered(const SocialService::LoginAnswer& answer);
    void LogBoth(KivoLogLevels level, const std::string& text) const;

    void SignIn(Callback<bool> onEnd) override;
    void SignOut() override { LogoutFromFacebook(); }
    void FindAccount(Callback<const GetUserFromSocialIdResponseDTO*> onAnswer) override;
    void Link(Callback<const BaseResponseDTO*> onAnswer) override;
    void Unlink(Callback<const BaseResponseDTO*> onAnswer) override;
    void NoteConnected(bool isConnected) override;

    Ref<SupportLogController> _supportLogController;
    LoginCallback _onLoginToFacebook;
    DelayedStart _start{5};
};
