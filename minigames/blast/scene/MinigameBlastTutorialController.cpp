#include "minigames/blast/scene/MinigameBlastTutorialController.h"

#include "minigames/blast/board/BlastMeasures.h"
#include "minigames/blast/rules/BlastLesson.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"

namespace
{
constexpr int GhostOrder = 10;
constexpr Vector2 HandFromFingerTip{0.62f, -0.98f};
} // namespace

void MinigameBlastTutorialController::ShowTutorial()
{
    _isTutorialActive = true;
    _subscriptions.push_back(_match->OnPieceMovingStarted.Subscribe(this, [this](int) { HideHand(); }));
    _subscriptions.push_back(_match->OnPieceReturned.Subscribe(this, &MinigameBlastTutorialController::ShowHand));
    LayOutStep();
}

void MinigameBlastTutorialController::ProcessNextTutorialStep()
{
    ++_currentTutorialStepIndex;
    LayOutStep();
}

void MinigameBlastTutorialController::LayOutStep()
{
    _blocks = BlastLesson::LayOut(_match->Game(), _currentTutorialStepIndex);
    _match->_board->Show(_match->Game().Cells());
    _match->ShowPieces();
    if (_currentTutorialStepIndex == BlastLesson::Steps)
    {
        _isTutorialActive = false;
        _subscriptions.clear();
        return OnTutorialCompleted.Raise();
    }
    _tutorialScore = _blocks;
    _tutorialHighscore = 0;
    UpdateScoreBar();
    ShowHand();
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

// It drags a pale copy of the piece, again and again.
void MinigameBlastTutorialController::ShowHand()
{
    HideHand();
    _tutorialHandSequence = Sequence()
        .AppendInterval(0.15f)
        .AppendCallback([this]
    {
        _tutorialHandGhostPiece->ShowAsGhost(*_match->Game().PieceAt(1), GhostOrder);
        _tutorialHand->Object().SetActive(true);
        MoveHand(0);
        _tutorialHandSequence = TweenFloat(this, 0, 1, 3.3f, [this](float way) { MoveHand(way); })
            .SetEase(Ease::OutCirc).SetLoops(-1).Start(this);
    }).Start(this);
}

void MinigameBlastTutorialController::HideHand()
{
    _tutorialHandSequence.Kill();
    _tutorialHand->Object().SetActive(false);
    _tutorialHandGhostPiece->Hide();
}

void MinigameBlastTutorialController::MoveHand(float way)
{
    const Vector2 goal = BlastMeasures::PlaceOf(BlastLesson::GoalOf(_currentTutorialStepIndex));
    const Vector2 place = Lerp(BlastMeasures::PieceHome(1), goal, way);
    _tutorialHandGhostPiece->Object().SetPosition(place);
    _tutorialHand->Object().SetPosition(place + HandFromFingerTip);
}
