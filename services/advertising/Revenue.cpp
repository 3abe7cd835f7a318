// What the ads that a player sees bring in.
#include <algorithm>

#include "backend/account/UserController.h"
#include "backend/firebase/FirebaseController.h"
#include "services/advertising/AdvertisementController.h"
#include "services/analytics/AnalyticsController.h"

void AdvertisementController::OnAdRevenuePaid(const AdInfo& info)
{
    if (!_userController)
        return;
    const float usd = std::max(0.0f, static_cast<float>(info.revenue));
    _userController->AddTotalLifeTimeValue(usd);
    _userController->AddTotalAdLifeTimeValue(usd);
    _userController->AddCurrentAdLifeTimeValue(usd);
    if (!_firebaseController->IsInitialized())
        return;
    SendAdvertisementRevenueEventIfNecessary();
    _analyticsController->SendTotalLifeTimeValueEvent();
}

// A single ad brings in too little to be reported.
void AdvertisementController::SendAdvertisementRevenueEventIfNecessary()
{
    constexpr float worthReporting = 0.1f;
    const float usd = _userController->GetCurrentAdLifeTimeValue();
    if (usd < worthReporting)
        return;
    _analyticsController->SendKivoTotalRevenueEvent(usd);
    _analyticsController->SendKivoAdvertisementRevenueEvent(usd);
    _userController->ResetCurrentAdLifeTimeValue();
}
