#include "app/startup/MenuConnectionController.h"
#include "app/warnings/NoConnectionWarningController.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/GameLayers.h"
#include "foundation/ui/kit/Palette.h"
#include "menu/MenuBars.h"
#include "menu/MenuSceneStarter.h"
#include "menu/catalogue/GamesMenuPage.h"
#include "menu/pages/InventoryMenuPage.h"
#include "menu/pages/LeaderboardMenuPage.h"
#include "menu/pages/MainMenuPage.h"
#include "menu/store/StoreMenuPage.h"
#include "menu/strip/MenuSceneController.h"
#include "menu/strip/MenuUI.h"
#include "menu/strip/MenuUIScroll.h"

namespace
{
// From left to right.
const Template* const Pages[] = {&StoreMenuPageTemplate, &InventoryMenuPageTemplate, &MainMenuPageTemplate,
                                 &GamesMenuPageTemplate, &LeaderboardMenuPageTemplate};

// As many pages to the right of the strip's own place as its number says.
ui::Place PlaceOnStrip(int pageNumber)
{
    ui::Place place = ui::Fill();
    place.anchorMin.x = static_cast<float>(pageNumber);
    place.anchorMax.x = place.anchorMin.x + 1;
    return place;
}

void AddStrip(const ui::Area& screen, const Ref<MenuUI>& menu)
{
    const ui::Area strip = screen.Box(ui::Fill(), "Strip");
    menu->_scrollRectTransform = strip.Object().Rectangle();
    for (const Template* page : Pages)
    {
        const int number = static_cast<int>(menu->_menuPageList.size()) + static_cast<int>(MenuPages::StoreMenu);
        const ui::Area place = strip.Box(PlaceOnStrip(number), "Page");
        menu->_menuPageList.push_back(Build<BaseMenuPage>(*page, place.Object()));
    }
}

const SceneDefinition MenuScene{GameConstants::TOKEN_SCENE_NAME_MENU, [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->Background = Palette::Night;
    const auto canvas = ui::Canvas(scene, "Menu", camera, GameLayers::Hud);
    canvas->FitTo = Canvas::Fit::Both;
    canvas->Object().Add<MenuSceneController>();
    const auto menu = canvas->Object().Add<MenuUI>();
    menu->_canvasRectTransform = canvas;
    menu->_menuUIScroll = canvas->Object().Add<MenuUIScroll>();

    const ui::Area screen(ui::Box(canvas, ui::Fill(), "SafeArea"));
    screen.Add<SafeArea>();
    AddStrip(screen, menu);
    ui::MenuTopBar(screen, menu);
    ui::MenuBottomBar(screen, menu);
    Build(OfflineSignTemplate, screen.Object());

    scene.AddChild("MenuConnectionController").Add<MenuConnectionController>();
    scene.AddChild("MenuSceneStarter").Add<MenuSceneStarter>()->MenuUI = menu;
}};
} // namespace
