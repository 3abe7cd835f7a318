#include <algorithm>

#include "minigames/zuzariro/rules/Board.h"

namespace
{
constexpr float Acceleration = 0.675f * MatchBoard::StepSeconds;
constexpr float SlowestFall = 0.05f; // units a step
constexpr float FastestFall = 0.25f;
constexpr float TakesOverWithin = 1; // so near, a falling piece has its next cell: the one above can follow
} // namespace

// A piece falls into the cell right below it. Each gets its next one while it still moves, so that a column pours.
void MatchBoard::CollapsePieces()
{
    for (int column = 0; column < BoardMeasures::Size; ++column)
    {
        for (int row = 1; row < BoardMeasures::Size; ++row)
        {
            Piece* piece = PieceAt({column, row});
            if (piece && IsFree({column, row - 1}) && CanMove(piece) && !piece->isMarked)
                piece->targetRow = row - 1;
        }
        Refill(column);
    }
}

bool MatchBoard::IsFree(Cell cell) const
{
    return BoardMeasures::Contains(cell) && !At(cell) && _closedUntil[cell.row][cell.column] <= _now;
}

void MatchBoard::Refill(int column)
{
    const int top = BoardMeasures::Size - 1;
    if (!IsFree({column, top}))
        return;
    Piece* piece = PieceAt({column, BoardMeasures::HiddenRow});
    if (!piece)
        piece = &SpawnPiece(AnyColour(), {column, BoardMeasures::HiddenRow});
    if (!CanMove(piece))
        return;
    for (int row = top; row >= 0; --row)
        if (const Piece* next = PieceAt({column, row}))
        {
            piece->speed = next->speed;
            break;
        }
    piece->targetRow = top;
}

void MatchBoard::Fall(Piece& piece)
{
    if (piece.targetRow < 0 || !CanMove(&piece))
        return;
    const Cell target{piece.cell.column, piece.targetRow};
    const float floor = BoardMeasures::PlaceOf(target).y;
    if (piece.state == State::Falling)
        piece.speed = std::clamp(piece.speed + Acceleration, SlowestFall, FastestFall);
    piece.place.y = std::max(floor, piece.place.y - piece.speed);

    const bool isThere = piece.place.y <= floor;
    if (!isThere && piece.state != State::Falling)
    {
        const float speed = piece.speed;
        SetState(piece, State::Falling);
        piece.speed = speed;
    }
    if (isThere || piece.place.y - floor < TakesOverWithin)
    {
        PutInto(piece, target);
        piece.targetRow = target.row;
    }
    if (isThere && !GoesOnFalling(piece))
        Land(piece);
}

// Nobody stops on the way: the cell below has just become free, or does so in a moment.
bool MatchBoard::GoesOnFalling(Piece& piece)
{
    const Cell below{piece.cell.column, piece.cell.row - 1};
    if (IsFree(below))
        return !piece.isMarked;
    const Piece* ahead = PieceAt(below);
    if (!ahead || ahead->state != State::Falling)
        return false;
    piece.speed = ahead->speed;
    return true;
}

void MatchBoard::Land(Piece& piece)
{
    piece.targetRow = -1;
    piece.landedAt = _now;
    SetState(piece, State::Resting);
    _waitingForMatchCheckPieces.push_back(piece.id);
}

// A match waits for pieces of its colour that are on their way: it may become a better one.
void MatchBoard::CheckWaitingPieces()
{
    const auto waiting = std::exchange(_waitingForMatchCheckPieces, {});
    for (auto id = waiting.rbegin(); id != waiting.rend(); ++id)
    {
        const Piece* piece = Find(*id);
        if (!piece || !IsColour(piece->type) || !BoardMeasures::Contains(piece->cell))
            continue;
        if (piece->state == State::Resting && !piece->isMarked && CheckIfPieceIsReadyForMatchCheck(*piece))
            ProcessMatchDatas(FindMatches(View(), {piece->cell}));
        else if (piece->state != State::Clearing && piece->state != State::Merging)
            _waitingForMatchCheckPieces.insert(_waitingForMatchCheckPieces.begin(), *id);
    }
}

bool MatchBoard::CheckIfPieceIsReadyForMatchCheck(const Piece& piece) const
{
    for (int row = 0; row < piece.cell.row; ++row)
        if (!At({piece.cell.column, row}))
            return false;
    return std::ranges::none_of(_pieces, [&piece](const auto& other)
    {
        const bool canJoin = other->cell.row >= piece.cell.row || other->cell.column == piece.cell.column;
        return canJoin && other->type == piece.type && other->state == State::Falling && !other->isMarked;
    });
}
