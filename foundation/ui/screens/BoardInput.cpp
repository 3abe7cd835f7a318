#include "foundation/ui/screens/BoardInput.h"

#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "foundation/ui/screens/WarningController.h"

void BoardInput::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _pageController = controllers.PageController;
    _popupController = controllers.PopupController;
    _warningController = controllers.WarningController;

    Lock.Locked.Subscribe(this, [this] { CancelTouch(); });
    _pageController->OnPageOpened.Subscribe(this, [this] { CancelTouch(); });
    _popupController->OnPopupOpened.Subscribe(this, [this] { CancelTouch(); });
    _warningController->OnWarningOpened.Subscribe(this, [this] { CancelTouch(); });
}

void BoardInput::OnUpdate()
{
    SetInputDetectionStatus(IsFree());
    InputController::OnUpdate();
}

bool BoardInput::IsFree() const
{
    return !Lock.IsLocked() && !_pageController->IsPageActive() && !_popupController->IsPopupActive() &&
           !_warningController->IsWarningActive();
}
