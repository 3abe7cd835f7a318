/*
 * Builds one pack's tile: a glow, the picture, the amount and a buy button that ProductOffersUI
 * supplies.
 */
#include "economy/purchases/shop/PackTile.h"

#include "engine/core/Format.h"
#include "foundation/ui/kit/Panel.h"

void ui::PackTile(const Area& page, Place place, const PackTileLook& look, ProductTypes productType, ProductOffersUI& offers)
{
    const Panel tile(page, place);
    tile.Image(At(0, 86, 420, 420), "effects/fx_glow")->SetColor(Color::FromHex(0xFFD08A, 0.8f));
    const Place aboveTheAmount{{0.5f, 1}, {0.5f, 1}, {0.5f, 0}, {0, -294}};
    tile.Image(aboveTheAmount, look.picture)->SetOwnSize(0.98f);
    // The amount replaces {0} in the pattern, so the default pattern shows the bare number.
    tile.Label(Top(290, 484, 80), TextStyle::Heading, Format(look.pattern, look.amount), 68);
    offers.AddBuyButton(tile, Top(378, 400, 96), productType)->Label->Size = 60;
}
