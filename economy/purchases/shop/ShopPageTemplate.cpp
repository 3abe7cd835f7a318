#include "economy/purchases/shop/ShopPageTemplate.h"

#include "economy/purchases/shop/ShopPage.h"
#include "engine/core/Format.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/kit/Spinner.h"
#include "foundation/ui/WholeScreenImage.h"

namespace
{
struct Pack
{
    int crystals;
    void (ShopPage::*buy)();
};
constexpr Pack Packs[] = {
    {2'000, &ShopPage::OnBuy2000CrystalOfferClicked},     {10'000, &ShopPage::OnBuy10000CrystalOfferClicked},
    {20'000, &ShopPage::OnBuy20000CrystalOfferClicked},   {50'000, &ShopPage::OnBuy50000CrystalOfferClicked},
    {100'000, &ShopPage::OnBuy100000CrystalOfferClicked}, {200'000, &ShopPage::OnBuy200000CrystalOfferClicked},
};

// Two in a row.
void AddPack(const ui::Area& screen, int index, const Ref<ShopPage>& page)
{
    const Pack& pack = Packs[index];
    const float x = index % 2 == 0 ? -258 : 258;
    const ui::Panel tile(screen, ui::At(x, 466.0f - 556 * (index / 2), 484, 524));

    tile.Image(ui::At(0, 86, 420, 420), "effects/fx_glow")->SetColor(Color::FromHex(0xFFD08A, 0.8f));
    const ui::Place aboveTheAmount{{0.5f, 1}, {0.5f, 1}, {0.5f, 0}, {0, -294}};
    tile.Image(aboveTheAmount, Format("system/crystals_{0}", index + 1))->SetOwnSize(0.98f);
    tile.Label(ui::Top(290, 484, 80), TextStyle::Heading, Format("{0:N0}", pack.crystals), 68);
    const auto buy = [page, pack] { ((*page).*pack.buy)(); };
    const auto button = tile.Button(ui::Top(378, 400, 96), "button_orange", "", buy);
    button->Label->Size = 60;
    page->_priceTextList.push_back(button->Label);
}
} // namespace

const Template ShopPageTemplate{"ShopPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "ShopPage"));
    const auto page = screen.Add<ShopPage>();
    ui::WholeScreenImage(screen, "system/ground_lilac");
    screen.Label(ui::Top(56, 800, 130), TextStyle::Title, "Crystals", 104);
    screen.SpriteButton(ui::TopRight(40, 66, 108, 125), "close", [page] { page->OnCloseButtonClicked(); });
    for (int i = 0; i < static_cast<int>(std::size(Packs)); ++i)
        AddPack(screen, i, page);

    page->_preloader = ui::Preloader(screen);
    return page;
}};
