#include "minigames/zazuzoz/rules/ZazuzozMatches.h"

#include <algorithm>

namespace
{
using Match = ZazuzozMatches::Match;

Match CellsOf(BlockCell corner, int width, int height)
{
    Match cells;
    for (int row = 0; row < height; ++row)
        for (int column = 0; column < width; ++column)
            cells.push_back(corner + BlockCell{column, row});
    return cells;
}

// Rows, columns, then patches from the lower left.
std::vector<Match> AllThatCanBeFull()
{
    constexpr int size = ZazuzozMatches::Size;
    constexpr int region = ZazuzozMatches::RegionSize;
    std::vector<Match> all;
    for (int row = 0; row < size; ++row)
        all.push_back(CellsOf({0, row}, size, 1));
    for (int column = 0; column < size; ++column)
        all.push_back(CellsOf({column, 0}, 1, size));
    for (int row = 0; row < size; row += region)
        for (int column = 0; column < size; column += region)
            all.push_back(CellsOf({column, row}, region, region));
    return all;
}
} // namespace

std::vector<Match> ZazuzozMatches::FindMatches(const BlockBoard& board)
{
    static const std::vector<Match> all = AllThatCanBeFull();
    std::vector<Match> full;
    std::ranges::copy_if(all, std::back_inserter(full),
                         [&](const Match& cells)
                         { return std::ranges::all_of(cells, [&](BlockCell cell) { return board.IsFilled(cell); }); });
    return full;
}

std::vector<Match> ZazuzozMatches::FindMatchesWith(BlockBoard board, BlockPieceTypes type, BlockCell corner)
{
    board.Place(BlockShapes::Of(type), corner);
    return FindMatches(board);
}

bool ZazuzozMatches::IsPieceMatchable(const BlockBoard& board, BlockPieceTypes type)
{
    return std::ranges::any_of(board.CornersFor(BlockShapes::Of(type)),
                               [&](BlockCell corner) { return !FindMatchesWith(board, type, corner).empty(); });
}
