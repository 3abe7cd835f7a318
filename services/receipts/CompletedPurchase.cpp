/*
 * Takes the store's three tenths off a price.
 */
#include "services/receipts/CompletedPurchase.h"

#include <cmath>

float AfterCut(float usd)
{
    return usd * 0.7f;
}

double AfterCut(double price)
{
    // 9.99 becomes 6993000 millionths, then 6.993.
    return std::round(price * 700'000) / 1'000'000;
}
