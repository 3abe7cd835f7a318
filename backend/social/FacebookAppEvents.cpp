#include "backend/social/FacebookController.h"

void FacebookController::LogAppEvent(const std::string& name, std::optional<float> value,
                                     const ServiceValues& parameters)
{
    if (IsInitialized())
        _service->LogAppEvent(name, value, parameters);
}

void FacebookController::CustomEvent(const std::string& customEventName)
{
    LogAppEvent(customEventName);
}

void FacebookController::LogCompletedTutorialEvent(const std::string& contentId, int success)
{
    LogAppEvent("fb_mobile_tutorial_completion", {}, {{"fb_content_id", contentId}, {"fb_success", success}});
}

void FacebookController::LogAchievedLevelEvent(const std::string& level)
{
    LogAppEvent("fb_mobile_level_achieved", {}, {{"fb_level", level}});
}

void FacebookController::LogUnlockedAchievementEvent(const std::string& description)
{
    LogAppEvent("fb_mobile_achievement_unlocked", {}, {{"fb_description", description}});
}

void FacebookController::LogInitiatedCheckoutEvent(const std::string& contentId, const std::string& contentType,
                                                   int numItems, int paymentInfoAvailable, const std::string& currency,
                                                   float totalPrice)
{
    LogAppEvent("fb_mobile_initiated_checkout", totalPrice,
                {{"fb_content_id", contentId},
                 {"fb_content_type", contentType},
                 {"fb_num_items", numItems},
                 {"fb_payment_info_available", paymentInfoAvailable},
                 {"fb_currency", currency}});
}

void FacebookController::LogPurchasedEvent(int numItems, const std::string& contentType, const std::string& contentId,
                                           const std::string& currency, float price, int isSubscriptionProduct)
{
    if (IsInitialized())
        _service->LogPurchase(price, currency, {{"fb_num_items", numItems},
                                                {"fb_content_type", contentType},
                                                {"fb_content_id", contentId},
                                                {"fb_currency", currency},
                                                {"isSubscriptionProduct", isSubscriptionProduct}});
}

void FacebookController::LogKivoTotalRevenueEvent(float revenue)
{
    LogAppEvent("kivo_total_revenue", revenue);
}

void FacebookController::LogKivoAdvertisementRevenueEvent(float revenue)
{
    LogAppEvent("kivo_ad_revenue", revenue);
}
