#include "services/receipts/CompletedPurchase.h"

#include <cmath>

// Through whole millionths, so that 0.15 gives 0.105 and not a little less.
double CompletedPurchase::AmountAfterCut() const
{
    return std::round(amount * 700'000) / 1'000'000;
}
