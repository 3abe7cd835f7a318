#include <algorithm>

#include "minigames/zuzariro/rules/Board.h"

namespace
{
constexpr float SecondsToMark = 0.11f; // until the marker reaches its piece
}

// Two lightballs go for different colours.
MinigameSwapPieceTypes MatchBoard::GetMostCommonInstantiatedPieceTypeForLightball() const
{
    Type best = Type::None;
    std::ptrdiff_t most = -1;
    for (int colour = 1; colour <= ColourCount; ++colour)
    {
        const Type type = static_cast<Type>(colour);
        if (std::ranges::find(_markings, type, &Marking::colour) != _markings.end())
            continue;
        const auto count = std::ranges::count_if(_pieces, [type](const auto& piece)
        { return piece->type == type && IsClearable(*piece); });
        if (count > most)
        {
            most = count;
            best = type;
        }
    }
    return best;
}

void MatchBoard::StartMarking(Piece& lightball, Type colour, Type leaves)
{
    SetState(lightball, State::Busy);
    Tell({.kind = BoardEvent::LightballSetOff, .place = lightball.place});
    _markings.push_back({.lightball = lightball.id, .colour = colour, .leaves = leaves, .next = _now + Steps(0.1125f)});
}

void MatchBoard::RunMarkings()
{
    for (std::size_t i = 0; i < _markings.size(); ++i)
    {
        if (_markings[i].next > _now)
            continue;
        Marking marking = _markings[i];
        const bool isRunning = Run(marking);
        _markings[i] = marking;
        if (isRunning)
            continue;
        _markings[i].lightball = 0;
        EndMarking(marking);
    }
    std::erase_if(_markings, [](const Marking& marking) { return marking.lightball == 0; });
}

bool MatchBoard::Run(Marking& marking)
{
    if (marking.phase == Marking::Ending)
        return false;
    if (marking.phase == Marking::Settling)
    {
        // Many of them may still be falling into sight.
        marking.settled += static_cast<int>(std::ranges::count_if(_pieces, [&](const auto& piece)
        { return piece->type == marking.colour && piece->state == State::Resting && !piece->isMarked; }));
        marking.next = _now + Steps(0.05f);
        marking.waited += Steps(0.05f);
        if (marking.settled < 10 && marking.waited <= Steps(0.7f) && NextToMark(marking))
            return true;
        marking.phase = Marking::Sending;
    }

    Piece* piece = NextToMark(marking);
    if (piece)
    {
        piece->isMarked = true;
        piece->markedAt = _now + Steps(SecondsToMark);
        marking.marked.push_back(piece->id);
        marking.lastSent = _now;
        marking.next = _now + Steps(0.125f);
        const Vector2 goal = piece->targetRow >= 0 ? BoardMeasures::PlaceOf({piece->cell.column, piece->targetRow}) : piece->place;
        Tell({.kind = BoardEvent::MarkerSent, .place = Find(marking.lightball)->place, .goal = goal});
        Do(SecondsToMark, [this, id = piece->id, leaves = marking.leaves] { Mark(id, leaves); });
        return true;
    }
    if (marking.marked.empty())
        return false;
    marking.next = _now + 1;
    if (_now - marking.lastSent >= Steps(0.35f))
    {
        marking.phase = Marking::Ending;
        marking.next = _now + Steps(0.1f);
    }
    return true;
}

// Any one that rests; then the lowest of those that move.
BoardPiece* MatchBoard::NextToMark(const Marking& marking)
{
    std::vector<Piece*> resting;
    Piece* lowest = nullptr;
    for (const auto& piece : _pieces)
    {
        if (piece->type != marking.colour || !IsClearable(*piece))
            continue;
        if (piece->state == State::Resting)
            resting.push_back(piece.get());
        else if (!lowest || piece->place.y < lowest->place.y)
            lowest = piece.get();
    }
    return resting.empty() ? lowest : resting[_any(static_cast<int>(resting.size()))];
}

void MatchBoard::Mark(int id, Type leaves)
{
    Piece* piece = Find(id);
    if (!piece)
        return;
    Tell({.kind = BoardEvent::PieceMarked, .type = piece->type, .place = piece->place});
    if (leaves == Type::None)
        return;
    Count(*piece, {.place = piece->place});
    piece->type = !IsRocket(leaves) ? leaves : _any(2) == 0 ? Type::HorizontalRocket : Type::VerticalRocket;
    piece->createdAt = _now;
}

void MatchBoard::EndMarking(const Marking& marking)
{
    Piece& lightball = *Find(marking.lightball);
    Tell({.kind = BoardEvent::LightballExploded, .type = marking.leaves, .place = lightball.place});
    KeepBusy(0.41f);
    if (marking.leaves != Type::None)
    {
        lightball.type = marking.leaves;
        lightball.isMarked = true;
        lightball.createdAt = _now;
        SetState(lightball, State::Resting);
        auto created = marking.marked;
        created.push_back(lightball.id);
        return ActivateCreatedPieces(std::move(created), marking.leaves);
    }
    Vanish(lightball);
    for (const int id : marking.marked)
        if (Piece* piece = Find(id))
        {
            piece->isMarked = false;
            ClearPiece(piece);
        }
}

// All TNTs at once; others from the top of the board down.
void MatchBoard::ActivateCreatedPieces(std::vector<int> ids, Type type)
{
    std::erase_if(ids, [this](int id) { return !Find(id); });
    std::ranges::stable_sort(ids, std::greater(), [this](int id) { return Find(id)->place.y; });
    float delay = type == Type::TNT ? 0.5f : 0.15f;
    for (const int id : ids)
    {
        Do(delay, [this, id]
        {
            Piece* piece = Find(id);
            if (!piece)
                return;
            piece->isMarked = false;
            ActivatePowerupPiece(piece);
        });
        Lock(delay);
        if (type != Type::TNT)
            delay += 0.05f;
    }
}
