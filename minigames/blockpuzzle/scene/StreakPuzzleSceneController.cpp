#include "minigames/blockpuzzle/scene/StreakPuzzleSceneController.h"

#include "minigames/blockpuzzle/feedback/BlockMatchPopups.h"

void StreakPuzzleSceneController::Earn(const Reward& reward, Vector2 place)
{
    IncreaseScore(reward.points);
    IncreaseEarnedCrystalAmount(reward.crystals, place);
    if (ShowBestScoreOnce())
        return;
    if (reward.matches > 1)
        PlaySound("blocks_combo");
    _popups->ShowClear(reward.matches, reward.streak, place);
}

bool StreakPuzzleSceneController::ShowBestScoreOnce()
{
    if (!IsWeeklyHighscorePassed() || std::exchange(_isBestScoreEverPopupShown, true))
        return false;
    _popups->ShowBestScore();
    PlaySound("blocks_best");
    return true;
}
