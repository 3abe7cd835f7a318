#include "minigames/zuzariro/board/MinigameSwapPieceMatchController.h"

#include <algorithm>

#include "engine/canvas/Touchable.h"
#include "engine/core/Console.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "minigames/zuzariro/board/BoardEffects.h"
#include "minigames/zuzariro/pieces/BoardPictures.h"
#include "minigames/zuzariro/pieces/PieceTemplates.h"

MinigameSwapPieceMatchController::MinigameSwapPieceMatchController()
    : _board([](int below) { return Random::Range(0, below); })
{
}

void MinigameSwapPieceMatchController::OnCreate()
{
    ObjectPool::Warm(MinigameSwapPieceTemplate, 90);
}

void MinigameSwapPieceMatchController::OnLateUpdate()
{
    // A hair more than a step's length is due when frames and steps fall together.
    constexpr float tolerance = 0.0001f;
    _dueSeconds += Time::Delta();
    std::vector<BoardEvent> events = _board.TakeEvents();
    while (_dueSeconds >= MatchBoard::StepSeconds - tolerance)
    {
        _dueSeconds -= MatchBoard::StepSeconds;
        _board.Step();
        std::ranges::copy(_board.TakeEvents(), std::back_inserter(events));
    }
    _hints.Advance(Time::Delta());
    _effects->Show(events);
    Tell(events);
    ShowPieces();
}

void MinigameSwapPieceMatchController::Tell(const std::vector<BoardEvent>& events)
{
    for (const BoardEvent& event : events)
        switch (event.kind)
        {
        case BoardEvent::Swapped: _hints.Stop(); break;
        case BoardEvent::MoveTaken: OnMoveOccured.Raise(); break;
        case BoardEvent::Collected: OnPieceCollected.Raise(event); break;
        case BoardEvent::PhaseStarted:
            _hints.Stop();
            OnMatchPhaseStarted.Raise();
            break;
        case BoardEvent::PhaseCompleted:
            _hints.Restart(_board.IsOpen() ? _board.Hints() : std::vector<MinigameSwapHintData>{});
            OnMatchPhaseCompleted.Raise();
            break;
        case BoardEvent::ShuffleFailed: Console::Error("No order of the pieces has a move: they get new colours"); break;
        case BoardEvent::RoundWon: OnRoundFinished.Raise(true); break;
        case BoardEvent::RoundLost: OnRoundFinished.Raise(false); break;
        default: break;
        }
}

void MinigameSwapPieceMatchController::ShowPieces()
{
    std::map<ViewKey, Pooled<MinigameSwapPieceController>> views;
    for (const auto& piece : _board.Pieces())
    {
        const Template& look = PieceTemplateOf(piece->type);
        auto& view = views[{piece->id, &look}] = _views[{piece->id, &look}];
        const bool isFlying = piece->state == BoardPiece::State::Flying;
        SceneObject& parent = isFlying ? *_sky : *_cells;
        if (!view)
            view = ObjectPool::Take<MinigameSwapPieceController>(look, parent);
        else if (&*view->Object().Parent() != &parent)
            view->Object().SetParent(parent);

        const bool isHeld = piece->id == _finger.HeldPiece() && IsColour(piece->type);
        const bool isResting = piece->state == BoardPiece::State::Resting;
        view->Show(*piece, {.betweenSteps = Clamp01(_dueSeconds / MatchBoard::StepSeconds),
                            .nudge = isResting ? _hints.NudgeOf(piece->cell) : Vector2{},
                            .highlight = isHeld ? 0.5f : isResting ? _hints.HighlightOf(piece->cell) : 0,
                            .now = _board.Now()});
        _views.erase({piece->id, &look});
    }
    for (const auto& [key, view] : _views)
        ObjectPool::Return(view);
    _views = std::move(views);
}

void MinigameSwapPieceMatchController::StartDetectPiece()
{
    const Touch& touch = Input::Touches().back();
    const bool isEarly = touch.phase != TouchPhase::Began || UiPointers::IsSecondTap(touch.id);
    _finger.Press(PlaceOnBoard(touch.start), isEarly);
}

Vector2 MinigameSwapPieceMatchController::TouchedPlace() const
{
    constexpr Vector2 nowhere{-100, -100};
    return Input::Touches().empty() ? nowhere : PlaceOnBoard(Input::Touches().back().position);
}

// As if the camera were at rest: a finger that holds a piece doesn't swap it when the board trembles.
Vector2 MinigameSwapPieceMatchController::PlaceOnBoard(Vector2 screenPlace) const
{
    return BoardPictures::OnBoard(_camera->ScreenToWorld(screenPlace) - _camera->Object().Position().XY());
}
