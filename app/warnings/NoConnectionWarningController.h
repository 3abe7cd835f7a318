#pragma once
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"

class NetworkController;

// Shows a small sign while the device is offline: at once when the scene starts so, else when the
// network hasn't come back for a while.
class NoConnectionWarningController : public Component
{
public:
    // Set by the template.
    Ref<Image> _noConnectionWifiImage;
    float _noConnectionWarningTimeoutSeconds = 3;

protected:
    void OnStart() override;

private:
    void OnNetworkConnectionStatusChanged(bool isConnected);
    void ShowSign(bool isShown);

    Ref<NetworkController> _networkController;
    bool _isNoConnectionWarningShown = false;
    RoutineHandle _timeout;
};

// For the canvas of a scene; it clears the bars at the bottom.
extern const Template OfflineSignTemplate;
