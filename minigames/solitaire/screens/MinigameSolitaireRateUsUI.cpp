#include "minigames/solitaire/screens/MinigameSolitaireRateUsUI.h"

void MinigameSolitaireRateUsUI::OnCreate()
{
    _rating->Chosen.Subscribe(this, [this] { SetInteractableStatus(false); });
    _rating->Finished.Subscribe(this, &MinigameSolitaireRateUsUI::HideUI);
}

void MinigameSolitaireRateUsUI::ShowUI()
{
    _minigameSolitaireSceneController->HideBanner();
    Object().SetActive(true);
    _minigameSolitaireSceneController->InputLock().Hold(this); // until it is hidden
    _rating->FillStars(5);
    PopIn();
}

void MinigameSolitaireRateUsUI::HideUI()
{
    _minigameSolitaireSceneController->ShowBanner();
    Close();
}
