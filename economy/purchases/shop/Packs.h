#pragma once
#include <vector>

#include "economy/purchases/shop/ProductOffersUI.h"

// Gold or crystals to buy.
struct Pack
{
    int amount = 0;
    ProductTypes product{};
    std::string picture;
};

const std::vector<Pack>& CrystalPacks(); // from the smallest to the largest
const std::vector<Pack>& GoldPacks();

namespace ui
{
// All of them on a page of their own, two in a row.
void PackTiles(const Area& page, const std::vector<Pack>& packs, ProductOffersUI& offers);
} // namespace ui
