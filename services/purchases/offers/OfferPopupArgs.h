/*
 * Carries what a caller hands to a popup: which offer it shows, and what to call when a purchase
 * starts and succeeds. The braces give the offer's type a defined value until the caller sets one.
 */
#pragma once
#include "foundation/ui/screens/PopupArgs.h"
#include "services/purchases/offers/OfferTypes.h"

// What the popups of offers will be filled from; there are none yet.

struct InAppOfferPopupArgs : PopupArgs
{
    InAppOfferTypes InAppOfferType{};
    Callback<> OnPurchaseOfferStart;
    Callback<> OnPurchaseOfferSuccess;
};

struct IncrementalOfferPopupArgs : PopupArgs
{
    IncrementalOfferTypes IncrementalOfferType{};
    Callback<> OnPurchaseOfferStart;
    Callback<> OnPurchaseOfferSuccess;
};

struct SpecialOfferPopupArgs : PopupArgs
{
    SpecialOfferTypes SpecialOfferType{};
    Callback<> OnPurchaseOfferStart;
    Callback<> OnPurchaseOfferSuccess;
};

struct SubscriptionOfferPopupArgs : PopupArgs
{
    Callback<> OnSubscribe;
};

struct PurchaseResponsePopupArgs : PopupArgs
{
    // An answer that nobody has filled in counts as a failed purchase.
    bool IsPurchaseSuccess = false;
};
