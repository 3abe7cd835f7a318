#pragma once
#include "foundation/device/InputController.h"
#include "foundation/device/InputLock.h"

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
};
