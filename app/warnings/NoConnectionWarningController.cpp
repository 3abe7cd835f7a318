#include "app/warnings/NoConnectionWarningController.h"

#include "backend/requests/NetworkController.h"
#include "engine/ui/UiBuilder.h"
#include "foundation/registry/ControllerManager.h"

void NoConnectionWarningController::OnStart()
{
    _networkController = ControllerManager::Instance->NetworkController;
    ShowSign(!_networkController->IsNetworkConnectionAvailable());
    _networkController->OnNetworkConnectionStatusChanged.Subscribe(
        this, &NoConnectionWarningController::OnNetworkConnectionStatusChanged);
}

void NoConnectionWarningController::OnNetworkConnectionStatusChanged(bool isConnected)
{
    _timeout.Stop();
    if (isConnected)
        ShowSign(false);
    else if (!_isNoConnectionWarningShown)
        _timeout = After(_noConnectionWarningTimeoutSeconds, [this] { ShowSign(true); });
}

void NoConnectionWarningController::ShowSign(bool isShown)
{
    _isNoConnectionWarningShown = isShown;
    if (_noConnectionWifiImage)
        _noConnectionWifiImage->Object().SetActive(isShown);
}

const Template OfflineSignTemplate{"OfflineSign", [](SceneObject& parent)
{
    const auto place = ui::Box(parent, ui::BottomLeft(40, 236, 136, 138), "OfflineSign");
    const auto controller = place->Object().Add<NoConnectionWarningController>();
    controller->_noConnectionWifiImage = ui::Image(place, ui::Fill(), "system/offline");
    return controller;
}};
