#include "minigames/solitaire/screens/SolitaireScreen.h"

#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/util/CommonUtil.h"

void SolitaireScreen::PressBackKey()
{
    if (!_canvasGroup->IsInteractable)
        return;
    OnBackKeyPressed();
    ControllerManager::Instance->AudioController->PlayClick();
}

void SolitaireScreen::Open(Tween opening)
{
    _showTween.Kill();
    SetInteractableStatus(false);
    _showTween = opening.OnComplete([this] { SetInteractableStatus(true); }).Start(this);
}

void SolitaireScreen::PopIn()
{
    Open(ui::Opening(this));
}

void SolitaireScreen::Close()
{
    _showTween.Complete();
    Object().SetActive(false);
    SetInteractableStatus(false);
}

void SolitaireScreen::FitFrame(Ref<UiRect> frame, float scaleOnWideScreens)
{
    constexpr float targetAspectRatio = 0.565f;
    frame->Object().SetLocalScale(CommonUtil::AspectRatio() > targetAspectRatio ? scaleOnWideScreens : 1);
}
