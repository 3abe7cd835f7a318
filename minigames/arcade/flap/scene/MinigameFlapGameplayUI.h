#pragma once
#include "engine/canvas/UiGroup.h"
#include "minigames/frame/hud/MinigameGameplayUI.h"

// Says to a new pilot what to do, and flashes at a crash.
class MinigameFlapGameplayUI : public MinigameGameplayUI
{
public:
    // Set by the scene.
    Ref<Image> _flashEffectImage;
    Ref<UiGroup> _tutorialPanelCanvasGroup;

    // A new fade takes over from a running one.
    void StartShowTutorialTween();
    void StartHideTutorialTween();
    void StartFlashEffect();

private:
    Tween FadeTutorialTo(float alpha);
};
