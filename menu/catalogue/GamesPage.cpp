#include "menu/catalogue/GamesPage.h"

#include "engine/scene/Scenes.h"
#include "menu/strip/PageGround.h"
#include "plugins/kivo/KivoActionExtension.h"

void GamesPage::OnCreate()
{
    Scenes::ActiveSceneChanged().Subscribe(this,
                                           [this](const std::string&, const std::string&) { ClosePage(true, {}); });
}

void GamesPage::ArrangePage(const PageArgs& args)
{
    _onGameSelected = args.As<GamesPageArgs>().OnGameSelected;
    _catalogue->Prepare();
}

void GamesPage::OnMinigameSelected(MinigameTypes minigameType)
{
    SafeInvoke(_onGameSelected, minigameType);
}

void GamesPage::OnCloseButtonClicked()
{
    _closeButton->SetInteractable(false);
    ClosePage(true, {});
}

const Template GamesPageTemplate{"GamesPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "GamesPage"));
    const auto page = screen.Add<GamesPage>();
    ui::PageGround(screen, "menu/ground_games");
    screen.Label(ui::Top(56, 800, 130), TextStyle::Title, "Games", 104);
    page->_closeButton =
        screen.SpriteButton(ui::TopRight(40, 66, 108, 125), "close", [page] { page->OnCloseButtonClicked(); });
    page->_catalogue = Build<GamesCatalogueUI>(GamesCatalogueTemplate, screen.Object());
    page->_catalogue->_owner = page;
    return page;
}};
