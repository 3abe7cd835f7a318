#pragma once
#include "economy/purchases/offers/OfferTypes.h"
#include "foundation/ui/screens/PopupArgs.h"

// What the popups of offers will be filled from; there are none yet.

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
