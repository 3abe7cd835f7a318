#include "economy/widgets/CollectedCrystalBarUI.h"

#include "backend/account/UserController.h"
#include "foundation/registry/ControllerManager.h"

void CollectedCrystalBarUI::OnStart()
{
    UpdateCollectedCrystalText(ControllerManager::Instance->UserController->GetCrystal());
}
