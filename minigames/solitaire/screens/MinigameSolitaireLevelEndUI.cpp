#include "minigames/solitaire/screens/MinigameSolitaireLevelEndUI.h"

#include "foundation/registry/ControllerManager.h"
#include "minigames/solitaire/rules/GameTexts.h"
#include "minigames/solitaire/statistics/GameStatsInfoController.h"

void MinigameSolitaireLevelEndUI::ShowUI(int currentTime, int currentMoveCount, int currentScore)
{
    Object().SetActive(true);
    FitFrame(_popupBorderRectTransform, 0.83f);
    _currentTimeText->SetText(solitaire::ClockText(currentTime));
    _currentMoveCountText->SetText(std::to_string(currentMoveCount));
    _currentScoreText->SetText(std::to_string(currentScore));
    ArrangeBests();
    PopIn();
}

void MinigameSolitaireLevelEndUI::ArrangeBests()
{
    const auto best =
        ControllerManager::Instance->GameStatsInfoController->GetGameStatInfo(GameStatsInfoTypes::AllTime);
    _bestTimeText->SetText(solitaire::ClockText(best.BestTime));
    _bestMoveCountText->SetText(std::to_string(best.BestMoves));
    _bestScoreText->SetText(std::to_string(best.BestScore));
}

void MinigameSolitaireLevelEndUI::OnNewGameButtonClicked()
{
    HideUI();
    _minigameSolitaireSceneController->NewGame(false);
}

void MinigameSolitaireLevelEndUI::OnReplayButtonClicked()
{
    HideUI();
    _minigameSolitaireSceneController->NewGame(true);
}

void MinigameSolitaireLevelEndUI::OnCancelButtonClicked()
{
    HideUI();
}
