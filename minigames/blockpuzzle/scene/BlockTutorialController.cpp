#include "minigames/blockpuzzle/scene/BlockTutorialController.h"

#include "minigames/blockpuzzle/scene/BlockPuzzleSceneController.h"

void BlockTutorialController::ShowTutorial()
{
    if (std::exchange(_isTutorialActive, true))
        return;
    auto& match = *_minigame->PieceMatchController;
    _subscriptions = {match.OnPieceMovingStarted.Subscribe(this, [this](int) { _hand->Hide(); }),
                      match.OnPiecePlacingStarted.Subscribe(this, [&match](const BlockLanding&) { match._board->Pulse({}); }),
                      match.OnPiecePlacingCompleted.Subscribe(this, [this](int, bool isPlaced)
    {
        if (!isPlaced)
            ShowHand();
    })};
    ShowStep();
}

Routine BlockTutorialController::ProcessNextTutorialStep()
{
    _hand->Hide();
    co_await Seconds(_delayBetweenTutorialStepsDuration);
    OnTutorialStepCompleted.Raise();
    ++_currentTutorialStepIndex;
    ShowStep();
}

void BlockTutorialController::ShowStep()
{
    auto& match = *_minigame->PieceMatchController;
    if (_currentTutorialStepIndex == StepCount())
    {
        _isTutorialActive = false;
        for (Subscription& subscription : std::exchange(_subscriptions, {}))
            subscription.End();
        LayOutFirstGame();
        return OnTutorialCompleted.Raise();
    }
    LayOutStep(_currentTutorialStepIndex);
    _minigame->ShowBoard(!match.Settings().AppearsWhole);
    _minigame->ShowPieces();
    for (const auto& piece : match._pieces)
        piece->Object().SetLocalScale(match.Settings().ReturnedPieceScale);
    match._board->Pulse(TargetsOf(_currentTutorialStepIndex));
    match.Piece(0)->SetIsUsable(false);
    match.Piece(2)->SetIsUsable(false);
    match.Piece(1)->StartTutorialHighlightSequence();
    ShowHand();
}

void BlockTutorialController::ShowHand()
{
    const auto& piece = _minigame->PieceMatchController->Piece(1);
    _hand->Show(piece, piece->Settings.MiddleOf(piece->Shape(), GoalOf(_currentTutorialStepIndex)));
}
