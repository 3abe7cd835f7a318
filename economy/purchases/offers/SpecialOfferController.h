/*
 * Passes the steps of an offer's popup and purchase on as events, so that the popup and its
 * listeners needn't know each other. It keeps no state beyond the events, and its answer on
 * availability is false, which keeps SpecialOfferBarUI hidden.
 */
#pragma once
#include "economy/purchases/offers/OfferTypes.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

// Unused: offers products at a better price for a season.
class SpecialOfferController : public Component
{
public:
    Event<> OnSpecialOfferPurchaseStart;
    Event<> OnSpecialOfferPurchaseSuccess;
    Event<> OnSpecialOfferPopupOpen;
    Event<> OnSpecialOfferPopupClose;
    // Unlike the success event above, it tells which offer was bought.
    Event<SpecialOfferTypes> OnSpecialOfferPurchased;

    bool IsSpecialOfferAvailable() const { return false; }
    bool ShouldShowSpecialOfferPopupAutomatic() const { return false; }
    void ShowSpecialOfferPopupAutomatic() {}
    void ShowSpecialOfferPopup(SpecialOfferTypes) {}

    // For the popup of an offer.
    void OnSpecialOfferPurchaseStartCallback() { OnSpecialOfferPurchaseStart.Raise(); }
    void OnSpecialOfferPurchaseSuccessCallback() { OnSpecialOfferPurchaseSuccess.Raise(); }
    void OnSpecialOfferPopupOpenCallback() { OnSpecialOfferPopupOpen.Raise(); }
    void OnSpecialOfferPopupCloseCallback() { OnSpecialOfferPopupClose.Raise(); }
};
