#include "minigames/solitaire/screens/MinigameSolitaireNewGameUI.h"

#include "engine/tween/TweenTargets.h"

void MinigameSolitaireNewGameUI::ShowUI()
{
    if (_minigameSolitaireSceneController->IsWinPending())
        return;
    Object().SetActive(true);
    _minigameSolitaireSceneController->InputLock().Hold(this); // until it is hidden
    _playMenuRectTransform->SetAnchoredPosition({0, -200});
    Open(AnchoredMoveTo(_playMenuRectTransform, {0, 496.79f}, 0.166f).SetEase(Ease::OutSine));
}

void MinigameSolitaireNewGameUI::HideUI()
{
    Close();
}

void MinigameSolitaireNewGameUI::OnNewGameButtonClicked()
{
    HideUI();
    _minigameSolitaireSceneController->ReplayGame(false);
}

void MinigameSolitaireNewGameUI::OnReplayButtonClicked()
{
    HideUI();
    _minigameSolitaireSceneController->ReplayGame(true);
}

void MinigameSolitaireNewGameUI::OnCancelButtonClicked()
{
    HideUI();
    _minigameSolitaireSceneController->FreeWonTable();
}
