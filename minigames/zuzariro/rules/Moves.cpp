#include <algorithm>
#include <cstdlib>

#include "minigames/zuzariro/rules/Board.h"

bool MatchBoard::IsOpen() const
{
    return _isPlaying && _moves > 0 && !IsAllTargetsCleared() && _now >= _lockedUntil && _markings.empty();
}

bool MatchBoard::CanMove(const Piece* piece)
{
    return piece && (piece->state == State::Resting || piece->state == State::Falling);
}

bool MatchBoard::IsClearable(const Piece& piece)
{
    return (CanMove(&piece) || piece.state == State::Swapping) && !piece.isMarked;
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
    if (!IsOpen() || !CanBeHeld(cell) || !ActivatePowerupPiece(PieceAt(cell)))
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
    const auto specialSwap = CheckForSpecialSwap(first.type, second.type);
    if (specialSwap == MinigameSwapSpecialSwapTypes::None)
    {
        NormalSwapPieces(first, second, false);
        return true; // whether it is a move shows at its end
    }
    if (specialSwap == MinigameSwapSpecialSwapTypes::BombRocket)
        OnTNTAndRocketSpecialSwap(first, second);
    else
        SpecialSwapPieces(first, second);
    TakeMove();
    return true;
}

void MatchBoard::NormalSwapPieces(Piece& first, Piece& second, bool isBack)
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
    first.seat = isBack ? -1 : 1;
    second.seat = -first.seat;
    _swaps.push_back({first.id, second.id, _now + Steps(0.14f), isBack ? SwapUnderWay::Back : SwapUnderWay::Forward});
}

void MatchBoard::SpecialSwapPieces(Piece& first, Piece& second)
{
    SetState(first, State::Swapping);
    SetState(second, State::Swapping);
    first.seat = 1;
    Glide(first, second.place, 0.14f, Ease::Linear);
    _swaps.push_back({first.id, second.id, _now + Steps(0.14f), SwapUnderWay::Pair});
}

void MatchBoard::EndSwaps()
{
    const auto isOver = [this](const SwapUnderWay& swap) { return swap.end <= _now; };
    std::vector<SwapUnderWay> over;
    std::ranges::copy_if(_swaps, std::back_inserter(over), isOver);
    std::erase_if(_swaps, isOver);
    for (const SwapUnderWay& swap : over)
        swap.kind == SwapUnderWay::Pair ? OnSpecialSwap(swap) : OnNormalSwap(swap);
}

// Either may have been hit meanwhile; the other one is free all the same.
std::vector<BoardPiece*> MatchBoard::ReleaseSwappedPieces(const SwapUnderWay& swap)
{
    std::vector<Piece*> there;
    for (const int id : {swap.first, swap.second})
        if (Piece* piece = Find(id); piece && piece->state == State::Swapping)
        {
            piece->place = BoardMeasures::PlaceOf(piece->cell);
            SetState(*piece, State::Resting);
            there.push_back(piece);
        }
    return there;
}

void MatchBoard::OnNormalSwap(const SwapUnderWay& swap)
{
    const std::vector<Piece*> there = ReleaseSwappedPieces(swap);
    std::vector<Cell> cells;
    for (const Piece* piece : there)
        cells.push_back(piece->cell);
    const auto matches = FindMatches(View(), cells);
    const bool isSpecial = std::ranges::any_of(there, [](const Piece* piece) { return IsPowerupPiece(piece->type); });
    const bool areBothThere = there.size() == 2;
    if (swap.kind == SwapUnderWay::Forward && areBothThere && !isSpecial && matches.empty())
    {
        Tell({.kind = BoardEvent::SwappedBack});
        return NormalSwapPieces(*there[0], *there[1], true);
    }

    const Type firstType = there.empty() ? Type::None : there.front()->type;
    const Type secondType = areBothThere ? there.back()->type : Type::None;
    ProcessMatchDatas(matches);
    bool isMove = !matches.empty();
    if (swap.kind == SwapUnderWay::Forward && isSpecial)
    {
        isMove = ActivatePowerupPiece(there.front(), secondType) || isMove;
        isMove = ActivatePowerupPiece(there.back(), firstType) || isMove;
    }
    if (isMove)
        TakeMove();
}

void MatchBoard::OnSpecialSwap(const SwapUnderWay& swap)
{
    Piece* first = Find(swap.first);
    Piece* second = Find(swap.second);
    const bool isFirstThere = first && first->state == State::Swapping;
    const bool isSecondThere = second && second->state == State::Swapping;
    if (isFirstThere && isSecondThere)
        return RunSpecialSwap(*first, *second);
    if (isSecondThere)
        SetState(*second, State::Resting);
    if (!isFirstThere)
        return;
    Glide(*first, BoardMeasures::PlaceOf(first->cell), 0.14f, Ease::OutSine); // back to its own cell
    _swaps.push_back({first->id, 0, _now + Steps(0.14f), SwapUnderWay::Back});
}

void MatchBoard::ProcessMatchDatas(std::vector<MinigameSwapMatchData> matches)
{
    std::ranges::stable_sort(matches, std::greater(), &MinigameSwapMatchData::MatchType);
    for (const MinigameSwapMatchData& match : matches)
    {
        Tell({.kind = BoardEvent::Matched, .amount = ++_cascade});
        match.MatchType == MinigameSwapMatchTypes::Normal ? ClearNormalMatchPieces(match) : CombineMatchPieces(match);
    }
}

void MatchBoard::ClearNormalMatchPieces(const MinigameSwapMatchData& match)
{
    auto cells = match.MatchCells;
    const Vector2 middle = BoardMeasures::PlaceOf(cells[0]);
    const bool isUpright = cells[0].column == cells[1].column;
    std::ranges::sort(cells, [isUpright](Cell a, Cell b) { return isUpright ? a.row > b.row : a.column < b.column; });
    for (int order = 0; const Cell cell : cells)
        ClearPiece(PieceAt(cell), {.goal = middle, .order = order++, .amount = static_cast<int>(cells.size()), .isUpright = isUpright});
}

void MatchBoard::CombineMatchPieces(const MinigameSwapMatchData& match)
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
            DespawnPiece(*Find(id));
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
    ClearPiece(PieceAt(cell));
    return true;
}

bool MatchBoard::Bomb(Cell cell)
{
    if (!IsOpen() || !CanBeHeld(cell))
        return false;
    Piece& piece = *PieceAt(cell);
    Count(piece, {.place = piece.place});
    piece.type = Type::TNT;
    return ActivatePowerupPiece(&piece);
}
