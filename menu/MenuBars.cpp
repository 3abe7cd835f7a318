#include "menu/MenuBars.h"

#include "economy/widgets/CurrencyPlate.h"
#include "foundation/ui/kit/Palette.h"
#include "menu/strip/MenuUI.h"

namespace
{
constexpr float LargestNotch = 200;

struct Cell
{
    MenuPages page;
    const char* icon;
    const char* name;
    float scale; // of the icon: some look larger than others
};
constexpr Cell Cells[] = {
    {MenuPages::StoreMenu, "icon_store", "Store", 1},      {MenuPages::InventoryMenu, "icon_pets", "Pets", 1},
    {MenuPages::MainMenu, "icon_home", "Home", 1.05f},     {MenuPages::GamesMenu, "icon_games", "Games", 1.12f},
    {MenuPages::LeaderboardMenu, "trophy", "Ranks", 0.92f},
};

Ref<Image> AddIcon(const ui::Area& area, const Cell& cell, float height, float width)
{
    const auto icon = area.Image(ui::Bottom(height), cell.icon);
    icon->SetOwnSize(width * cell.scale / icon->GetSprite().Size().x);
    icon->Object().Rectangle()->SetPivot({0.5f, 0.5f});
    return icon;
}

Ref<MenuScrollItemUI> AddItem(const ui::Area& bar, const Cell& cell, const Ref<MenuUI>& menu)
{
    ui::Place place = ui::Fill();
    place.anchorMin.x = 5.0f / 12; // a sixth of the bar
    place.anchorMax.x = 7.0f / 12;
    const auto button =
        ui::Button(bar, place, Sprite(), [menu, page = cell.page] { menu->OnBottomBarMenuButtonClicked(page); });
    button->Face->SetColor(Color::Clear());
    button->Object().SetName(cell.name);

    const auto item = button->Object().Add<MenuScrollItemUI>();
    const ui::Area face(button->Content);
    const ui::Area selected = face.Box(ui::Fill(), "Selected");
    const ui::Area unselected = face.Box(ui::Fill(), "Unselected");
    item->_selectedContent = &selected.Object();
    item->_unselectedContent = &unselected.Object();
    item->_selectedIconParent = AddIcon(selected, cell, 158, 132)->Object().Rectangle();
    selected.Label(ui::Bottom(16, 340, 68), TextStyle::Button, cell.name, 52);
    AddIcon(unselected, cell, 102, 104);
    return item;
}

template <class Bar>
Ref<Bar> AddCurrency(const ui::Area& bar, float x, float width, CurrencyBar::Currency currency, Callback<> onPlus,
                     Ref<Button>& plusButton)
{
    const ui::Area plate(bar.Image(ui::TopLeft(x, 50, width, 76), "menu/currency"));
    const auto counter = plate.Add<Bar>();
    plusButton = ui::CurrencyPlate(plate, counter, currency, std::move(onPlus));
    return counter;
}

// On the cell of the store.
Ref<ExclamationMarkUI> AddMark(const Ref<MenuScrollItemUI>& item)
{
    const auto mark = ui::Area(item).Image(ui::Bottom(122, 58, 64), "menu/mark");
    mark->Object().Rectangle()->SetAnchoredPosition({54, 122});
    mark->Object().SetActive(false);
    return mark->Object().Add<ExclamationMarkUI>();
}
} // namespace

void ui::MenuTopBar(const Area& screen, const Ref<MenuUI>& menu)
{
    const Area ground(screen.Image(Top(0, 0, 196).Wide(), "menu/menu_top"));
    ground.Object().Find<::Image>()->TakesTouches = true;
    Block(ground, Top(-LargestNotch, 0, LargestNotch).Wide(), Palette::Night);
    menu->_topBarBackground = &ground.Object();

    const Area bar = screen.Box(Top(0, 1080, 196), "TopBar");
    menu->MenuGoldBarUI = AddCurrency<MenuGoldBarUI>(
        bar, 72, 388, CurrencyBar::Currency::Gold, [menu] { menu->OnGoldAddButtonClicked(); }, menu->_goldAddButton);
    menu->MenuCrystalBarUI = AddCurrency<MenuCrystalBarUI>(
        bar, 528, 328, CurrencyBar::Currency::Crystal, [menu] { menu->OnCrystalAddButtonClicked(); },
        menu->_crystalAddButton);
    menu->_settingsButton =
        bar.RoundButton(TopLeft(910, 31, 116), "sign_settings", [menu] { menu->OnSettingsButtonClicked(); });
}

void ui::MenuBottomBar(const Area& screen, const Ref<MenuUI>& menu)
{
    const Area bar(screen.Image(Bottom(0, 0, 204).Wide(), "menu/menu_bar"));
    bar.Object().Find<::Image>()->TakesTouches = true;
    Block(bar, Bottom(-LargestNotch, 0, LargestNotch).Wide(), Palette::Night);
    menu->_bottomBar = bar.Add<MenuBottomBarUI>();

    for (int i = 1; i < MenuPageCount; ++i)
        menu->_bottomBar->_bottomBarSeparatorItemList.push_back(
            bar.Image(Bottom(40), "menu/menu_separator")->Object().Rectangle());
    Place third = Bottom(0, 0, 248);
    third.anchorMin.x = 1.0f / 3;
    third.anchorMax.x = 2.0f / 3;
    menu->_bottomBar->_indicator = bar.Image(third, "menu/menu_selected")->Object().Rectangle();
    for (const Cell& cell : Cells)
        menu->_bottomBar->_bottomBarMenuScrollItemUIList.push_back(AddItem(bar, cell, menu));
    menu->_storeButtonExclamationMark = AddMark(menu->_bottomBar->_bottomBarMenuScrollItemUIList.front());
}
