#include <algorithm>
#include <cstdlib>

#include "minigames/zuzariro/rules/Board.h"

bool MatchBoard::IsOpen() const
{
    return _isPlaying && _moves > 0 && !AreTargetsCleared() && _now >= _lockedUntil && _markings.empty();
}

bool MatchBoard::CanMove(const Piece* piece)
{
    return piece && (piece->state == State::Resting || piece->state == State::Falling);
}

bool MatchBoard::CanBeHeld(Cell cell) const
{
    const Piece* piece = BoardMeasures::Contains(cell) ? At(cell) : nullptr;
    return piece && piece->state == State::Resting && !piece->isMarked;
}

void MatchBoard::TakeMove()
{
    _moves = std::max(0, _moves - 1);
    Tell({BoardEvent::MoveTaken});
}

bool MatchBoard::Tap(Cell cell)
{
    if (!IsOpen() || !CanBeHeld(cell) || !SetOff(PieceAt(cell)))
        return false;
    TakeMove();
    return true;
}

bool MatchBoard::Swap(Cell from, Cell to)
{
    const bool areNeighbours = std::abs(from.column - to.column) + std::abs(from.row - to.row) == 1;
    if (!IsOpen() || !areNeighbours || !CanBeHeld(from) || !CanBeHeld(to))
        return false;

    Piece& first = *PieceAt(from);
    Piece& second = *PieceAt(to);
    Tell({.kind = BoardEvent::Swapped, .place = (first.place + second.place) / 2, .isUpright = from.column == to.column});
    if (!IsPowerupPiece(first.type) || !IsPowerupPiece(second.type))
    {
        BeginSwap(first, second, false);
        return true;
    }
    if ((first.type == Type::TNT && IsRocket(second.type)) || (second.type == Type::TNT && IsRocket(first.type)))
        JoinTNTAndRocket(first, second);
    else
    {
        SetState(first, State::Swapping);
        SetState(second, State::Swapping);
        Glide(first, second.place, 0.14f, Ease::Linear);
        _swaps.push_back({first.id, second.id, _now + Steps(0.14f), SwapUnderWay::Pair});
    }
    TakeMove();
    return true;
}

void MatchBoard::BeginSwap(Piece& first, Piece& second, bool isBack)
{
    const Cell goal = second.cell;
    second.cell = first.cell;
    first.cell = goal;
    for (Piece* piece : {&first, &second})
    {
        _cells[piece->cell.row][piece->cell.column] = piece;
        SetState(*piece, State::Swapping);
        Glide(*piece, BoardMeasures::PlaceOf(piece->cell), 0.14f, Ease::OutSine);
    }
    _swaps.push_back({first.id, second.id, _now + Steps(0.14f), isBack ? SwapUnderWay::Back : SwapUnderWay::Forward});
}

void MatchBoard::EndSwaps()
{
    const auto isOver = [this](const SwapUnderWay& swap) { return swap.end <= _now; };
    std::vector<SwapUnderWay> over;
    std::ranges::copy_if(_swaps, std::back_inserter(over), isOver);
    std::erase_if(_swaps, isOver);
    for (const SwapUnderWay& swap : over)
        swap.kind == SwapUnderWay::Pair ? EndPair(swap) : EndSwap(swap);
}

void MatchBoard::EndSwap(const SwapUnderWay& swap)
{
    // Either may have been hit meanwhile; the other one is free all the same.
    std::vector<Piece*> there;
    std::vector<Cell> cells;
    for (const int id : {swap.first, swap.second})
        if (Piece* piece = Find(id); piece && piece->state == State::Swapping)
        {
            piece->place = BoardMeasures::PlaceOf(piece->cell);
            SetState(*piece, State::Resting);
            there.push_back(piece);
            cells.push_back(piece->cell);
        }
    const auto matches = FindMatches(View(), cells);
    const bool isSpecial = std::ranges::any_of(there, [](const Piece* piece) { return IsPowerupPiece(piece->type); });
    const bool areBothThere = there.size() == 2;
    if (swap.kind == SwapUnderWay::Forward && areBothThere && !isSpecial && matches.empty())
    {
        Tell({.kind = BoardEvent::SwappedBack});
        return BeginSwap(*there[0], *there[1], true);
    }

    const Type firstType = areBothThere ? there[0]->type : Type::None;
    const Type secondType = areBothThere ? there[1]->type : Type::None;
    ProcessMatches(matches);
    bool isMove = !matches.empty();
    if (swap.kind == SwapUnderWay::Forward && areBothThere)
    {
        isMove = SetOff(there[0], secondType) || isMove;
        isMove = SetOff(there[1], firstType) || isMove;
    }
    if (isMove)
        TakeMove();
}

