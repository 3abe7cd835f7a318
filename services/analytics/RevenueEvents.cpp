// Advertisements, purchases, and what they bring in.
#include "backend/social/FacebookController.h"
#include "engine/core/LowerCase.h"
#include "services/analytics/AnalyticsController.h"
#include "services/attribution/AppsFlyerController.h"
#include "services/gameanalytics/GameAnalyticsController.h"

void AnalyticsController::SendRewardedVideoShowLocationEvent(const std::string& location)
{
    Send(events::RewardedVideo, {{"rewarded_video_show_location", location}});
}

// A second after the service has started: just then it has much else to do.
void AnalyticsController::SendAdvertisementFreezeEvent(const std::string& adType, const std::string& networkName,
                                                       const std::string& creativeIdentifier)
{
    // Copied here because the action runs later, when the three references may no longer be valid;
    // both lambdas then carry a copy of their own.
    const ServiceValues values{
        {"ad_type", adType}, {"network_name", networkName}, {"creative_identifier", creativeIdentifier}};
    StartRoutine(InvokeActionAfterFirebaseAvailable([this, values]
    {
        InvokeActionAfterGivenTime(1, [this, values] { Send(events::AdFreeze, values); });
    }));
}

void AnalyticsController::SendInterstitialShowCountEvent(int showCount)
{
    // These two counts are reported only when met exactly, so the caller has to pass the count
    // after each show.
    if (showCount == 75 || showCount == 90)
        SendNamed(events::InterstitialShow, showCount);
}

void AnalyticsController::SendCrossPromoShowedEvent(const std::string& crossPromotionType)
{
    // Lower case, so that spellings differing only in capitals end in the same event.
    SendNamed(events::CrossPromoShow, LowerCase(crossPromotionType));
}

void AnalyticsController::SendCrossPromoClickedEvent(const std::string& crossPromotionType)
{
    SendNamed(events::CrossPromoClick, LowerCase(crossPromotionType));
}

// Passes the amount on as it comes: US dollars, with any cut already taken off. AppsFlyer and
// Facebook hear of it only if their controllers are there.
void AnalyticsController::SendKivoTotalRevenueEvent(float revenue)
{
    Send(events::KivoTotalRevenue, {{"value", revenue}, {"currency", "USD"}});
    if (_appsFlyerController)
        _appsFlyerController->SendKivoTotalRevenueEvent(revenue);
    if (_facebookController)
        _facebookController->LogKivoTotalRevenueEvent(revenue);
}

void AnalyticsController::SendKivoAdvertisementRevenueEvent(float revenue)
{
    Send(events::KivoAdvertisementRevenue, {{"value", revenue}, {"currency", "USD"}});
    if (_appsFlyerController)
        _appsFlyerController->SendKivoAdvertisementRevenueEvent(revenue);
    if (_facebookController)
        _facebookController->LogKivoAdvertisementRevenueEvent(revenue);
}

// Expects the price before the cut and takes the cut off itself; a caller that has already done so
// would report too little.
void AnalyticsController::SendKivoInAppPurchaseRevenueEvent(float revenue)
{
    SendKivoTotalRevenueEvent(AfterCut(revenue));
}

void AnalyticsController::OnPurchaseItemSucceed(const CompletedPurchase& purchase)
{
    // Something the player already had brings no new money, so nothing below may count it again.
    if (purchase.alreadyPurchased)
        return;
    _facebookController->LogPurchasedEvent(1, std::string(NameOf(purchase.productType)), purchase.productId,
                                           purchase.currency, static_cast<float>(purchase.amount),
                                           purchase.isSubscription);
    Send(events::KivoTotalRevenue,
         {{"currency", purchase.currency}, {"productId", purchase.productId}, {"amount", purchase.amount}});
    _appsFlyerController->ValidateAndSendInAppPurchaseEvent(purchase);
    _gameAnalyticsController->ValidateAndSendInAppPurchaseEvent(purchase);
    // The price in dollars is used here, since the total is sent as USD; amount is in the currency
    // of the purchase.
    SendKivoTotalRevenueEvent(AfterCut(purchase.priceInUsd));
    SendTotalLifeTimeValueEvent();
}
