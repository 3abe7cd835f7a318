/*
 * Carries what an offer's popup needs: three kinds share the callbacks for start and success and
 * add which offer is meant, while the subscription and the purchase's answer build on PopupArgs
 * directly.
 */
#pragma once
#include "economy/purchases/offers/OfferTypes.h"
#include "foundation/ui/screens/PopupArgs.h"

// Unused: what the popups of offers would be filled from.

struct OfferPopupArgs : PopupArgs
{
    Callback<> OnPurchaseOfferStart;
    Callback<> OnPurchaseOfferSuccess;
};

struct InAppOfferPopupArgs : OfferPopupArgs
{
    InAppOfferTypes InAppOfferType{};
};

struct IncrementalOfferPopupArgs : OfferPopupArgs
{
    IncrementalOfferTypes IncrementalOfferType{};
};

struct SpecialOfferPopupArgs : OfferPopupArgs
{
    SpecialOfferTypes SpecialOfferType{};
};

struct SubscriptionOfferPopupArgs : PopupArgs
{
    Callback<> OnSubscribe;
};

struct PurchaseResponsePopupArgs : PopupArgs
{
    bool IsPurchaseSuccess = false;
};
