#include <algorithm>
#include <cstdlib>

#include "minigames/zuzariro/rules/Board.h"

// A piece leaves the board: the one place where targets are counted.
void MatchBoard::Count(const Piece& piece, BoardEvent collected)
{
    if (!IsColour(piece.type))
        return;
    const auto target = std::ranges::find(_targets, piece.type, &RoundTarget::type);
    if (target == _targets.end() || target->remaining == 0)
        return;
    --target->remaining;
    collected.kind = BoardEvent::Collected;
    collected.type = piece.type;
    Tell(collected);
}

void MatchBoard::Clear(Piece* piece, BoardEvent collected)
{
    if (!piece || SetOff(piece))
        return;
    const bool isClearable = CanMove(piece) || piece->state == State::Swapping;
    if (!IsColour(piece->type) || !isClearable || piece->isMarked)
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
bool MatchBoard::SetOff(Piece* piece, Type swappedWith)
{
    const bool isIdle = piece && (CanMove(piece) || piece->state == State::Swapping);
    if (!isIdle || !IsPowerupPiece(piece->type) || piece->isSetOff)
        return false;
    piece->isSetOff = true;
    const Cell cell = piece->cell;
    switch (piece->type)
    {
    case Type::Propeller:
        LiftOff(*piece);
        ClearNeighbours(cell);
        break;
    case Type::Lightball:
        StartMarking(*piece, IsColour(swappedWith) ? swappedWith : MostCommonColour(), Type::None);
        break;
    case Type::TNT:
        Vanish(*piece);
        GoOff(Type::TNT, cell);
        break;
    default:
        Remove(*piece);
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
                    Clear(PieceAt(cell));
        });
}

void MatchBoard::ClearNeighbours(Cell cell)
{
    for (const Cell step : {Cell{0, -1}, Cell{0, 1}, Cell{-1, 0}, Cell{1, 0}})
        if (BoardMeasures::Contains(cell + step))
            Clear(PieceAt(cell + step));
}

// Two halves fly apart, and clear what they come near.
void MatchBoard::StartRocket(Cell cell, Type type)
{
    const bool isUpright = type == Type::VerticalRocket;
    Tell({.kind = BoardEvent::RocketSetOff, .type = type, .place = BoardMeasures::PlaceOf(cell), .isUpright = isUpright});
    _rockets.push_back({cell, isUpright, _now});
    if (!isUpright)
        for (int& closedUntil : _closedUntil[cell.row])
            closedUntil = std::max(closedUntil, _now + Steps(0.45f));
}

void MatchBoard::FlyRockets()
{
    constexpr float flightSeconds = 1.1765f;
    constexpr float speed = 20 / flightSeconds * StepSeconds;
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
                Clear(piece);
        }
    }
    std::erase_if(_rockets, [this](const RocketLine& rocket) { return _now - rocket.begin >= Steps(flightSeconds); });
}

// They turn about each other, out of everyone's reach, until they go off.
void MatchBoard::Pair(Piece& first, Piece& second, float seconds)
{
    Tell({.kind = BoardEvent::PairJoined, .type = first.type, .place = second.place, .amount = Steps(seconds), .other = second.type});
    for (Piece* piece : {&first, &second})
    {
        SetState(*piece, State::Busy);
        piece->isSetOff = true;
        piece->seat = piece == &first ? 1 : -1;
    }
}

// Two special pieces have met at the cell of the second.
void MatchBoard::JoinPair(Piece& first, Piece& second)
{
    const Cell centre = second.cell;
    const auto isPair = [&](Type type) { return first.type == type && second.type == type; };
    if (isPair(Type::TNT) || isPair(Type::Lightball))
    {
        const bool areLightballs = first.type == Type::Lightball;
        const float seconds = areLightballs ? 1 : 0.9f;
        Pair(first, second, seconds);
        _lockedUntil = std::max(_lockedUntil, _now + Steps(seconds));
        Do(seconds, [this, centre, areLightballs, firstId = first.id, secondId = second.id]
        {
            Vanish(*Find(firstId));
            Vanish(*Find(secondId));
            if (!areLightballs)
                return Explode(centre, 4);
            KeepBusy(0.6f);
            Tell({.kind = BoardEvent::LightballExploded, .place = BoardMeasures::PlaceOf(centre), .amount = BoardMeasures::Size});
            for (const Cell cell : AllCells())
                Clear(PieceAt(cell));
            for (int column = 0; column < BoardMeasures::Size; ++column)
                Clear(PieceAt({column, BoardMeasures::HiddenRow}));
        });
    }
    else if (first.type == Type::Lightball || second.type == Type::Lightball)
    {
        Piece& lightball = first.type == Type::Lightball ? first : second;
        Piece& other = first.type == Type::Lightball ? second : first;
        const Type leaves = other.type;
        Remove(other);
        PutInto(lightball, centre);
        lightball.place = BoardMeasures::PlaceOf(centre);
        lightball.isSetOff = true;
        StartMarking(lightball, MostCommonColour(), leaves);
    }
    else if (first.type == Type::Propeller || second.type == Type::Propeller)
    {
        Piece& propeller = first.type == Type::Propeller ? first : second;
        Piece& other = first.type == Type::Propeller ? second : first;
        propeller.isSetOff = other.isSetOff = true;
        if (other.type == Type::Propeller)
        {
            LiftOff(other);
            LiftOff(propeller);
            Piece& third = AddPiece(Type::Propeller, centre);
            third.isSetOff = true;
            LiftOff(third);
        }
        else
        {
            propeller.passenger = other.type;
            Remove(other);
            LiftOff(propeller);
        }
        ClearNeighbours(centre);
    }
    else
    {
        Remove(first);
        Remove(second);
        StartRocket(centre, Type::HorizontalRocket);
        StartRocket(centre, Type::VerticalRocket);
    }
}

// Rockets along three rows and three columns.
void MatchBoard::JoinTNTAndRocket(Piece& first, Piece& second)
{
    const Cell centre = second.cell;
    Pair(first, second, 0.8f);
    Glide(first, second.place, 0.14f, Ease::Linear);
    KeepBusy(1);
    Do(0.8f, [this, centre, firstId = first.id, secondId = second.id]
    {
        Remove(*Find(firstId));
        Remove(*Find(secondId));
        StartRocket(centre, Type::HorizontalRocket);
        StartRocket(centre, Type::VerticalRocket);
        for (const Cell step : {Cell{-1, 0}, Cell{1, 0}, Cell{0, -1}, Cell{0, 1}})
        {
            if (!BoardMeasures::Contains(centre + step))
                continue;
            Clear(PieceAt(centre + step));
            StartRocket(centre + step, step.row == 0 ? Type::VerticalRocket : Type::HorizontalRocket);
        }
    });
}