void MatchBoard::EndPair(const SwapUnderWay& swap)
{
    Piece* first = Find(swap.first);
    Piece* second = Find(swap.second);
    const bool isFirstThere = first && first->state == State::Swapping;
    const bool isSecondThere = second && second->state == State::Swapping;
    if (isFirstThere && isSecondThere)
        return JoinPair(*first, *second);
    if (isSecondThere)
        SetState(*second, State::Resting);
    if (!isFirstThere)
        return;
    Glide(*first, BoardMeasures::PlaceOf(first->cell), 0.14f, Ease::OutSine); // back to its own cell
    _swaps.push_back({first->id, 0, _now + Steps(0.14f), SwapUnderWay::Back});
}

void MatchBoard::ProcessMatches(std::vector<MinigameSwapMatchData> matches)
{
    std::ranges::stable_sort(matches, std::greater(), &MinigameSwapMatchData::MatchType);
    for (const MinigameSwapMatchData& match : matches)
    {
        Tell({.kind = BoardEvent::Matched, .amount = ++_cascade});
        match.MatchType == MinigameSwapMatchTypes::Normal ? ClearMatch(match) : BeginMerge(match);
    }
}

void MatchBoard::ClearMatch(const MinigameSwapMatchData& match)
{
    auto cells = match.MatchCells;
    const Vector2 middle = BoardMeasures::PlaceOf(cells[0]);
    const bool isUpright = cells[0].column == cells[1].column;
    std::ranges::sort(cells, [isUpright](Cell a, Cell b) { return isUpright ? a.row > b.row : a.column < b.column; });
    for (int order = 0; const Cell cell : cells)
        Clear(PieceAt(cell), {.goal = middle, .order = order++, .amount = static_cast<int>(cells.size()), .isUpright = isUpright});
}

void MatchBoard::BeginMerge(const MinigameSwapMatchData& match)
{
    Piece& starter = *PieceAt(match.MatchStarter);
    Merge merge{.starter = starter.id, .result = PieceLeftBy(match.MatchType), .end = _now + Steps(0.19f)};
    for (int order = 0; const Cell cell : match.MatchCells)
    {
        Piece& piece = *PieceAt(cell);
        SetState(piece, State::Merging);
        Count(piece, {.place = starter.place, .order = order++});
        if (&piece == &starter)
            continue;
        merge.others.push_back(piece.id);
        Glide(piece, Lerp(piece.place, starter.place, 0.8f), 0.19f, Ease::InCubic);
    }
    Tell({.kind = BoardEvent::Created, .type = merge.result, .place = starter.place});
    KeepBusy(0.85f);
    _merges.push_back(std::move(merge));
}

void MatchBoard::EndMerges()
{
    for (const Merge& merge : _merges)
    {
        if (merge.end > _now)
            continue;
        for (const int id : merge.others)
            Remove(*Find(id));
        Piece& starter = *Find(merge.starter);
        starter.type = merge.result;
        starter.createdAt = _now;
        starter.isPropellerGoal = false;
        SetState(starter, State::Resting);
    }
    std::erase_if(_merges, [this](const Merge& merge) { return merge.end <= _now; });
}

// Boosters take no move.

bool MatchBoard::Hammer(Cell cell)
{
    if (!IsOpen() || !CanBeHeld(cell) || !IsColour(At(cell)->type))
        return false;
    Clear(PieceAt(cell));
    return true;
}

bool MatchBoard::Bomb(Cell cell)
{
    if (!IsOpen() || !CanBeHeld(cell))
        return false;
    Piece& piece = *PieceAt(cell);
    Count(piece, {.place = piece.place});
    piece.type = Type::TNT;
    return SetOff(&piece);
}
