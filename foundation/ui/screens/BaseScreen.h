#pragma once
#include "engine/ui/Controls.h"

// Whatever comes over a scene: it opens with a short movement, and the back key closes it.
// It sits on the screen's outermost object.
class BaseScreen : public Component
{
public:
    virtual void OnCloseButtonClicked() {} // the close action; the back key runs it too

protected:
    // Fingers that are down have let go.
    void Show(); // at once
    void Show(Tween opening);
    void EndOpening() { _opening.Kill(); }
    virtual void OnScaleCompleted() = 0; // the opening has ended

    virtual bool IsClosing() const = 0;
    virtual bool IsCovered() const; // the back key is for something in front

    Ref<UiGroup> CanvasGroup();

private:
    class BackKey;
    void TakeInput();

    Ref<UiGroup> _canvasGroup;
    Tween _opening;
};
