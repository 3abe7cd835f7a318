#include "engine/core/Format.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/time/TimeController.h"
#include "minigames/frame/progress/MinigameProgressController.h"
#include "minigames/frame/scene/BaseMinigameSceneController.h"

void BaseMinigameSceneController::SaveMinigameProgress()
{
    if (_isLeaving)
        return;
    const auto log = [this](const char* step)
    {
        const auto text = Format("Saving {0} minigame progress {1}!{2}", Traits.ProgressName, step, SavedPointsText());
        _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);
    };
    log("start");
    if (_isGameFinished || !IsWorthSaving())
        return;
    StoreGame();
    log("success");
}

void BaseMinigameSceneController::SaveAfterPoints(int points)
{
    if (_lastSaveProgressScore <= points)
        return;
    _lastSaveProgressScore = 0;
    SaveMinigameProgress();
}

bool BaseMinigameSceneController::IsWorthSaving() const
{
    return GetCurrentScore() != 0 && GetWeeklyScore() != 0 && GetWeeklyHighscore() != 0 && GetAllTimeHighscore() != 0;
}

std::string BaseMinigameSceneController::SavedPointsText() const
{
    return Format(" Save progress score: {0}", _lastSaveProgressScore);
}

void BaseMinigameSceneController::DeleteMinigameProgress()
{
    if (!_isLeaving)
        _minigameProgressController->DeleteMinigameProgress(Traits.MinigameType);
}

bool BaseMinigameSceneController::IsMinigameProgressExist() const
{
    return _minigameProgressController->IsMinigameProgressExist(Traits.MinigameType);
}

void BaseMinigameSceneController::FillProgress(BaseMinigameProgress& progress) const
{
    progress.MinigameType = Traits.MinigameType;
    progress.ProgressSaveTimestamp = _timeController->GetClientTimestampInSeconds();
    progress.AllTimeScore = GetCurrentScore();
    progress.WeeklyScore = GetWeeklyScore();
    progress.EarnedCrystalAmount = _earnedCrystalAmount;
    progress.ReviveTier = _reviveTier;
    progress.PlayTimeInSeconds = _levelPlayTimeInSeconds;
    progress.CrystalProgressClaimRewardInSeconds = _crystalProgressClaimRewardInSeconds;
    progress.IsReviveUsed = _isRevivePopupShown;
}

void BaseMinigameSceneController::RestoreProgress(const BaseMinigameProgress& progress)
{
    _levelPlayTimeInSeconds = progress.PlayTimeInSeconds;
    _crystalProgressClaimRewardInSeconds = progress.CrystalProgressClaimRewardInSeconds;
    _isRevivePopupShown = progress.IsReviveUsed;
    _reviveTier = progress.ReviveTier;
    SetScore(progress.AllTimeScore, progress.WeeklyScore);
    SetEarnedCrystalAmountFromProgress(progress.EarnedCrystalAmount);
}
