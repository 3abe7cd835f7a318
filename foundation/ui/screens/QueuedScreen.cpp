#include "foundation/ui/screens/QueuedScreen.h"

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

void QueuedScreen::Close(bool closeDark, Callback<> onClose)
{
    if (_isAlreadyClosed || IsDestroyed())
        return;
    _isAlreadyClosed = true;
    _controller->CloseActive(closeDark, onClose);
}

RoutineHandle QueuedScreen::InvokeActionAfterGivenTime(float waitTime, Callback<> actionToInvoke)
{
    return After(waitTime, [actionToInvoke] { SafeInvoke(actionToInvoke); });
}

RoutineHandle QueuedScreen::InvokeActionAfterRealGivenTime(float waitTime, Callback<> actionToInvoke)
{
    return AfterReal(waitTime, [actionToInvoke] { SafeInvoke(actionToInvoke); });
}

RoutineHandle QueuedScreen::InvokeActionAfterOneFrame(Callback<> actionToInvoke)
{
    return StartRoutine(ActAfterFrames(1, std::move(actionToInvoke)));
}

RoutineHandle QueuedScreen::InvokeActionAfterTwoFrames(Callback<> actionToInvoke)
{
    return StartRoutine(ActAfterFrames(2, std::move(actionToInvoke)));
}
