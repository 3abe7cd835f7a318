#pragma once
#include "economy/purchases/shop/ProductOffersUI.h"

struct PackTileLook
{
    std::string picture;
    int amount = 0;
    const char* pattern = "{0}"; // of the amount
};

namespace ui
{
// A pack of gold or crystals on a page with two in a row: 484 x 524 units with its button.
void PackTile(const Area& page, Place place, const PackTileLook& look, ProductTypes productType, ProductOffersUI& offers);
} // namespace ui
