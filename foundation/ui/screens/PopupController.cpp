#include "foundation/ui/screens/PopupController.h"

#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"

void PopupController::OnShown(const ScreenArgs&)
{
    if (const auto audio = ControllerManager::Instance->AudioController)
        audio->PlaySoundOneShot(GetCurrentActivePopup()->OpeningSound);
}
