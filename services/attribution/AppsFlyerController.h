#pragma once
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"
#include "plugins/providers/DelayedStart.h"
#include "services/attribution/AttributionService.h"
#include "services/receipts/CompletedPurchase.h"

class TimeController;
class UserController;

// Tells the attribution service what players do and pay, and learns from it where they come from.
// Whatever is sent before the service has started is dropped.
class AppsFlyerController : public Component, public AttributionListener
{
public:
    std::unique_ptr<AttributionService> _service = AttributionService::Create();
    bool _getConversionData = true;

    // Another player's invitation has brought this one: to the first start, or to the app at all.
    Event<> OnReferralInstall;
    Event<> OnReferralAccept;

    virtual void StartInitializeAppsFlyer();
    void StopInitializeAppsFlyer() { _start.Stop(); }
    bool IsInitialized() const { return _isInitialized; }

    void SendCustomEvent(const std::string& key, const ServiceValues& values = {});
    void SendKivoTotalRevenueEvent(float revenue);         // US dollars
    void SendKivoAdvertisementRevenueEvent(float revenue); // likewise
    void ValidateAndSendInAppPurchaseEvent(const CompletedPurchase& purchase);
    void SendInAppPurchaseEvent(const CompletedPurchase& purchase);

    // A link that tells the service who has invited. Later ones replace the callbacks.
    void GenerateUserInviteLink(Callback<const std::string&> onSuccess, Callback<const std::string&> onFail);

    std::string GetAppsFlyerId() const;
    void SetAppsFlyerCustomerUserId(const std::string& id) { _service->SetCustomerUserId(id); }
    void OnLoginCompleted(const std::string& userId);
    void AnonymizeUser(bool on) { _service->AnonymizeUser(on); }
    bool CheckUserConsentGDPR() const { return true; }

    // The service's answers: AttributionAnswers.cpp.
    void onConversionDataSuccess(const std::string& conversionData) override;
    void onConversionDataFail(const std::string& error) override;
    void onAppOpenAttribution(const std::string& attributionData) override;
    void onAppOpenAttributionFailure(const std::string& error) override;
    void onInviteLinkGenerated(const std::string& link) override;
    void onInviteLinkGeneratedFailure(const std::string& error) override;

protected:
    void OnCreate() override;
    void OnAppFocus(bool hasFocus) override;

private:
    void InitializeAppsFlyer();
    void SendAppOpenEvent();
    void SendRevenueEvent(const std::string& name, float revenue);

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
    KivoLogController _logController{KivoLogLevels::Log, "AppsFlyerController"};

    DelayedStart _start{5};
    bool _isInitialized = false;
    int _lastAppOpenEventSentTime = 0; // UTC seconds
    Callback<const std::string&> _onGenerateInviteLinkSuccess;
    Callback<const std::string&> _onGenerateInviteLinkFail;
};
