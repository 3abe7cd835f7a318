#include "economy/purchases/shop/ShopPageTemplate.h"

#include "economy/purchases/shop/Packs.h"
#include "economy/purchases/shop/ShopPage.h"
#include "foundation/ui/kit/Spinner.h"
#include "foundation/ui/WholeScreenImage.h"

const Template ShopPageTemplate{"ShopPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "ShopPage"));
    const auto page = screen.Add<ShopPage>();
    page->_offers = screen.Add<ProductOffersUI>();
    ui::WholeScreenImage(screen, "system/ground_lilac");
    screen.Label(ui::Top(56, 800, 130), TextStyle::Title, "Crystals", 104);
    screen.SpriteButton(ui::TopRight(40, 66, 108, 125), "close", [page] { page->OnCloseButtonClicked(); });
    ui::PackTiles(screen, CrystalPacks(), *page->_offers);

    page->_offers->_preloader = ui::Preloader(screen);
    return page;
}};
