#include "minigames/zuzariro/board/MinigameSwapCameraController.h"

#include "engine/render/SpriteView.h"
#include "engine/tween/TweenTargets.h"
#include "minigames/zuzariro/pieces/BoardPictures.h"

void MinigameSwapCameraController::StartShakeCamera()
{
    constexpr float strength = 0.5f * BoardPictures::Scale;
    _shakeCameraTween.Complete();
    _shakeCameraTween = ShakePosition(&Object(), 0.1f, {strength, strength, 0}, {.count = 80})
                            .SetEase(Ease::Linear)
                            .SetDelay(0.1f)
                            .Start(this);
}

void MinigameSwapCameraController::OnLateUpdate()
{
    _header->SetLocalPosition(Object().Position().XY() * -SpriteView::UnitsPerWorldUnit);
}
