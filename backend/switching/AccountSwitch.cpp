#include "backend/switching/AccountSwitch.h"

#include "backend/account/UserController.h"
#include "engine/data/Preferences.h"
#include "foundation/registry/ControllerManager.h"
#include "plugins/kivo/KivoActionExtension.h"

void AccountSwitch::To(const AccountKeys& keys, const Callback<>& addToRecord, const Callback<>& onSwitched)
{
    auto& controllers = *ControllerManager::Instance;
    controllers.UserController->ClearUserForAccountChange();
    controllers.UserController->SetUserEmailPassword(keys);
    SafeInvoke(addToRecord);

    // Once, with everything: a game killed on the way still has the old account.
    Preferences::Save();
    SafeInvoke(onSwitched);
    controllers.RestartGame();
}
