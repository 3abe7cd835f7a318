/*
 * Lets a finger drag an offered piece over the board and reports where it is dropped.
 * StartMovePiece takes up the piece, OnLateUpdate moves it and keeps the landing current, and
 * StopMovePiece either raises the drop or sends the piece home through CancelMovePiece.
 * _movingPiece is below zero while nothing is held, and _landing has a value only while the held
 * piece would fit. The game's own board isn't changed here; that is left to whoever hears
 * OnPieceDropped.
 */
#include "minigames/blast/board/MinigameBlastPieceMatchController.h"

#include "engine/core/Random.h"
#include "engine/core/SmoothDamp.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "minigames/blast/board/BlastMeasures.h"

namespace
{
constexpr float HeightInHand = 2.05f; // above its place
constexpr float SmoothTime = 0.01f;
constexpr Vector2 TouchArea{3.3f, 3.2f};
} // namespace

MinigameBlastPieceMatchController::MinigameBlastPieceMatchController() : _game(&Random::Value) {}

void MinigameBlastPieceMatchController::ShowPieces()
{
    for (int place = 0; place < BlastGame::Places; ++place)
    {
        const auto& view = _pieces[static_cast<std::size_t>(place)];
        if (const auto& piece = _game.PieceAt(place))
            view->Show(*piece, BlastMeasures::PieceHome(place));
        else
            view->Hide();
    }
}

bool MinigameBlastPieceMatchController::ArePiecesResting() const
{
    // Empty places are passed over, because their hidden views don't count as resting and would
    // hold up the answer.
    for (int place = 0; place < BlastGame::Places; ++place)
        if (_game.PieceAt(place) && !_pieces[static_cast<std::size_t>(place)]->IsResting())
            return false;
    return true;
}

Vector2 MinigameBlastPieceMatchController::Finger() const
{
    // Without a touch this is only a default point, so OnLateUpdate checks for touches itself
    // before it moves the piece.
    return Input::Touches().empty() ? Vector2{} : _camera->ScreenToWorld(Input::Touches().front().position);
}

int MinigameBlastPieceMatchController::PieceUnder(Vector2 finger) const
{
    for (int place = 0; place < BlastGame::Places; ++place)
    {
        const Vector2 way = finger - BlastMeasures::PieceHome(place);
        // The area reaches 1.65 to each side and the homes are 3.3 apart, so neighboring areas
        // meet without overlapping and at most one piece answers.
        if (_game.PieceAt(place) && std::abs(way.x) < TouchArea.x / 2 && std::abs(way.y) < TouchArea.y / 2)
            return place;
    }
    return -1;
}

void MinigameBlastPieceMatchController::StartMovePiece()
{
    const Vector2 finger = Finger();
    const int place = PieceUnder(finger);
    // A piece still growing or flying home can't be taken.
    if (place < 0 || !_pieces[static_cast<std::size_t>(place)]->IsResting())
        return;
    _movingPiece = place;
    _velocity = {};
    // Evens out where the finger took hold: at y -5 over a home at -5.5 the offset is 2.05 - 0.5 =
    // 1.55, which puts the piece at -3.45, just 2.05 above its home. Sideways it centers on the
    // finger.
    _offset = {0, HeightInHand - (finger.y - BlastMeasures::PieceHome(place).y)};
    const auto& piece = _pieces[static_cast<std::size_t>(place)];
    piece->PickUp();
    piece->Object().SetPosition(finger + _offset);
    OnPieceMovingStarted.Raise(place);
}

void MinigameBlastPieceMatchController::OnLateUpdate()
{
    if (_movingPiece < 0 || Input::Touches().empty())
        return;
    SceneObject& piece = _pieces[static_cast<std::size_t>(_movingPiece)]->Object();
    piece.SetPosition(SmoothDamp(piece.Position().XY(), Finger() + _offset, _velocity, SmoothTime, Time::Delta()));
    const std::optional<BlastLanding> landing = Landing();
    // The board is redrawn only when a landing appears, vanishes or moves to another corner. The
    // corners are compared only once both are known to exist.
    if (landing.has_value() == _landing.has_value() && (!landing || landing->corner == _landing->corner))
        return;
    _landing = landing;
    _board->Show(_game.Cells(), _landing);
}

std::optional<BlastLanding> MinigameBlastPieceMatchController::Landing() const
{
    const BlastPiece piece = *_game.PieceAt(_movingPiece);
    const BlockShape& shape = BlockShapes::Of(piece.type);
    const BlockCell first = shape.cells.front();
    // Finds the board cell under the shape's first cell and steps back by that cell's place in the
    // shape: first cell {1, 0} over board cell {4, 2} gives corner {3, 2}.
    const BlockCell corner =
        BlastMeasures::CellAt(_pieces[static_cast<std::size_t>(_movingPiece)]->PlaceOf(first)) - first;
    // The corner may lie beyond the board, so this check comes before the lines are counted.
    if (!_game.Fits(_movingPiece, corner))
        return {};
    return BlastLanding{piece, corner, _game.Board().FullLinesWith(shape, corner)};
}

void MinigameBlastPieceMatchController::StopMovePiece()
{
    // Also covers a release with nothing held, since CancelMovePiece then returns at once.
    if (!_landing)
        return CancelMovePiece();
    // Both fields are emptied before the event, so a listener finds no piece in the hand and may
    // start anew.
    const int place = std::exchange(_movingPiece, -1);
    const BlastLanding landing = *std::exchange(_landing, std::nullopt);
    _pieces[static_cast<std::size_t>(place)]->Hide();
    OnPieceDropped.Raise(place, landing);
}

void MinigameBlastPieceMatchController::CancelMovePiece()
{
    if (_movingPiece < 0)
        return;
    _pieces[static_cast<std::size_t>(std::exchange(_movingPiece, -1))]->GoBack();
    _landing.reset();
    // Drawn without a landing, which takes the preview off the board.
    _board->Show(_game.Cells());
    OnPieceReturned.Raise();
}
