#include "minigames/arcade/jump/platforms/DisappearingPlatformController.h"

#include "plugins/kivo/KivoActionExtension.h"

void DisappearingPlatformController::Push(Body& pet)
{
    PlatformController::Push(pet);
    _disappearTween.Start(FadeTo(Ref<Visual>(_platformSpriteRenderer), 0, _disappearingDuration)
                              .OnComplete([this] { SafeInvoke(std::exchange(_onDisappearingFinished, {})); }));
}

void DisappearingPlatformController::InitializeVariables()
{
    PlatformController::InitializeVariables();
    _onDisappearingFinished = {};
}

void DisappearingPlatformController::ResetPlatform()
{
    _disappearTween.Stop();
    _platformSpriteRenderer->Object().SetLocalPosition({}); // it faded while it still gave way
    PlatformController::ResetPlatform();
}
