#include "economy/purchases/shop/Packs.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/kit/Spinner.h"
#include "menu/store/DailyGiftOfferUI.h"
#include "menu/store/StoreMenuPage.h"
#include "menu/strip/PageGround.h"
#include "pets/offers/EggOffer.h"

namespace
{
constexpr float HeadingHeight = 108;
constexpr float RowHeight = 410;
constexpr float TileHeight = 390;
constexpr float ButtonHeight = 86;

// A heading and the rows below it.
ui::Area AddSection(const ui::Area& list, const std::string& title, float contentHeight)
{
    const ui::Area section = list.Box(ui::Centre(1080, HeadingHeight + contentHeight), title);
    section.Label(ui::Top(6, 1000, 100), TextStyle::Title, title, 64);
    return section;
}

ui::Area AddTile(const ui::Area& section, int index, const std::string& name)
{
    const float x = 340.0f * (index % 3 - 1);
    const float top = HeadingHeight + RowHeight * static_cast<float>(index / 3);
    const ui::Panel tile(section, {{0.5f, 1}, {0.5f, 1}, {0.5f, 1}, {x, -top}, {320, TileHeight - 14}});
    tile.Image(ui::Top(2, 208, 208), "effects/fx_glow")->SetColor(Color::FromHex(0xFFD08A));
    tile.Label(ui::Top(172, 310, 68), TextStyle::Heading, name, 50);
    return tile;
}

void AddPicture(const ui::Area& tile, const std::string& sprite, float width)
{
    const auto picture = tile.Image(ui::At(0, (TileHeight - 14) / 2 - 106), sprite);
    picture->SetOwnSize(width / picture->GetSprite().Size().x);
}

Ref<Button> AddTileButton(const ui::Area& tile, const std::string& face, const ui::Caption& caption, Callback<> onClick)
{
    const auto button = tile.Button(ui::Top(246, 276, ButtonHeight), face, caption, std::move(onClick));
    button->Label->Size = caption.sign.empty() ? 50 : 46;
    return button;
}

void AddGift(const ui::Area& section, int index, const std::string& name, const std::string& picture,
             float pictureWidth, DailyGiftTypes type, Callback<> onClick)
{
    const ui::Area tile = AddTile(section, index, name);
    AddPicture(tile, picture, pictureWidth);
    const auto offer = tile.Add<DailyGiftOfferUI>();
    offer->_dailyGiftType = type;
    const bool isForAd = type != DailyGiftTypes::OneTimeFree;
    offer->_claimButton =
        &AddTileButton(tile, "button_green", {"Free", isForAd ? "video" : ""}, std::move(onClick))->Object();

    const ui::Area timer = tile.Inset(ui::Top(250, 272, 88));
    timer.Object().Find<Image>()->SpriteScale = 0.8f;
    offer->_timer = &timer.Object();
    offer->_countdown = tile.Add<CountdownUI>();
    offer->_countdown->_texts = {timer.Label(ui::At(0, 0), TextStyle::Heading, "", 50)};
    if (type != DailyGiftTypes::ThreeTimeWithAd)
        return;
    const ui::Area badge(tile.Image(ui::At(134, 162, 76, 76), "badge"));
    offer->_remainingUsagesCountText = badge.Label(ui::At(0, 1), TextStyle::Hud, "", 46);
}

void AddGifts(const ui::Area& list, const Ref<StoreMenuPage>& page)
{
    const ui::Area section = AddSection(list, "Daily Gifts", TileHeight);
    AddGift(section, 0, "Gift", "gift", 134, DailyGiftTypes::OneTimeFree,
            [page] { page->OnOneTimeFreeDailyGiftOfferClicked(); });
    AddGift(section, 1, "Gifts", "store/gift_three", 192, DailyGiftTypes::ThreeTimeWithAd,
            [page] { page->OnThreeTimeWithAdDailyGiftOfferClicked(); });
    AddGift(section, 2, "Big Gift", "store/gift_big", 152, DailyGiftTypes::OneTimeWithAd,
            [page] { page->OnOneTimeWithAdDailyGiftOfferClicked(); });
}

Ref<Button> AddPriceButton(const ui::Area& tile, PetEggTypes egg, Callback<> onClick)
{
    return AddTileButton(tile, "button_orange", {EggOffer::Of(egg).PriceText(), "crystal"}, std::move(onClick));
}

void AddEggs(const ui::Area& list, const Ref<StoreMenuPage>& page)
{
    const ui::Area section = AddSection(list, "Eggs", TileHeight);
    const ui::Area bronze = AddTile(section, 0, "Bronze");
    AddPicture(bronze, "eggs/egg_bronze", 126);
    const auto onBronze = [page] { page->OnBuyBronzeEggButtonClicked(); };
    page->_freeBronzeEggButton = &AddTileButton(bronze, "button_green", "Free", onBronze)->Object();
    page->_bronzeEggButton = &AddPriceButton(bronze, PetEggTypes::Bronze, onBronze)->Object();
    const auto mark = bronze.Image(ui::At(138, 166, 68, 75), "menu/mark");
    page->_bronzeEggOfferExclamationMark = mark->Object().Add<ExclamationMarkUI>();
    mark->Object().SetActive(false);

    const ui::Area silver = AddTile(section, 1, "Silver");
    AddPicture(silver, "eggs/egg_silver", 126);
    AddPriceButton(silver, PetEggTypes::Silver, [page] { page->OnBuySilverEggButtonClicked(); });
    const ui::Area gold = AddTile(section, 2, "Gold");
    AddPicture(gold, "eggs/egg_gold", 126);
    AddPriceButton(gold, PetEggTypes::Gold, [page] { page->OnBuyGoldEggButtonClicked(); });
}

void AddRemoveAds(const ui::Area& list, const Ref<StoreMenuPage>& page)
{
    const ui::Area section = AddSection(list, "Remove Ads", 208);
    page->_removeAdsUI = &section.Object();
    const ui::Panel tile(section, ui::Top(HeadingHeight, 1000, 194));
    const auto picture = tile.Image(ui::At(-362, 5), "menu/no_ads");
    picture->SetOwnSize(164 / picture->GetSprite().Size().x);
    tile.Label(ui::TopLeft(260, 52, 420, 90), TextStyle::Heading, "Play in peace!", 62)->AlignX = Align::Left;
    page->_offers->AddBuyButton(tile, ui::TopLeft(676, 32, 290, 117), ProductTypes::RemoveAds)->Label->Size = 66;
}

void AddPacks(const ui::Area& list, const std::string& title, const std::vector<Pack>& packs, ProductOffersUI& offers)
{
    const ui::Area section = AddSection(list, title, RowHeight + TileHeight);
    int index = 0;
    for (const Pack& pack : packs)
    {
        const ui::Area tile = AddTile(section, index++, std::to_string(pack.amount));
        tile.Image({{0.5f, 1}, {0.5f, 1}, {0.5f, 0}, {0, -178}}, pack.picture)->SetOwnSize(0.62f);
        offers.AddBuyButton(tile, ui::Top(246, 276, ButtonHeight), pack.product)->Label->Size = 50;
    }
}
} // namespace

const Template StoreMenuPageTemplate{"StoreMenuPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "StoreMenuPage"));
    const auto page = AddMenuPage<StoreMenuPage>(screen.Object(), MenuPages::StoreMenu);
    page->_offers = screen.Add<ProductOffersUI>();
    ui::PageGround(screen, "menu/ground_store");

    const auto scroll = ui::List(screen, ui::Fill({0, 186, 0, 198}), 0, {0, 4, 0, 60});
    scroll->Content->Object().Find<VerticalLayout>()->StretchesWidth = false;
    page->_storeScrollRect = scroll;
    const ui::Area list(scroll->Content);
    AddGifts(list, page);
    AddEggs(list, page);
    AddRemoveAds(list, page);
    AddPacks(list, "Crystals", CrystalPacks(), *page->_offers);
    AddPacks(list, "Gold", GoldPacks(), *page->_offers);
    page->_offers->_preloader = ui::Preloader(screen);
    return page;
}};
