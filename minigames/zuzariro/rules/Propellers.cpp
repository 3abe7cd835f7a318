#include <algorithm>

#include "minigames/zuzariro/rules/Board.h"

namespace
{
// The top row is never chosen, and a goal that is carried up there is lost.
constexpr float HighestGoal = 3.26f;
constexpr float HighestFollowed = 3.3f;
constexpr float Acceleration = 0.025f * MatchBoard::StepSeconds;
} // namespace

void MatchBoard::LiftOff(Piece& propeller)
{
    Tell({.kind = BoardEvent::PropellerSetOff, .place = propeller.place});
    DetachPiece(propeller);
    SetState(propeller, State::Flying);
    _flights.push_back({.propeller = propeller.id});
}

void MatchBoard::FlyPropellers()
{
    for (std::size_t i = 0; i < _flights.size(); ++i)
    {
        Flight flight = _flights[i]; // an arrival may set off others
        const bool isFlying = Fly(flight);
        _flights[i] = flight;
        if (isFlying)
            continue;
        _flights[i].propeller = 0;
        Arrive(flight);
    }
    std::erase_if(_flights, [](const Flight& flight) { return flight.propeller == 0; });
}

bool MatchBoard::Fly(Flight& flight)
{
    Piece& propeller = *Find(flight.propeller);
    const Piece* goal = Find(flight.goal);
    if (goal && (!IsClearable(*goal) || goal->place.y > HighestFollowed))
        goal = nullptr;
    if (goal)
    {
        flight.goalCell = goal->cell;
        flight.end = goal->place;
    }
    else
    {
        flight.goal = 0;
        const bool hasCell = BoardMeasures::Contains(flight.goalCell);
        if (hasCell && (flight.isCellEnough || flight.progress >= 0.5f))
            flight.end = BoardMeasures::PlaceOf(flight.goalCell);
        else
            ChooseGoal(flight);
    }

    flight.speed = std::min(flight.speed + Acceleration, propeller.passenger == Type::None ? 0.5f : 0.3f);
    flight.progress = std::min(1.0f, flight.progress + flight.speed);
    const float t = propeller.flown = flight.progress;
    propeller.place = Lerp(Lerp(flight.start, flight.bend, t), Lerp(flight.bend, flight.end, t), t);
    return t < 1;
}

void MatchBoard::ChooseGoal(Flight& flight)
{
    const Vector2 lostEnd = flight.end;
    const bool isOnItsWay = flight.progress > 0;
    flight.start = Find(flight.propeller)->place;
    flight.progress = 0;

    Piece* goal = GetRandomTargetPiece();
    if (!goal)
        goal = GetRandomNotTargetPiece();
    if (goal)
    {
        goal->isPropellerGoal = true;
        flight.goal = goal->id;
        flight.goalCell = goal->cell;
        flight.end = goal->place;
    }
    else
    {
        flight.goalCell = {_any(BoardMeasures::Size), _any(BoardMeasures::Size)};
        flight.isCellEnough = true;
        flight.end = BoardMeasures::PlaceOf(flight.goalCell);
    }

    const auto offset = [this] { return (1 + static_cast<float>(_any(1001)) / 1000) * (_any(2) == 0 ? -1.0f : 1.0f); };
    flight.bend = isOnItsWay ? lostEnd : (flight.start + flight.end) / 2 + Vector2{offset(), offset()};
}

BoardPiece* MatchBoard::GetRandomTargetPiece()
{
    std::vector<Type> unfinished;
    for (const RoundTarget& target : _targets)
        if (target.remaining > 0)
            unfinished.push_back(target.type);
    return AnyPieceOf(std::move(unfinished));
}

BoardPiece* MatchBoard::GetRandomNotTargetPiece()
{
    return AnyPieceOf({Type::Yellow, Type::Red, Type::Green, Type::Pink, Type::Blue});
}

// One of these colours, then one of its pieces.
BoardPiece* MatchBoard::AnyPieceOf(std::vector<Type> types)
{
    while (!types.empty())
    {
        const auto type = types.begin() + _any(static_cast<int>(types.size()));
        std::vector<Piece*> goals;
        for (const auto& piece : _pieces)
            if (piece->type == *type && IsClearable(*piece) && !piece->isPropellerGoal && piece->place.y <= HighestGoal)
                goals.push_back(piece.get());
        if (!goals.empty())
            return goals[_any(static_cast<int>(goals.size()))];
        types.erase(type);
    }
    return nullptr;
}

void MatchBoard::Arrive(const Flight& flight)
{
    Piece& propeller = *Find(flight.propeller);
    const Type passenger = propeller.passenger;
    const Piece* goal = Find(flight.goal);
    const Cell cell = goal ? goal->cell : flight.goalCell;
    Tell({.kind = BoardEvent::PropellerArrived, .place = propeller.place});
    KeepBusy(0.7f);
    DespawnPiece(propeller);
    ClearPiece(PieceAt(cell));
    if (passenger != Type::None)
        GoOff(passenger, cell);
}
