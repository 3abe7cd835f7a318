#pragma once
#include "minigames/solitaire/rules/Table.h"

// One press of auto-complete plays half of it, the rest comes from the stock.
constexpr solitaire::DealOrder FriendlyDeal{
    51, 38, 25, 12, 50, 37, 24, 11, 49, 36, 23, 10, 48, 35, 22, 9,  47, 34, 21, 8,  46, 33, 20, 7,  18, 31,
    44, 6,  19, 32, 45, 42, 4,  17, 30, 43, 5,  28, 41, 3,  16, 29, 27, 40, 2,  15, 39, 1,  14, 13, 26, 0};
