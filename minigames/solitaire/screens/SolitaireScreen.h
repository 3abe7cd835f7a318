#pragma once
#include "engine/scene/Template.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Controls.h"
#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"

// A panel over the card table. It lies in the scene from the start, inactive until it is shown.
class SolitaireScreen : public Component
{
public:
    // Set by the template.
    Ref<UiGroup> _canvasGroup;
    // Set by the scene.
    Ref<MinigameSolitaireSceneController> _minigameSolitaireSceneController;

    void PressBackKey(); // closes it as its own button does

protected:
    virtual void OnBackKeyPressed() = 0;

    void Open(Tween opening); // its controls answer when it has come to rest
    void PopIn();             // the usual opening, also while the game stands still
    void Close();
    void SetInteractableStatus(bool isInteractable) { _canvasGroup->IsInteractable = isInteractable; }

    static void FitFrame(Ref<UiRect> frame, float scaleOnWideScreens);

private:
    Tween _showTween;
};
