#include "minigames/solitaire/screens/MinigameSolitaireNewGameUI.h"

#include "engine/tween/TweenTargets.h"

void MinigameSolitaireNewGameUI::ShowUI()
{
    if (_minigameSolitaireSceneController->IsWinPending())
        return;
    _minigameSolitaireSceneController->LockInput();
    Object().SetActive(true);
    _playMenuRectTransform->SetAnchoredPosition({0, -200});
    Open(AnchoredMoveTo(_playMenuRectTransform, {0, 496.79f}, 0.166f).SetEase(Ease::OutSine));
}

void MinigameSolitaireNewGameUI::HideUI()
{
    Close();
    _minigameSolitaireSceneController->UnlockInput();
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
}
