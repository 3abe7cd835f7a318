#include <algorithm>
#include <cstdlib>

#include "minigames/zuzariro/rules/Board.h"

namespace
{
constexpr float RocketSeconds = 1.1765f; // until it is out of sight
}

// A piece leaves the board: the one place where targets are counted.
void MatchBoard::Count(const Piece& piece, BoardEvent collected)
{
    if (!IsColour(piece.type))
        return;
    const auto target = std::ranges::find(_targets, piece.type, &RoundTarget::type);
    if (target == _targets.end())
        return;
    target->remaining = std::max(0, target->remaining - 1);
    collected.kind = BoardEvent::Collected;
    collected.type = piece.type;
    Tell(collected);
}

void MatchBoard::ClearPiece(Piece* piece, BoardEvent collected)
{
    if (!piece || ActivatePowerupPiece(piece))
        return;
    if (!IsColour(piece->type) || !IsClearable(*piece))
        return;
    collected.place = piece->place;
    Count(*piece, collected);
    Tell({.kind = BoardEvent::Cleared, .type = piece->type, .place = piece->place});
    Vanish(*piece);
}

// It holds its cell until it has gone, so that nothing falls through it.
void MatchBoard::Vanish(Piece& piece)
{
    SetState(piece, State::Clearing);
    piece.targetRow = -1;
    KeepBusy(1);
}

// A special piece goes off once. Its effect begins at its cell, whatever becomes of the piece.
bool MatchBoard::ActivatePowerupPiece(Piece* piece, Type swappedWith)
{
    const bool isIdle = piece && (CanMove(piece) || piece->state == State::Swapping);
    if (!isIdle || !IsPowerupPiece(piece->type))
        return false;
    const Cell cell = piece->cell;
    switch (piece->type)
    {
    case Type::Propeller:
        LiftOff(*piece);
        ClearAdjacentPieces(cell);
        break;
    case Type::Lightball:
        StartMarking(*piece, IsColour(swappedWith) ? swappedWith : GetMostCommonInstantiatedPieceTypeForLightball(), Type::None);
        break;
    case Type::TNT:
        Vanish(*piece);
        GoOff(Type::TNT, cell);
        break;
    default:
        DespawnPiece(*piece);
        GoOff(piece->type, cell);
    }
    return true;
}

void MatchBoard::GoOff(Type type, Cell cell)
{
    if (type == Type::TNT)
        Explode(cell, 2);
    else
        StartRocket(cell, type);
}

void MatchBoard::Explode(Cell cell, int radius)
{
    Tell({.kind = BoardEvent::TNTSetOff, .place = BoardMeasures::PlaceOf(cell), .amount = radius});
    KeepBusy(0.55f);
    ClearArea(cell, radius);
}

// Ring by ring, a step each.
void MatchBoard::ClearArea(Cell centre, int radius)
{
    for (int ring = 0; ring <= radius; ++ring)
        Do(static_cast<float>(ring) * 0.0165f, [this, centre, ring]
        {
            for (const Cell cell : AllCells())
                if (std::max(std::abs(cell.column - centre.column), std::abs(cell.row - centre.row)) == ring)
                    ClearPiece(PieceAt(cell));
        });
}

void MatchBoard::ClearAdjacentPieces(Cell cell)
{
    for (const Cell step : {Cell{0, -1}, Cell{0, 1}, Cell{-1, 0}, Cell{1, 0}})
        if (BoardMeasures::Contains(cell + step))
            ClearPiece(PieceAt(cell + step));
}

// Two halves fly apart, and clear what they come near.
void MatchBoard::StartRocket(Cell cell, Type type)
{
    const bool isUpright = type == Type::VerticalRocket;
    Tell({.kind = BoardEvent::RocketSetOff, .type = type, .place = BoardMeasures::PlaceOf(cell), .isUpright = isUpright});
    _rockets.push_back({cell, isUpright, _now});
    KeepBusy(RocketSeconds);
    if (!isUpright)
        for (int& closedUntil : _closedUntil[cell.row])
            closedUntil = std::max(closedUntil, _now + Steps(0.45f));
}

void MatchBoard::FlyRockets()
{
    constexpr float speed = 20 / RocketSeconds * StepSeconds;
    constexpr float secondsOverBoard = 0.6f; // from one edge to the other
    for (std::size_t i = 0; i < _rockets.size(); ++i) // those that it sets off fly from the next step on
    {
        const RocketLine rocket = _rockets[i];
        const Vector2 start = BoardMeasures::PlaceOf(rocket.start);
        const float flown = speed * static_cast<float>(_now - rocket.begin);
        for (int index = 0; index < BoardMeasures::Size; ++index)
        {
            Piece* piece = PieceAt(rocket.isUpright ? Cell{rocket.start.column, index} : Cell{index, rocket.start.row});
            if (!piece)
                continue;
            const Vector2 way = piece->place - start;
            const float distance = std::abs(rocket.isUpright ? way.y : way.x);
            if (distance < flown + 1 && distance >= flown - 2 * speed)
                ClearPiece(piece);
        }
    }
    std::erase_if(_rockets, [this](const RocketLine& rocket) { return _now - rocket.begin >= Steps(secondsOverBoard); });
}
