#include "foundation/ui/screens/AnyScreen.h"

#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "foundation/ui/screens/WarningController.h"

bool IsAnyScreenShown()
{
    const auto& controllers = *ControllerManager::Instance;
    return (controllers.PageController && controllers.PageController->IsPageActive()) ||
           (controllers.PopupController && controllers.PopupController->IsPopupActive()) ||
           (controllers.WarningController && controllers.WarningController->IsWarningActive());
}
