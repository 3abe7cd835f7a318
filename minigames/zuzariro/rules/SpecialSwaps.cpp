#include "minigames/zuzariro/rules/Board.h"

MinigameSwapSpecialSwapTypes CheckForSpecialSwap(MinigameSwapPieceTypes first, MinigameSwapPieceTypes second)
{
    using Type = MinigameSwapPieceTypes;
    using enum MinigameSwapSpecialSwapTypes;
    if (!IsPowerupPiece(first) || !IsPowerupPiece(second))
        return None;
    const auto isOne = [=](Type type) { return first == type || second == type; };
    const auto areBoth = [=](Type type) { return first == type && second == type; };
    if (isOne(Type::Lightball))
        return areBoth(Type::Lightball)  ? LightballLightball
               : isOne(Type::TNT)        ? BombLightball
               : isOne(Type::Propeller)  ? PropellerLightball
                                         : RocketLightball;
    if (isOne(Type::Propeller))
        return areBoth(Type::Propeller) ? PropellerPropeller : isOne(Type::TNT) ? PropellerBomb : PropellerRocket;
    return areBoth(Type::TNT) ? BombBomb : isOne(Type::TNT) ? BombRocket : RocketRocket;
}

// The first piece has arrived at the cell of the second, where their effect begins.
void MatchBoard::RunSpecialSwap(Piece& first, Piece& second)
{
    const auto isFirst = [&first](Type type) { return first.type == type; };
    switch (CheckForSpecialSwap(first.type, second.type))
    {
        using enum MinigameSwapSpecialSwapTypes;
    case BombBomb: return OnTNTAndTNTSpecialSwap(first, second);
    case BombRocket: return OnTNTAndRocketSpecialSwap(first, second);
    case RocketRocket: return OnRocketAndRocketSpecialSwap(first, second);
    case LightballLightball: return OnLightballAndLightballSpecialSwap(first, second);
    case BombLightball:
    case RocketLightball:
    case PropellerLightball:
        return isFirst(Type::Lightball) ? OnLightballAndOtherPowerupSpecialSwap(first, second, second.cell)
                                        : OnLightballAndOtherPowerupSpecialSwap(second, first, second.cell);
    case PropellerPropeller: return OnPropellerAndPropellerSpecialSwap(first, second);
    case PropellerBomb:
    case PropellerRocket:
        return isFirst(Type::Propeller) ? OnPropellerAndRocketOrTNTSpecialSwap(first, second, second.cell)
                                        : OnPropellerAndRocketOrTNTSpecialSwap(second, first, second.cell);
    case None: return;
    }
}

// They turn about each other, out of everyone's reach, until they go off.
void MatchBoard::TurnUntil(Piece& first, Piece& second, float seconds, std::function<void()> goOff)
{
    Tell({.kind = BoardEvent::PairJoined, .type = first.type, .place = second.place, .amount = Steps(seconds), .other = second.type});
    for (Piece* piece : {&first, &second})
    {
        SetState(*piece, State::Busy);
        piece->seat = piece == &first ? 1 : -1;
    }
    Do(seconds, [this, firstId = first.id, secondId = second.id, goOff = std::move(goOff)]
    {
        Vanish(*Find(firstId));
        Vanish(*Find(secondId));
        goOff();
    });
}

void MatchBoard::OnTNTAndTNTSpecialSwap(Piece& first, Piece& second)
{
    constexpr float fuse = 0.9f;
    Lock(fuse);
    TurnUntil(first, second, fuse, [this, centre = second.cell] { Explode(centre, 4); });
}

// The whole board, and what is about to enter it.
void MatchBoard::OnLightballAndLightballSpecialSwap(Piece& first, Piece& second)
{
    constexpr float untilCollision = 1;
    Lock(untilCollision);
    TurnUntil(first, second, untilCollision, [this, centre = second.cell]
    {
        KeepBusy(0.6f);
        Tell({.kind = BoardEvent::LightballExploded, .place = BoardMeasures::PlaceOf(centre), .amount = BoardMeasures::Size});
        for (const Cell cell : AllCells())
            ClearPiece(PieceAt(cell));
        for (int column = 0; column < BoardMeasures::Size; ++column)
            ClearPiece(PieceAt({column, BoardMeasures::HiddenRow}));
    });
}

// Rockets along three rows and three columns.
void MatchBoard::OnTNTAndRocketSpecialSwap(Piece& first, Piece& second)
{
    const Cell centre = second.cell;
    KeepBusy(1);
    TurnUntil(first, second, 0.8f, [this, centre]
    {
        Tell({.kind = BoardEvent::TNTAndRocketCollided, .place = BoardMeasures::PlaceOf(centre)});
        StartRocket(centre, Type::HorizontalRocket);
        StartRocket(centre, Type::VerticalRocket);
        for (const Cell step : {Cell{-1, 0}, Cell{1, 0}, Cell{0, -1}, Cell{0, 1}})
        {
            if (!BoardMeasures::Contains(centre + step))
                continue;
            ClearPiece(PieceAt(centre + step));
            StartRocket(centre + step, step.row == 0 ? Type::VerticalRocket : Type::HorizontalRocket);
        }
    });
    Glide(first, second.place, 0.14f, Ease::Linear);
}

void MatchBoard::OnRocketAndRocketSpecialSwap(Piece& first, Piece& second)
{
    const Cell centre = second.cell;
    DespawnPiece(first);
    DespawnPiece(second);
    StartRocket(centre, Type::HorizontalRocket);
    StartRocket(centre, Type::VerticalRocket);
}

// Every marked piece becomes one of the other kind.
void MatchBoard::OnLightballAndOtherPowerupSpecialSwap(Piece& lightball, Piece& other, Cell centre)
{
    const Type leaves = other.type;
    DespawnPiece(other);
    PutInto(lightball, centre);
    lightball.place = BoardMeasures::PlaceOf(centre);
    StartMarking(lightball, GetMostCommonInstantiatedPieceTypeForLightball(), leaves);
}

// A third one joins them.
void MatchBoard::OnPropellerAndPropellerSpecialSwap(Piece& first, Piece& second)
{
    const Cell centre = second.cell;
    LiftOff(first);
    LiftOff(second);
    LiftOff(SpawnPiece(Type::Propeller, centre));
    ClearAdjacentPieces(centre);
}

// They go on turning the way in which one was moved onto the other.
void MatchBoard::OnPropellerAndRocketOrTNTSpecialSwap(Piece& propeller, Piece& passenger, Cell centre)
{
    const bool isPropellerMoved = propeller.cell != centre;
    propeller.turnsLeft = std::max(propeller.cell.column, passenger.cell.column) > centre.column;
    propeller.passenger = passenger.type;
    DespawnPiece(passenger);
    LiftOff(propeller);
    propeller.seat = isPropellerMoved ? 1 : -1;
    ClearAdjacentPieces(centre);
}
