#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Area.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/ui/tutorial/TutorialHand.h"
#include "menu/catalogue/GamesCatalogueUI.h"
#include "minigames/frame/catalogue/MinigameInfoController.h"

namespace
{
constexpr Color TextColor = Color::FromHex(0x506A8D);
constexpr float PictureSize = 264;

// In the order of the list of all games. One appears as soon as its scene exists.
constexpr MinigameTypes Games[] = {MinigameTypes::Solitaire, MinigameTypes::Zivivar, MinigameTypes::ZuzAriro,
                                   MinigameTypes::RudezeZod, MinigameTypes::Redezo,  MinigameTypes::ZodOdoro};

Ref<Text> AddName(const ui::Area& area, ui::Place place, const std::string& name, float size)
{
    const auto text = area.Label(place, TextStyle::Heading, name, size);
    text->SetColor(TextColor);
    text->IsAutoSized = true;
    text->IsWrapped = false;
    return text;
}

void AddDownload(const ui::Area& picture, GamesPageGameItemUI& item)
{
    const ui::Area download = picture.Box(ui::Fill(), "Download");
    item._downloadUICanvasGroup = download.Add<UiGroup>();
    download.Image(ui::Fill(), "menu/game_cover");
    item._downloadProgressImage = download.Image(ui::At(0, 4, 116, 116), "menu/game_progress");
    item._downloadProgressImage->Fill = Image::FillFrom::Clock;
    download.Object().SetActive(false);
}

void AddRemoveButton(const ui::Area& picture, const Ref<GamesPageGameItemUI>& item,
                     const Ref<GamesCatalogueUI>& catalogue)
{
    const ui::Area remove = picture.Box(ui::At(112, 112, 84, 98), "Remove");
    item->_removeUICanvasGroup = remove.Add<UiGroup>();
    item->_removeUIButton =
        remove.SpriteButton(ui::Centre(84, 98), "menu/remove", [=] { catalogue->OnRemoveGameItemButtonClicked(item); });
    remove.Object().SetActive(false);
}

void AddGame(const ui::Area& grid, MinigameTypes game, const Ref<GamesCatalogueUI>& catalogue)
{
    const auto& games = *ControllerManager::Instance->MinigameInfoController;
    const auto button = ui::Button(grid, ui::Centre(), Sprite(), {});
    button->Face->SetColor(Color::Clear());
    button->PressedScale = 0.96f;
    const auto item = button->Object().Add<GamesPageGameItemUI>();
    item->_minigameType = game;
    item->_gameItemButton = button;
    button->Clicked().Subscribe([=] { catalogue->OnGameItemButtonClicked(item); });
    button->Pressed().Subscribe([=] { catalogue->OnGameItemUIPointerDown(); });
    button->Released().Subscribe([=] { catalogue->OnGameItemUIPointerUp(); });

    const ui::Area content = ui::Area(button->Content).Box(ui::Fill(), "Shaking");
    item->_contentRectTransform = content.Object().Rectangle();
    const ui::Area picture = content.Box(ui::At(0, 0, PictureSize, PictureSize), "Picture");
    item->_gameItemIconImage =
        ui::Image(picture, ui::Fill(), games.GetAppropriateMinigameIcon(game, MinigameIconResolutions::Res300x300));
    AddDownload(picture, *item);
    AddName(content, ui::At(0, -172, 310, 64), games.GetAppropriateMinigameName(game), 48);
    AddRemoveButton(picture, item, catalogue);
    catalogue->_gameItemUIList.push_back(item);
}

void AddMyGames(const ui::Area& panel, const Ref<GamesCatalogueUI>& catalogue)
{
    // Its own ground is felt, not seen.
    const auto ground = ui::Button(panel, ui::Fill(), Sprite(), {});
    ground->Face->SetColor(Color::Clear());
    ground->ClickSound = "";
    ground->Pressed().Subscribe([=] { catalogue->OnMyGamesPanelPointerDown(); });
    ground->Released().Subscribe([=] { catalogue->OnMyGamesPanelPointerUp(); });

    const ui::Area grid = panel.Box(ui::TopLeft(5, -5, 990, 100), "Games");
    const auto layout = grid.Add<GridLayout>();
    layout->CellSize = {330, 386};
    layout->Columns = 3;
    for (const MinigameTypes game : Games)
        if (Scenes::Exists(ControllerManager::Instance->MinigameInfoController->GetAppropriateMinigameSceneName(game)))
            AddGame(grid, game, catalogue);

    const auto more = ui::Button(grid, ui::Centre(), Sprite(), [=] { catalogue->OnStoreTabClicked(); });
    more->Face->SetColor(Color::Clear());
    more->PressedScale = 0.96f;
    const ui::Area face(more->Content);
    face.Image(ui::At(0, 0, PictureSize, PictureSize), "menu/game_more");
    AddName(face, ui::At(0, -172, 310, 64), "More", 48);
    catalogue->_moreGamesGameItemUI = &more->Object();
}

void AddStoreItem(const ui::Area& panel, const GamesPageGameItemUI& game, const Ref<GamesCatalogueUI>& catalogue)
{
    const auto& games = *ControllerManager::Instance->MinigameInfoController;
    const float top = 32 + 198 * static_cast<float>(catalogue->_storeItemUIList.size());
    const ui::Area row(panel.Image(ui::TopLeft(30, top, 940, 182), "menu/games_row"));
    const auto item = row.Add<GamesPageStoreItemUI>();
    item->_minigameType = game._minigameType;
    item->_gameNumberText = AddName(row, ui::At(-418, 4, 90, 90), "", 64);
    ui::Image(row, ui::At(-298, 5, 140, 140),
              games.GetAppropriateMinigameIcon(game._minigameType, MinigameIconResolutions::Res172x172));
    const auto name =
        AddName(row, ui::TopLeft(270, 47, 390, 80), games.GetAppropriateMinigameName(game._minigameType), 58);
    name->SetColor(Palette::Ink);
    name->AlignX = Align::Left;

    const auto onClick = [=] { catalogue->OnStoreItemButtonClicked(item); };
    const ui::Place place = ui::TopLeft(672, 26, 238, 114);
    item->_playButton = row.Button(place, "button_green", "Play", onClick);
    item->_playButton->Label->Size = 60;
    item->_downloadButton = row.Button(place, "button_blue", {"", "menu/sign_download"}, onClick);
    catalogue->_storeItemUIList.push_back(item);
}

GamesTab AddTab(const ui::Area& screen, float x, const std::string& name, Callback<> onClick)
{
    const auto button = ui::Button(screen, ui::TopLeft(x, 236, 488, 184), "menu/games_tab", std::move(onClick));
    button->Label = ui::Area(button->Content).Label(ui::Top(30, 460, 90), TextStyle::Heading, name, 62);
    return {button, nullptr};
}
} // namespace

