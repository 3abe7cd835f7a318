#include "menu/MenuSceneStarter.h"

#include "menu/strip/MenuUI.h"

void MenuSceneStarter::OnStart()
{
    MenuUI->InitializeMenuUI(MinigameTypes::Solitaire);
    MenuUI->SetBarsStatus(true);
    MenuUI->SetMenuGoldBarUIStatus(true);
    MenuUI->SetMenuCrystalBarUIStatus(true);
    MenuUI->SetEggButtonStatus(true);
    MenuUI->SetEggButtonInteractableStatus(true);
    MenuUI->SetMetaverseButtonStatus(true);
    MenuUI->SetMetaverseButtonInteractableStatus(true);
    MenuUI->MenuDailyLimitBarUI->ArrangeAppropriateUI();
    MenuUI->UpdateEggExclamationMarkStatus();
}
