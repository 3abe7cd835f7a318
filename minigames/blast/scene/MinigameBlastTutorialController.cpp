#include "minigames/blast/scene/MinigameBlastTutorialController.h"

#include "minigames/blast/board/TutorialSparkles.h"
#include "minigames/blast/rules/BlastLesson.h"
#include "minigames/blast/scene/MinigameBlastSceneController.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"

void MinigameBlastTutorialController::OnStart()
{
    _minigame->PieceMatchController->OnPieceMovingStarted.Subscribe(this, [this](int) { _sparkles->Hide(); });
}

int MinigameBlastTutorialController::StepCount() const { return BlastLesson::Steps; }

void MinigameBlastTutorialController::LayOutStep(int step)
{
    _tutorialScore = BlastLesson::LayOut(_minigameBlastSceneController->Game(), step);
    _tutorialHighscore = 0;
    UpdateScoreBar();
    _sparkles->Show(_minigame->PieceMatchController->Settings().Homes[1]);
}

BlockCell MinigameBlastTutorialController::GoalOf(int step) const { return BlastLesson::GoalOf(step); }

// The game goes on from one more board.
void MinigameBlastTutorialController::LayOutFirstGame()
{
    const int blocks = BlastLesson::LayOut(_minigameBlastSceneController->Game(), BlastLesson::Steps);
    _minigame->ShowBoard();
    _minigame->ShowPieces();
    _minigame->SetScore(blocks, blocks);
}

void MinigameBlastTutorialController::IncreaseScore(int amount)
{
    _scoreBar->StartChangeScoreTween(_tutorialScore, _tutorialScore + amount);
    _scoreBar->StartChangeHighscoreTween(_tutorialHighscore, _tutorialHighscore + amount);
    _tutorialScore += amount;
    _tutorialHighscore += amount;
}

void MinigameBlastTutorialController::UpdateScoreBar()
{
    _scoreBar->StopChangeScoreTween();
    _scoreBar->StopChangeHighscoreTween();
    _scoreBar->SetScoreText(_tutorialScore);
    _scoreBar->SetHighscoreText(_tutorialHighscore);
}
