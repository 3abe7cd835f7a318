#include "menu/catalogue/GamesMenuPage.h"

#include "menu/strip/MenuUI.h"
#include "menu/strip/PageGround.h"

bool GamesMenuPage::IsDragInProcess() const
{
    return MenuUI->IsDragInProcess();
}

void GamesMenuPage::SetDragActiveStatus(bool status)
{
    MenuUI->SetDragActiveStatus(status);
}

void GamesMenuPage::OnGameOpening()
{
    _catalogue->_gameOpeningTransitionBackgroundImage->Object().SetParent(MenuUI->GetCanvasRect()->Object());
}

const Template GamesMenuPageTemplate{"GamesMenuPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "GamesMenuPage"));
    const auto page = AddMenuPage<GamesMenuPage>(screen.Object(), MenuPages::GamesMenu);
    ui::PageGround(screen, "menu/ground_games");
    page->_catalogue = Build<GamesCatalogueUI>(GamesCatalogueTemplate, screen.Object());
    page->_catalogue->_owner = page;
    return page;
}};
