#pragma once
#include "foundation/device/InputController.h"
#include "foundation/device/InputLock.h"

class PageController;
class PopupController;
class WarningController;

// The fingers on a board. It hears them while nobody holds its lock and no page, popup or warning is shown.
// A finger that is down when that changes has let go: OnTouchCancelled.
class BoardInput : public InputController
{
public:
    InputLock Lock;

    bool IsFree() const;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Ref<PageController> _pageController;
    Ref<PopupController> _popupController;
    Ref<WarningController> _warningController;
};
