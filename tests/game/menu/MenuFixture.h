#pragma once
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "menu/strip/MenuUI.h"
#include "tests/game/StartUpFixture.h"

// The whole game, with its menu open.
class MenuFixture : public StartUpFixture
{
protected:
    void OpenMenu()
    {
        if (!ControllerManager::Instance)
            StartAndArrive();
        Open(GameConstants::TOKEN_SCENE_NAME_MENU);
        Advance(1);
    }

    void GoTo(MenuPages page)
    {
        Menu().SetCurrentMenuPage(page);
        Advance(1);
    }

    MenuUI& Menu() { return *Find<MenuUI>(); }
};
