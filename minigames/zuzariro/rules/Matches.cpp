#include "minigames/zuzariro/rules/Matches.h"

#include <algorithm>
#include <string_view>

namespace
{
using enum MinigameSwapMatchTypes;

struct Pattern
{
    MinigameSwapMatchTypes type;
    std::vector<std::string_view> rows; // the highest first, as one sees them

    int Height() const { return static_cast<int>(rows.size()); }
    int Width() const { return static_cast<int>(rows.front().size()); }
    bool Has(int column, int row) const { return rows[Height() - 1 - row][column] == 'X'; }
};

const std::vector<Pattern>& Patterns()
{
    static const std::vector<Pattern> patterns{
        {Normal, {"XXX"}},
        {Normal, {"X", "X", "X"}},
        {Propeller, {"XX", "XX"}},
        {HorizontalRocket, {"X", "X", "X", "X"}},
        {VerticalRocket, {"XXXX"}},
        {TNT, {"X..", "X..", "XXX"}},
        {TNT, {"XXX", "X..", "X.."}},
        {TNT, {"XXX", "..X", "..X"}},
        {TNT, {"..X", "..X", "XXX"}},
        {TNT, {".X.", ".X.", "XXX"}},
        {TNT, {"X..", "XXX", "X.."}},
        {TNT, {"XXX", ".X.", ".X."}},
        {TNT, {"..X", "XXX", "..X"}},
        {TNT, {".X.", "XXX", ".X."}},
        {Lightball, {"XXXXX"}},
        {Lightball, {"X", "X", "X", "X", "X"}},
    };
    return patterns;
}

bool Contains(const std::vector<Cell>& cells, Cell cell) { return std::ranges::find(cells, cell) != cells.end(); }

struct Group
{
    std::vector<Cell> cells;
    Cell low{BoardMeasures::Size, BoardMeasures::Size};
    Cell high;
};

Group GroupOf(std::vector<Cell> cells)
{
    Group group{std::move(cells)};
    for (const Cell cell : group.cells)
    {
        group.low = {std::min(group.low.column, cell.column), std::min(group.low.row, cell.row)};
        group.high = {std::max(group.high.column, cell.column), std::max(group.high.row, cell.row)};
    }
    return group;
}

bool Fits(const BoardView& board, const Group& group, const Pattern& pattern, Cell corner, std::vector<Cell>& found)
{
    const std::size_t before = found.size();
    for (int row = 0; row < pattern.Height(); ++row)
        for (int column = 0; column < pattern.Width(); ++column)
        {
            if (!pattern.Has(column, row))
                continue;
            const Cell cell = corner + Cell{column, row};
            if (!Contains(group.cells, cell) || !board.IsMatchable(cell))
            {
                found.resize(before);
                return false;
            }
            found.push_back(cell);
        }
    return true;
}

std::vector<Cell> PlacesOf(const BoardView& board, const Group& group, const Pattern& pattern)
{
    std::vector<Cell> found;
    for (int row = group.low.row; row + pattern.Height() - 1 <= group.high.row; ++row)
        for (int column = group.low.column; column + pattern.Width() - 1 <= group.high.column; ++column)
            Fits(board, group, pattern, {column, row}, found);
    return found;
}

void SortByDistanceToMiddle(std::vector<Cell>& cells)
{
    Vector2 middle;
    for (const Cell cell : cells)
        middle += BoardMeasures::PlaceOf(cell) / static_cast<float>(cells.size());
    // In thousandths: what is equally far away keeps its order.
    std::ranges::stable_sort(cells, {}, [middle](Cell cell)
    { return static_cast<int>(Distance(BoardMeasures::PlaceOf(cell), middle) * 1000 + 0.5f); });
}

MinigameSwapMatchData BestMatch(const BoardView& board, const Group& group)
{
    MinigameSwapMatchData match;
    std::vector<Cell> all;
    std::vector<Cell> ofSquares;
    for (const Pattern& pattern : Patterns())
    {
        const auto cells = PlacesOf(board, group, pattern);
        if (cells.empty())
            continue;
        match.MatchType = std::max(match.MatchType, pattern.type);
        all.insert(all.end(), cells.begin(), cells.end());
        if (pattern.type == Propeller)
            ofSquares = cells;
    }
    // Beside something better, a square gives nothing: what lies only in it stays.
    if (match.MatchType >= HorizontalRocket)
        for (const Cell cell : ofSquares)
            all.erase(std::ranges::find(all, cell));
    for (const Cell cell : all)
        if (!Contains(match.MatchCells, cell))
            match.MatchCells.push_back(cell);
    SortByDistanceToMiddle(match.MatchCells);
    return match;
}
} // namespace

MinigameSwapPieceTypes PieceLeftBy(MinigameSwapMatchTypes type)
{
    switch (type)
    {
    case Propeller: return MinigameSwapPieceTypes::Propeller;
    case HorizontalRocket: return MinigameSwapPieceTypes::HorizontalRocket;
    case VerticalRocket: return MinigameSwapPieceTypes::VerticalRocket;
    case TNT: return MinigameSwapPieceTypes::TNT;
    case Lightball: return MinigameSwapPieceTypes::Lightball;
    default: return MinigameSwapPieceTypes::None;
    }
}

std::vector<Cell> FindConnectedPieces(const BoardView& board, Cell start)
{
    std::vector<Cell> group{start};
    for (std::size_t i = 0; i < group.size(); ++i)
        for (const Cell step : {Cell{-1, 0}, Cell{1, 0}, Cell{0, -1}, Cell{0, 1}})
        {
            const Cell next = group[i] + step;
            if (board.TypeAt(next) == board.TypeAt(start) && !Contains(group, next))
                group.push_back(next);
        }
    return group;
}

std::vector<MinigameSwapMatchData> FindMatches(const BoardView& board, const std::vector<Cell>& cells)
{
    std::vector<MinigameSwapMatchData> matches;
    std::vector<Cell> examined;
    for (const Cell cell : cells)
    {
        if (!IsColour(board.TypeAt(cell)) || Contains(examined, cell))
            continue;
        const Group group = GroupOf(FindConnectedPieces(board, cell));
        MinigameSwapMatchData match = BestMatch(board, group);
        // Another of the cells may belong to it where this one doesn't.
        const auto starter = std::ranges::find_if(cells, [&](Cell other)
        { return Contains(group.cells, other) && Contains(match.MatchCells, other); });
        examined.insert(examined.end(), group.cells.begin(), group.cells.end());
        if (match.MatchCells.empty() || starter == cells.end())
            continue;
        match.MatchStarter = *starter;
        matches.push_back(std::move(match));
    }
    return matches;
}
