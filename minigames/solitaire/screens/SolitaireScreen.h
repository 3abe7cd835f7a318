#pragma once
#include "engine/scene/Template.h"
#include "foundation/ui/screens/BaseScreen.h"
#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"

// A panel over the card table. It lies in the scene from the start, inactive until it is shown.
class SolitaireScreen : public BaseScreen
{
public:
    // Set by the scene.
    Ref<MinigameSolitaireSceneController> _minigameSolitaireSceneController;

protected:
    void Open(Tween opening); // its controls answer when it has come to rest
    void PopIn();             // the usual opening, also while the game stands still
    void Close();
    void SetInteractableStatus(bool isInteractable) { CanvasGroup()->IsInteractable = isInteractable; }

    void OnScaleCompleted() override { SetInteractableStatus(true); }
    bool IsClosing() const override { return !Object().IsActive(); }
    bool IsCovered() const override;

    static void FitFrame(Ref<UiRect> frame, float scaleOnWideScreens);
};
