#include "minigames/solitaire/settings/MinigameSolitaireStatsUI.h"

#include "foundation/registry/ControllerManager.h"
#include "minigames/solitaire/rules/GameTexts.h"

void MinigameSolitaireStatsUI::OnCreate()
{
    _gameStatsInfoController = ControllerManager::Instance->GameStatsInfoController;
}

void MinigameSolitaireStatsUI::ShowUI()
{
    Object().SetActive(true);
    FillRows();
    PopIn();
}

void MinigameSolitaireStatsUI::FillRows()
{
    const auto show = [](const Ref<Text>& text, int best, const std::string& written)
    { text->SetText(best > 0 ? written : "-"); };
    for (const Row& row : _rows)
    {
        const GameStatInfo best = _gameStatsInfoController->GetGameStatInfo(row.period);
        show(row.bestScoreText, best.BestScore, std::to_string(best.BestScore));
        show(row.bestMovesText, best.BestMoves, std::to_string(best.BestMoves));
        show(row.bestTimeText, best.BestTime, solitaire::ClockText(best.BestTime));
    }
}

void MinigameSolitaireStatsUI::OnCloseButtonClicked()
{
    HideUI();
}

void MinigameSolitaireStatsUI::OnResetDataButtonClicked()
{
    _gameStatsInfoController->ResetGameStatsInfo();
    FillRows();
}
