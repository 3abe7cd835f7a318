#include "backend/social/FacebookController.h"

#include "backend/account/UserController.h"
#include "foundation/registry/ControllerManager.h"
#include "plugins/kivo/platform/KivoFacebookHelperExtension.h"

void FacebookController::OnStart()
{
    AccountConnection::OnStart();
    _supportLogController = ControllerManager::Instance->SupportLogController;
}

void FacebookController::StartInitializeFacebook()
{
    _start.Begin(this, _userController->GetSessionCount(), [this] { InitializeFacebook(); });
}

void FacebookController::InitializeFacebook()
{
    if (IsInitialized())
        return _service->ActivateApp();
    KivoFacebookHelperExtension::ToggleAutoInit(true);
    KivoFacebookHelperExtension::ToggleAutoLogAppEvents(true);
    _service->Initialize(Guard(this, [this] { InitCallback(); }));
}

void FacebookController::InitCallback()
{
    if (!IsInitialized())
        return _logController.Log("Facebook SDK Initialize Fail!");
    _logController.Log("Facebook SDK Initialize Success! -> Is Initialized: True");
    _service->ActivateApp();
    _service->SetAutoLogAppEvents(true);
    _service->SetAdvertiserTracking(true);
}
