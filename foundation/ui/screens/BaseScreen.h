#pragma once
#include "engine/ui/Controls.h"
#include "foundation/ui/screens/ScreenArgs.h"

class ScreenController;

// What pages, popups and warnings have in common. A template puts the screen on its outermost object.
class BaseScreen : public Component
{
public:
    virtual void OnCloseButtonClicked() {} // the close action; the back key runs it too

protected:
    void Close(bool closeDark, Callback<> onClose); // a second call does nothing
    bool IsClosing() const { return _isAlreadyClosed; }
    bool IsGone() const { return IsDestroyed() || !Object().IsActive(); }

    // They end with the screen. The action may be empty.
    RoutineHandle InvokeActionAfterGivenTime(float waitTime, Callback<> actionToInvoke);
    RoutineHandle InvokeActionAfterRealGivenTime(float waitTime, Callback<> actionToInvoke);
    RoutineHandle InvokeActionAfterOneFrame(Callback<> actionToInvoke);
    RoutineHandle InvokeActionAfterTwoFrames(Callback<> actionToInvoke);

private:
    friend class ScreenController;
    class BackKey;

    virtual void Arrange(const ScreenArgs& args) = 0;
    virtual void OnScaleCompleted() = 0;
    virtual void OnHideStarted() = 0;
    void Show(bool scale);

    Ref<ScreenController> _controller;
    Ref<UiGroup> _canvasGroup;
    bool _isAlreadyClosed = false;
    bool _isHiding = false;
};
