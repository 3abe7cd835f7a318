#include "foundation/ui/screens/BaseScreen.h"

#include "engine/input/Input.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/screens/ScreenController.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
Routine ActAfterFrames(int count, Callback<> action)
{
    for (int i = 0; i < count; ++i)
        co_await EndOfFrame();
    SafeInvoke(action);
}
} // namespace

// Apart from the screen, whose own OnUpdate stays free. A screen that has opened on this frame's key
// hears only the next one.
class BaseScreen::BackKey : public Component
{
public:
    Ref<BaseScreen> Screen;

protected:
    // While an ad lies in front the key isn't meant for the game.
    void OnAppFocus(bool hasFocus) override { _hasFocus = hasFocus; }

    void OnUpdate() override
    {
        if (!_hasFocus)
            return;
        // A screen that waits for an answer takes no input, and must not vanish either.
        const auto& group = Screen->_canvasGroup;
        if (!Input::WentDown("Back") || !group->IsEnabled() || !group->IsInteractable || Screen->IsClosing())
            return;
        Screen->OnCloseButtonClicked();
        if (const auto audio = ControllerManager::Instance->AudioController; audio && Screen->IsClosing())
            audio->PlayClick();
    }

private:
    bool _hasFocus = true;
};

void BaseScreen::Close(bool closeDark, Callback<> onClose)
{
    if (_isAlreadyClosed || IsDestroyed())
        return;
    _isAlreadyClosed = true;
    _controller->CloseActive(closeDark, onClose);
}

RoutineHandle BaseScreen::InvokeActionAfterGivenTime(float waitTime, Callback<> actionToInvoke)
{
    return After(waitTime, [actionToInvoke] { SafeInvoke(actionToInvoke); });
}

RoutineHandle BaseScreen::InvokeActionAfterRealGivenTime(float waitTime, Callback<> actionToInvoke)
{
    return AfterReal(waitTime, [actionToInvoke] { SafeInvoke(actionToInvoke); });
}

RoutineHandle BaseScreen::InvokeActionAfterOneFrame(Callback<> actionToInvoke)
{
    return StartRoutine(ActAfterFrames(1, std::move(actionToInvoke)));
}

RoutineHandle BaseScreen::InvokeActionAfterTwoFrames(Callback<> actionToInvoke)
{
    return StartRoutine(ActAfterFrames(2, std::move(actionToInvoke)));
}

void BaseScreen::Show(bool scale)
{
    _canvasGroup = Object().Find<UiGroup>();
    if (!_canvasGroup)
        _canvasGroup = Object().Add<UiGroup>();
    _canvasGroup->Alpha = 1;
    Object().Add<BackKey>()->Screen = this;

    if (!scale)
        return OnScaleCompleted();
    ui::Opening(this).OnComplete([this] { OnScaleCompleted(); }).Start(this);
}
