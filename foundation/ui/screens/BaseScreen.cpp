#include "foundation/ui/screens/BaseScreen.h"

#include "engine/input/Input.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/WarningController.h"

// Apart from the screen, whose own OnUpdate stays free. First all screens look whether the key is for them,
// then they act: one press never closes what has just opened or lay below.
class BaseScreen::BackKey : public Component
{
public:
    Ref<BaseScreen> Screen;

protected:
    // While an ad lies in front the key isn't meant for the game.
    void OnAppFocus(bool hasFocus) override { _hasFocus = hasFocus; }

    void OnUpdate() override { _isPressed = _hasFocus && Input::WentDown("Back") && !Screen->IsCovered(); }

    void OnLateUpdate() override
    {
        // A screen that waits for an answer takes no input, and must not vanish either.
        const auto group = Screen->CanvasGroup();
        if (!std::exchange(_isPressed, false) || !group->IsEnabled() || !group->IsInteractable || Screen->IsClosing())
            return;
        Screen->OnCloseButtonClicked();
        // Some close only after an ad, and take no input until then.
        const bool isAnswered = Screen->IsClosing() || !group->IsInteractable;
        if (const auto audio = ControllerManager::Instance->AudioController; audio && isAnswered)
            audio->PlayClick();
    }

private:
    bool _hasFocus = false; // told right after the start
    bool _isPressed = false;
};

void BaseScreen::Show()
{
    TakeInput();
    OnScaleCompleted();
}

void BaseScreen::Show(Tween opening)
{
    TakeInput();
    EndOpening();
    _opening = opening;
    _opening.OnComplete([this] { OnScaleCompleted(); }).Start(this);
}

void BaseScreen::TakeInput()
{
    Input::CancelTouches();
    CanvasGroup()->Alpha = 1;
    if (!Object().Find<BackKey>())
        Object().Add<BackKey>()->Screen = this;
}

bool BaseScreen::IsCovered() const
{
    const auto warnings = ControllerManager::Instance->WarningController;
    return warnings && warnings->IsWarningActive();
}

Ref<UiGroup> BaseScreen::CanvasGroup()
{
    if (!_canvasGroup)
        _canvasGroup = Object().Find<UiGroup>();
    if (!_canvasGroup)
        _canvasGroup = Object().Add<UiGroup>();
    return _canvasGroup;
}
