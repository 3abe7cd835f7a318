#include "app/warnings/BackEndUnavailable.h"

#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/information/InformationTextController.h"

void ShowBackEndUnavailable()
{
    const auto& controllers = *ControllerManager::Instance;
    const bool hasNetwork = controllers.NetworkController->IsNetworkConnectionAvailable();
    controllers.InformationTextController->ShowInfoText(
        hasNetwork ? "Server Error!\nTry Again Later" : "No Connection!", InformationTextTypes::Success);
}
