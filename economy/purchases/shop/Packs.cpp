/*
 * Lists the packs of crystals and gold, each with its amount, product and picture, and lays such a
 * list out as tiles, two in a row. The buy buttons come from ProductOffersUI.
 */
#include "economy/purchases/shop/Packs.h"

#include "foundation/ui/kit/Panel.h"

const std::vector<Pack>& CrystalPacks()
{
    // Built on the first call and kept until the program ends, so callers may hold on to the
    // reference.
    static const std::vector<Pack> packs{
        {2'000, ProductTypes::Crystal2000, "system/crystals_1"},
        {10'000, ProductTypes::Crystal10000, "system/crystals_2"},
        {20'000, ProductTypes::Crystal20000, "system/crystals_3"},
        {50'000, ProductTypes::Crystal50000, "system/crystals_4"},
        {100'000, ProductTypes::Crystal100000, "system/crystals_5"},
        {200'000, ProductTypes::Crystal200000, "system/crystals_6"},
    };
    return packs;
}

const std::vector<Pack>& GoldPacks()
{
    static const std::vector<Pack> packs{
        {1'000, ProductTypes::Gold1000, "store/gold_1"},   {5'000, ProductTypes::Gold5000, "store/gold_2"},
        {10'000, ProductTypes::Gold10000, "store/gold_3"}, {25'000, ProductTypes::Gold25000, "store/gold_4"},
        {50'000, ProductTypes::Gold50000, "store/gold_5"}, {100'000, ProductTypes::Gold100000, "store/gold_6"},
    };
    return packs;
}

namespace
{
void AddTile(const ui::Area& page, ui::Place place, const Pack& pack, ProductOffersUI& offers)
{
    const ui::Panel tile(page, place);
    tile.Image(ui::At(0, 86, 420, 420), "effects/fx_glow")->SetColor(Color::FromHex(0xFFD08A, 0.8f));
    const ui::Place aboveTheAmount{{0.5f, 1}, {0.5f, 1}, {0.5f, 0}, {0, -294}};
    tile.Image(aboveTheAmount, pack.picture)->SetOwnSize(0.98f);
    tile.Label(ui::Top(290, 484, 80), TextStyle::Heading, std::to_string(pack.amount), 68);
    offers.AddBuyButton(tile, ui::Top(378, 400, 96), pack.product)->Label->Size = 60;
}
} // namespace

void ui::PackTiles(const Area& page, const std::vector<Pack>& packs, ProductOffersUI& offers)
{
    // Even indexes go left and odd ones right, while i / 2 drops the remainder and gives the row.
    // Pack 3 stands at x 258 and y 466 - 556 * 1 = -90. The steps of 516 and 556 leave 32 units
    // between tiles of 484 x 524.
    for (int i = 0; i < static_cast<int>(packs.size()); ++i)
        AddTile(page, At(i % 2 == 0 ? -258 : 258, 466.0f - 556 * (i / 2), 484, 524), packs[i], offers);
}
