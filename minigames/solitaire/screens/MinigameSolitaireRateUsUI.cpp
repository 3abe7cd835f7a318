#include "minigames/solitaire/screens/MinigameSolitaireRateUsUI.h"

void MinigameSolitaireRateUsUI::OnCreate()
{
    _rating->Chosen.Subscribe(this, [this] { SetInteractableStatus(false); });
    _rating->Finished.Subscribe(this, &MinigameSolitaireRateUsUI::HideUI);
}

void MinigameSolitaireRateUsUI::ShowUI()
{
    _minigameSolitaireSceneController->HideBanner();
    _minigameSolitaireSceneController->LockInput();
    Object().SetActive(true);
    _rating->FillStars(5);
    PopIn();
}

void MinigameSolitaireRateUsUI::HideUI()
{
    _minigameSolitaireSceneController->ShowBanner();
    _minigameSolitaireSceneController->UnlockInput();
    Close();
}
