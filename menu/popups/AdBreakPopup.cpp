/*
 * Locks the popup's input, asks for an interstitial and runs the next step whatever result the ad
 * reports, without unlocking the input again.
 */
#include "menu/popups/AdBreakPopup.h"

#include "foundation/registry/ControllerManager.h"
#include "services/advertising/AdvertisementController.h"

void AdBreakPopup::GoOnAfterInterstitial(const std::string& placement, Callback<> next)
{
    Object().Find<UiGroup>()->IsInteractable = false;
    ControllerManager::Instance->AdvertisementController->ShowInterstitial(
        this, placement, {}, [next = std::move(next)](bool) { next(); });
}
