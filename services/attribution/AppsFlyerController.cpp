/*
 * Starts the attribution service after a delay and from then on hands it app openings, revenue,
 * purchases and requests for invitation links. StartInitializeAppsFlyer leads through _start to
 * InitializeAppsFlyer, which sets _isInitialized. Events pass through SendCustomEvent, which lets
 * them by only once that flag is set; purchases to be validated go to the service directly and
 * check the flag themselves. The controller is also the listener for the service's answers.
 */
#include "services/attribution/AppsFlyerController.h"

#include "backend/account/UserController.h"
#include "engine/core/Format.h"
#include "engine/data/AppSettings.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/receipts/StoreReceipt.h"

namespace
{
constexpr int SecondsBetweenAppOpenEvents = 4;
}

void AppsFlyerController::OnCreate()
{
    // StartInitializeAppsFlyer, OnAppFocus and GenerateUserInviteLink rely on these two, so both
    // controllers must be in the registry by now.
    _userController = ControllerManager::Instance->UserController;
    _timeController = ControllerManager::Instance->TimeController;
}

void AppsFlyerController::StartInitializeAppsFlyer()
{
    _start.Begin(this, _userController->GetSessionCount(), [this] { InitializeAppsFlyer(); });
}

void AppsFlyerController::InitializeAppsFlyer()
{
    _service->SetIsDebug(false);
    // When _getConversionData is false no listener is given, so a change to it has to come before
    // the start.
    _service->Initialize(AppSettings::Text("attributionKey"), AppSettings::Text("iosAppId"),
                         _getConversionData ? this : nullptr);
    _service->Start();
    // Must be set before SendAppOpenEvent, or SendCustomEvent would drop this first opening.
    _isInitialized = true;
    SendAppOpenEvent();
    _logController.Log("AppsFlyer Initialized!");
}

void AppsFlyerController::OnAppFocus(bool hasFocus)
{
    const int now = _timeController->GetClientUTCTimestampInSeconds();
    // Keeps a quick return to the app from counting as another opening: after one sent at second
    // 100, a focus at 104 adds nothing, one at 105 does.
    if (hasFocus && now - _lastAppOpenEventSentTime > SecondsBetweenAppOpenEvents)
        SendAppOpenEvent();
}

void AppsFlyerController::SendAppOpenEvent()
{
    // The time is noted even if the event is dropped; InitializeAppsFlyer sends its own opening
    // without looking at it.
    _lastAppOpenEventSentTime = _timeController->GetClientUTCTimestampInSeconds();
    SendCustomEvent("kivo_app_opened");
}

void AppsFlyerController::SendCustomEvent(const std::string& key, const ServiceValues& values)
{
    if (_isInitialized)
        _service->SendEvent(key, values);
}

void AppsFlyerController::SendKivoTotalRevenueEvent(float revenue)
{
    SendRevenueEvent("kivo_total_revenue", revenue);
}

void AppsFlyerController::SendKivoAdvertisementRevenueEvent(float revenue)
{
    SendRevenueEvent("kivo_ad_revenue", revenue);
}

void AppsFlyerController::SendRevenueEvent(const std::string& name, float revenue)
{
    SendCustomEvent(name, {{"kivo_revenue", Format("{0:0.00}", revenue)}});
}

void AppsFlyerController::ValidateAndSendInAppPurchaseEvent(const CompletedPurchase& purchase)
{
    if (!_isInitialized)
        return;
    const double net = AfterCut(purchase.amount);
    _logController.Log(KivoLogLevels::Warning,
                       Format("Validate AppsFlyer Purchase Event. Amount: {0:0.00} - Amount After Cut: {1:0.00}",
                              purchase.amount, net));
    // Without a readable receipt there is no signature to validate, so nothing is sent, though the
    // log line above is written all the same.
    if (const auto receipt = StoreReceipt::Read(purchase.receipt))
        _service->ValidateAndSendInAppPurchase(AppSettings::Text("googlePublicKey"), receipt->signature,
                                               receipt->purchaseData, Format("{0:0.00}", net), purchase.currency);
}

void AppsFlyerController::SendInAppPurchaseEvent(const CompletedPurchase& purchase)
{
    SendCustomEvent("af_purchase", {{"af_currency", purchase.currency},
                                    {"af_revenue", Format("{0:0.00}", AfterCut(purchase.amount))},
                                    {"af_quantity", "1"},
                                    {"af_content_type", NameOf(purchase.productType)},
                                    {"af_content_id", purchase.productId}});
}

void AppsFlyerController::GenerateUserInviteLink(Callback<const std::string&> onSuccess,
                                                 Callback<const std::string&> onFail)
{
    const std::string userId = _userController->GetUserId();
    if (userId.empty())
        return SafeInvoke(onFail, "User Id Empty!");

    // Stored before the request, because the answer arrives through the listener and needs them.
    // An empty user id fails earlier and leaves callbacks already stored as they are.
    _onGenerateInviteLinkSuccess = std::move(onSuccess);
    _onGenerateInviteLinkFail = std::move(onFail);
    _service->SetInviteTemplate(AppSettings::Text("inviteLinkId"));
    // ConversionData.cpp looks for the inviting player under this same key, ref_user_id, so both
    // must change together.
    _service->GenerateInviteLink({{"ref_user_id", userId}}, this);
}

std::string AppsFlyerController::GetAppsFlyerId() const
{
    return _isInitialized ? _service->GetDeviceId() : "";
}

void AppsFlyerController::OnLoginCompleted(const std::string& userId)
{
    if (!userId.empty())
        SetAppsFlyerCustomerUserId(userId);
}
