#include "minigames/redezo/rules/RedezoGame.h"

#include <algorithm>

RedezoGame::RedezoGame(std::function<float()> random, int width, int height)
    : BlockPuzzleGame(width, height), _blocks(static_cast<std::size_t>(width * height)), _dealer(std::move(random))
{
}

RedezoBlockTypes RedezoGame::BlockAt(BlockCell cell) const
{
    return _board.IsFilled(cell) ? _blocks[IndexOf(cell)] : RedezoBlockTypes::None;
}

std::optional<BlockCell> RedezoGame::FindLanding(int place, BlockCell corner) const
{
    const auto fits = [this, place](BlockCell at) { return IsPiecePlaceable(place, at) && IsOpenFor(place, at); };
    if (!fits(corner))
        return {};
    while (fits(corner - BlockCell{0, 1}))
        --corner.row;
    return corner;
}

bool RedezoGame::IsLost() const { return BlockPuzzleGame::IsLost() && _board.FindMatches().rows.empty(); }

int RedezoGame::Place(int place, BlockCell corner)
{
    const BlockPieceTypes type = TakePiece(place);
    _dealer.AddPieceTypeToSpawnablePieceTypeList(type);
    const BlockShape& shape = BlockShapes::Of(type);
    for (const BlockCell cell : shape.cells)
        PutBlock(corner + cell, MinigameRedezoPieceTypes::BlockOf(type));
    _areRowsFullByPiece = !_board.FindMatches().rows.empty();
    if (!_areRowsFullByPiece)
        MatchStreakCount = 0;
    return static_cast<int>(shape.cells.size());
}

std::optional<RedezoClear> RedezoGame::ClearFullRows() { return ClearRows(_board.FindMatches().rows); }

std::optional<RedezoClear> RedezoGame::ClearLowestFullRow()
{
    std::vector<int> rows = _board.FindMatches().rows;
    rows.resize(std::min<std::size_t>(rows.size(), 1));
    return ClearRows(std::move(rows));
}

std::optional<RedezoClear> RedezoGame::ClearBottomRow()
{
    for (int column = 0; column < _board.Width(); ++column)
        if (_board.IsFilled({column, 0}))
            return ClearRows({0});
    return {};
}

std::optional<RedezoClear> RedezoGame::ClearRows(std::vector<int> rows)
{
    if (rows.empty())
        return {};
    std::vector<BlockCell> cells = _board.CellsOf({.rows = rows});
    std::erase_if(cells, [this](BlockCell cell) { return !_board.IsFilled(cell); });
    _board.Clear({.rows = rows});

    const int count = static_cast<int>(rows.size());
    const int streak = ++MatchStreakCount;
    const int bonuses = count - 1 + streak - 1;
    const int lowest = rows.front();
    const int blocks = static_cast<int>(cells.size());
    return RedezoClear{.rows = std::move(rows),
                       .cells = std::move(cells),
                       .falls = ShiftDownBlocks(lowest + 1),
                       .streak = streak,
                       .points = blocks + 5 * bonuses,
                       .crystals = 3 * count + 4 * bonuses};
}

std::vector<BlockFall> RedezoGame::ShiftDownBlocks(int fromRow)
{
    _areRowsFullByPiece = false;
    std::vector<BlockFall> falls = _board.ShiftDownBlocks(fromRow);
    for (const BlockFall& fall : falls)
        _blocks[IndexOf(fall.to)] = _blocks[IndexOf(fall.from)];
    return falls;
}

void RedezoGame::Clear()
{
    BlockPuzzleGame::Clear();
    MatchStreakCount = 0;
}

void RedezoGame::PutBlock(BlockCell cell, RedezoBlockTypes block)
{
    if (!_board.Contains(cell) || _board.IsFilled(cell))
        return;
    _board.Fill(cell);
    _blocks[IndexOf(cell)] = block;
}
