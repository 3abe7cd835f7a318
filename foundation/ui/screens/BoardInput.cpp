#include "foundation/ui/screens/BoardInput.h"

#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/AnyScreen.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "foundation/ui/screens/WarningController.h"

void BoardInput::OnCreate()
{
    _followsLastFinger = true; // a thumb that rests somewhere makes nobody deaf
    const auto& controllers = *ControllerManager::Instance;
    Lock.Locked.Subscribe(this, [this] { CancelTouch(); });
    controllers.PageController->OnPageOpened.Subscribe(this, [this] { CancelTouch(); });
    controllers.PopupController->OnPopupOpened.Subscribe(this, [this] { CancelTouch(); });
    controllers.WarningController->OnWarningOpened.Subscribe(this, [this] { CancelTouch(); });
}

void BoardInput::OnUpdate()
{
    SetInputDetectionStatus(IsFree());
    InputController::OnUpdate();
}

bool BoardInput::IsFree() const
{
    return !Lock.IsLocked() && !IsAnyScreenShown();
}