const Template GamesCatalogueTemplate{"GamesCatalogue", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Centre(1080).Tall(), "GamesCatalogue"));
    const auto catalogue = screen.Add<GamesCatalogueUI>();
    catalogue->_input = screen.Add<UiGroup>();
    catalogue->_myGamesTab = AddTab(screen, 40, "My Games", [=] { catalogue->OnMyGamesTabClicked(); });
    catalogue->_storeTab = AddTab(screen, 552, "Store", [=] { catalogue->OnStoreTabClicked(); });

    const ui::Area panel(screen.Image(ui::TopLeft(40, 372, 1000).Tall(372, 288), "menu/games_panel"));
    const ui::Area myGames = panel.Box(ui::Fill(), "MyGames");
    const ui::Area store = panel.Box(ui::Fill(), "Store");
    catalogue->_myGamesTab.panel = &myGames.Object();
    catalogue->_storeTab.panel = &store.Object();
    AddMyGames(myGames, catalogue);
    for (const auto& game : catalogue->_gameItemUIList)
        AddStoreItem(store, *game, catalogue);

    // Unused: for whoever leads a new player here.
    for (const MinigameTypes game : {MinigameTypes::Zivivar, MinigameTypes::Redezo})
        for (const auto& item : catalogue->_gameItemUIList)
            if (item->_minigameType == game)
                catalogue->_tutorials.push_back(ui::PointingTutorial(screen, {item->_contentRectTransform}));

    catalogue->_gameOpeningTransitionBackgroundImage =
        screen.Image(ui::Centre(PictureSize, PictureSize), "menu/games_panel");
    catalogue->_gameOpeningTransitionBackgroundImage->Object().SetActive(false);
    return catalogue;
}};
