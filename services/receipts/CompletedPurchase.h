#pragma once
#include <string>

#include "foundation/types/ProductTypes.h"

// A purchase that the player has paid and got.
struct CompletedPurchase
{
    ProductTypes productType{};
    std::string productId; // the store's
    std::string transactionId;
    std::string receipt;  // as the store wrote it
    std::string currency; // "EUR"
    double amount = 0;    // the price in that currency
    float priceInUsd = 0;
    bool isSubscription = false;
    bool alreadyPurchased = false; // granted earlier: there is nothing to report
};

// What remains of a price after the store has taken its share.
float AfterCut(float usd);
double AfterCut(double price); // to a millionth, so that 0.15 gives 0.105 and not a little less
