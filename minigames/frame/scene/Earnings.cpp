#include <algorithm>
#include <cstdlib>

#include "backend/account/UserController.h"
#include "economy/DailyLimitController.h"
#include "minigames/frame/bars/MinigameCrystalBarUI.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"
#include "minigames/frame/scene/BaseMinigameSceneController.h"
#include "minigames/frame/scene/MinigameBooking.h"

void BaseMinigameSceneController::SetScore(int allTimeScore, int weeklyScore)
{
    _scores.allTime.Restore(allTimeScore);
    _scores.weekly.Restore(weeklyScore);
    UpdateScoreBar();
}

void BaseMinigameSceneController::UpdateScoreBar()
{
    const ScoreRace& shown = MinigameScoreBarUI->IsHighscoreTypeAllTime() ? _scores.allTime : _scores.weekly;
    MinigameScoreBarUI->SetScoreText(shown.score);
    MinigameScoreBarUI->SetHighscoreText(shown.best);
}

void BaseMinigameSceneController::IncreaseScore(int amount)
{
    if (amount == 0)
        return;
    const ScoreRace& shown = MinigameScoreBarUI->IsHighscoreTypeAllTime() ? _scores.allTime : _scores.weekly;
    _scores.Increase(amount);
    _lastSaveProgressScore += amount;

    // A single point stands at once, more of them run up: also those that were still on their way.
    const int score = MinigameScoreBarUI->ShownScore();
    MinigameScoreBarUI->StopChangeScoreTween();
    if (std::abs(shown.score - score) >= 2)
        MinigameScoreBarUI->StartChangeScoreTween(score, shown.score);
    else
        MinigameScoreBarUI->SetScoreText(shown.score);

    if (!shown.isBestPassed)
        return;
    const int highscore = MinigameScoreBarUI->ShownHighscore();
    MinigameScoreBarUI->StopChangeHighscoreTween();
    if (std::abs(shown.best - highscore) >= 2)
        MinigameScoreBarUI->StartChangeHighscoreTween(highscore, shown.best);
    else
        MinigameScoreBarUI->SetHighscoreText(shown.best);
}

void BaseMinigameSceneController::OnHighscoreTypeChanged()
{
    MinigameScoreBarUI->StopChangeHighscoreTween();
    MinigameScoreBarUI->SetHighscoreText(MinigameScoreBarUI->IsHighscoreTypeAllTime() ? GetAllTimeHighscore()
                                                                                     : GetWeeklyHighscore());
}

// Signing in may bring higher ones than the device knew of.
void BaseMinigameSceneController::TakeOverStoredBests()
{
    const GameScores stored = _booking->BeginScores();
    _scores.allTime.MeetBest(stored.allTime.best);
    _scores.weekly.MeetBest(stored.weekly.best);
    OnHighscoreTypeChanged();
}

// Crystals are the player's when the game has ended; until then they only count against the day's limit.

void BaseMinigameSceneController::IncreaseEarnedCrystalAmount(int earnedCrystalAmount, Vector3 mergePosition)
{
    _dailyLimitController->IsDailyLimitFinished(); // a long game goes on into the next half day
    if (_dailyLimitController->IsDailyLimitPassed())
        return;
    const int earned = CutToDailyLimit(earnedCrystalAmount);
    if (earned <= 0)
        return;
    _earnedCrystalAmount += earned;
    if (Traits.HasCrystalBar)
        StartCollectCrystal(earned, mergePosition);
}

void BaseMinigameSceneController::SetEarnedCrystalAmountFromProgress(int earnedCrystalAmount)
{
    const int earned = CutToDailyLimit(earnedCrystalAmount);
    if (earned <= 0)
        return;
    _earnedCrystalAmount += earned;
    MinigameCrystalBarUI->SetCrystalCount(_earnedCrystalAmount);
}

int BaseMinigameSceneController::CutToDailyLimit(int earnedCrystalAmount) const
{
    const int counted = _userController->GetCollectedCrystalAmount() + _earnedCrystalAmount;
    return std::min(earnedCrystalAmount, _dailyLimitController->GetDailyLimit() - counted);
}

void BaseMinigameSceneController::StartCollectCrystal(int crystalCount, Vector3 mergePosition)
{
    _crystalFlight = StartRoutine(CollectCrystal(crystalCount, mergePosition));
}

Routine BaseMinigameSceneController::CollectCrystal(int crystalCount, Vector3 mergePosition)
{
    constexpr int mostCrystals = 5;
    const int count = std::min(crystalCount, mostCrystals);
    const float value = static_cast<float>(crystalCount) / static_cast<float>(count);
    for (int i = 0; i < count; ++i)
    {
        MinigameCrystalBarUI->CollectCrystalFromGivenPosition(value, mergePosition);
        co_await Seconds(0.1f);
    }
    co_await Seconds(1.05f); // the last one arrives
}
