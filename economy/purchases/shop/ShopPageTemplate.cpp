#include "economy/purchases/shop/ShopPageTemplate.h"

#include "economy/purchases/shop/PackTile.h"
#include "economy/purchases/shop/ShopPage.h"
#include "engine/core/Format.h"
#include "foundation/ui/kit/Spinner.h"
#include "foundation/ui/WholeScreenImage.h"

namespace
{
struct Pack
{
    int crystals;
    ProductTypes product;
};
constexpr Pack Packs[] = {
    {2'000, ProductTypes::Crystal2000},   {10'000, ProductTypes::Crystal10000},   {20'000, ProductTypes::Crystal20000},
    {50'000, ProductTypes::Crystal50000}, {100'000, ProductTypes::Crystal100000}, {200'000, ProductTypes::Crystal200000},
};
} // namespace

const Template ShopPageTemplate{"ShopPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "ShopPage"));
    const auto page = screen.Add<ShopPage>();
    page->_offers = screen.Add<ProductOffersUI>();
    ui::WholeScreenImage(screen, "system/ground_lilac");
    screen.Label(ui::Top(56, 800, 130), TextStyle::Title, "Crystals", 104);
    screen.SpriteButton(ui::TopRight(40, 66, 108, 125), "close", [page] { page->OnCloseButtonClicked(); });
    for (int i = 0; i < static_cast<int>(std::size(Packs)); ++i)
    {
        const ui::Place place = ui::At(i % 2 == 0 ? -258 : 258, 466.0f - 556 * (i / 2), 484, 524);
        const PackTileLook look{Format("system/crystals_{0}", i + 1), Packs[i].crystals, "{0:N0}"};
        ui::PackTile(screen, place, look, Packs[i].product, *page->_offers);
    }

    page->_offers->_preloader = ui::Preloader(screen);
    return page;
}};
