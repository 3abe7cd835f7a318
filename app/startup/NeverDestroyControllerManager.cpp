#include "app/startup/NeverDestroyControllerManager.h"

#include "economy/purchases/PurchaseController.h"
#include "engine/core/Console.h"
#include "services/advertising/AdvertisementController.h"
#include "services/analytics/AnalyticsController.h"

void NeverDestroyControllerManager::OnCreate()
{
    if (Instance)
    {
        Console::Warning("NeverDestroyControllerManager already exist!");
        return Object().Destroy();
    }

    Instance = this;
    Object().SurviveSceneLoads();
    const auto analytics = Object().Add<AnalyticsController>();
    const auto advertisements = Object().Add<AdvertisementController>();
    const auto purchases = Object().Add<PurchaseController>();
    purchases->OnPurchaseItemSucceed.Subscribe(analytics.Get(), &AnalyticsController::OnPurchaseItemSucceed);
    purchases->OnPurchaseItemSucceed.Subscribe(advertisements.Get(), &AdvertisementController::OnPurchaseItemSucceed);
}
