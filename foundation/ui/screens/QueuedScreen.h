#pragma once
#include "foundation/ui/screens/BaseScreen.h"
#include "foundation/ui/screens/ScreenArgs.h"

class ScreenController;

// What pages, popups and warnings have in common: each waits for its turn, and is gone once it has closed.
class QueuedScreen : public BaseScreen
{
protected:
    void Close(bool closeDark, Callback<> onClose); // a second call does nothing
    bool IsClosing() const final { return _isAlreadyClosed; }
    bool IsGone() const { return IsDestroyed() || !Object().IsActive(); }

    // They end with the screen. The action may be empty.
    RoutineHandle InvokeActionAfterGivenTime(float waitTime, Callback<> actionToInvoke);
    RoutineHandle InvokeActionAfterRealGivenTime(float waitTime, Callback<> actionToInvoke);
    RoutineHandle InvokeActionAfterOneFrame(Callback<> actionToInvoke);
    RoutineHandle InvokeActionAfterTwoFrames(Callback<> actionToInvoke);

private:
    friend class ScreenController;

    virtual void Arrange(const ScreenArgs& args) = 0;
    virtual void OnHideStarted() = 0;

    Ref<ScreenController> _controller;
    bool _isAlreadyClosed = false;
    bool _isHiding = false;
};
