/*
 * Fades the tutorial panel in and out and plays the white flash. Objects are switched on before
 * their fade and off when it has ended, so that an invisible one doesn't stay active.
 */
#include "minigames/arcade/flap/scene/MinigameFlapGameplayUI.h"

void MinigameFlapGameplayUI::StartShowTutorialTween()
{
    FadeTutorialTo(1).Start(this);
}

void MinigameFlapGameplayUI::StartHideTutorialTween()
{
    FadeTutorialTo(0).OnComplete([this] { _tutorialPanelCanvasGroup->Object().SetActive(false); }).Start(this);
}

Tween MinigameFlapGameplayUI::FadeTutorialTo(float alpha)
{
    _tutorialPanelCanvasGroup->Object().SetActive(true);
    return FadeTo(_tutorialPanelCanvasGroup, alpha, 0.4f).SetEase(Ease::Linear);
}

void MinigameFlapGameplayUI::StartFlashEffect()
{
    const Ref<Visual> flash = _flashEffectImage;
    // Colour comes before activation, so the faded-out flash of last time isn't seen. It is gone
    // after 0.05 + 0.6125 = 0.6625 seconds.
    flash->SetColor(Color::White().WithAlpha(0.86f));
    flash->Object().SetActive(true);
    FadeTo(flash, 0, 0.6125f).SetDelay(0.05f).SetEase(Ease::OutCirc).OnComplete([flash]
    { flash->Object().SetActive(false); }).Start(this);
}
