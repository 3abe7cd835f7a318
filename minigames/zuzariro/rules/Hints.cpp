#include "minigames/zuzariro/rules/Hints.h"

#include <string_view>

namespace
{
using enum MinigameSwapMatchTypes;
constexpr auto Up = MinigameSwapDirections::Up;
constexpr auto Down = MinigameSwapDirections::Down;
constexpr auto Left = MinigameSwapDirections::Left;
constexpr auto Right = MinigameSwapDirections::Right;

// The pieces of one colour before the swap, and the one that moves.
struct HintPattern
{
    MinigameSwapMatchTypes type;
    std::vector<std::string_view> rows; // the lowest first
    Cell moved;
    MinigameSwapDirections direction;
};

const std::vector<HintPattern>& Patterns()
{
    static const std::vector<HintPattern> patterns{
        {Lightball, {"XX.XX", "..X.."}, {2, 1}, Down},
        {Lightball, {"..X..", "XX.XX"}, {2, 0}, Up},
        {Lightball, {"X.", "X.", ".X", "X.", "X."}, {1, 2}, Left},
        {Lightball, {".X", ".X", "X.", ".X", ".X"}, {0, 2}, Right},
        {TNT, {"X.XX", ".X..", ".X.."}, {0, 0}, Right},
        {TNT, {".X..", ".X..", "X.XX"}, {0, 2}, Right},
        {TNT, {"..X.", "..X.", "XX.X"}, {3, 2}, Left},
        {TNT, {"XX.X", "..X.", "..X."}, {3, 0}, Left},
        {TNT, {".X..", "X.XX", ".X.."}, {0, 1}, Right},
        {TNT, {"..X.", "XX.X", "..X."}, {3, 1}, Left},
        {TNT, {"X..", ".XX", "X..", "X.."}, {0, 0}, Up},
        {TNT, {"X..", "X..", ".XX", "X.."}, {0, 3}, Down},
        {TNT, {"..X", "..X", "XX.", "..X"}, {2, 3}, Down},
        {TNT, {"..X", "XX.", "..X", "..X"}, {2, 0}, Up},
        {TNT, {".X.", ".X.", "X.X", ".X."}, {1, 3}, Down},
        {TNT, {".X.", "X.X", ".X.", ".X."}, {1, 0}, Up},
        {VerticalRocket, {"..X.", "XX.X"}, {2, 0}, Up},
        {VerticalRocket, {".X..", "X.XX"}, {1, 0}, Up},
        {VerticalRocket, {"X.XX", ".X.."}, {1, 1}, Down},
        {VerticalRocket, {"XX.X", "..X."}, {2, 1}, Down},
        {HorizontalRocket, {"X.", ".X", "X.", "X."}, {1, 1}, Left},
        {HorizontalRocket, {"X.", "X.", ".X", "X."}, {1, 2}, Left},
        {HorizontalRocket, {".X", "X.", ".X", ".X"}, {0, 1}, Right},
        {HorizontalRocket, {".X", ".X", "X.", ".X"}, {0, 2}, Right},
        {Propeller, {".XX", "X.X"}, {0, 1}, Right},
        {Propeller, {"X.X", ".XX"}, {0, 0}, Right},
        {Propeller, {"XX.", "X.X"}, {2, 1}, Left},
        {Propeller, {"X.X", "XX."}, {2, 0}, Left},
        {Propeller, {"XX", ".X", "X."}, {0, 2}, Down},
        {Propeller, {"X.", ".X", "XX"}, {0, 0}, Up},
        {Propeller, {"XX", "X.", ".X"}, {1, 2}, Down},
        {Propeller, {".X", "X.", "XX"}, {1, 0}, Up},
        {Normal, {"X..", ".XX"}, {0, 0}, Up},
        {Normal, {".XX", "X.."}, {0, 1}, Down},
        {Normal, {"..X", "XX."}, {2, 0}, Up},
        {Normal, {"XX.", "..X"}, {2, 1}, Down},
        {Normal, {".X.", "X.X"}, {1, 0}, Up},
        {Normal, {"X.X", ".X."}, {1, 1}, Down},
        {Normal, {"XX.X"}, {3, 0}, Left},
        {Normal, {"X.XX"}, {0, 0}, Right},
        {Normal, {"X.", ".X", ".X"}, {0, 0}, Right},
        {Normal, {".X", "X.", "X."}, {1, 0}, Left},
        {Normal, {".X", ".X", "X."}, {0, 2}, Right},
        {Normal, {"X.", "X.", ".X"}, {1, 2}, Left},
        {Normal, {"X.", ".X", "X."}, {1, 1}, Left},
        {Normal, {".X", "X.", ".X"}, {0, 1}, Right},
        {Normal, {"X", "X", ".", "X"}, {0, 3}, Down},
        {Normal, {"X", ".", "X", "X"}, {0, 0}, Up},
    };
    return patterns;
}

bool IsSpecialAt(const BoardView& board, Cell cell) { return IsPowerupPiece(board.TypeAt(cell)) && board.IsMatchable(cell); }

void AddPairs(const BoardView& board, std::vector<MinigameSwapHintData>& hints)
{
    for (int row = 0; row < BoardMeasures::Size; ++row)
        for (int column = 0; column < BoardMeasures::Size; ++column)
            for (const auto direction : {Right, Up})
            {
                const Cell cell{column, row};
                const Cell other = cell + StepTo(direction);
                if (IsSpecialAt(board, cell) && IsSpecialAt(board, other))
                    hints.push_back({SpecialSwap, cell, direction, {cell, other}});
            }
}

// Empty when the pattern doesn't fit there.
std::vector<Cell> CellsOf(const HintPattern& pattern, const BoardView& board, Cell corner)
{
    std::vector<Cell> cells;
    for (int row = 0; row < static_cast<int>(pattern.rows.size()); ++row)
        for (int column = 0; column < static_cast<int>(pattern.rows[row].size()); ++column)
        {
            if (pattern.rows[row][column] != 'X')
                continue;
            const Cell cell = corner + Cell{column, row};
            if (!IsColour(board.TypeAt(cell)) || !board.IsMatchable(cell) ||
                (!cells.empty() && board.TypeAt(cells.front()) != board.TypeAt(cell)))
                return {};
            cells.push_back(cell);
        }
    return cells;
}
} // namespace

Cell StepTo(MinigameSwapDirections direction)
{
    switch (direction)
    {
    case Up: return {0, 1};
    case Down: return {0, -1};
    case Left: return {-1, 0};
    case Right: return {1, 0};
    default: return {0, 0};
    }
}

std::vector<MinigameSwapHintData> FindHints(const BoardView& board)
{
    std::vector<MinigameSwapHintData> hints;
    AddPairs(board, hints);
    for (const HintPattern& pattern : Patterns())
    {
        if (pattern.type == Normal && !hints.empty() && hints.back().HintMatchType != Normal)
            break;
        for (int row = 0; row < BoardMeasures::Size; ++row)
            for (int column = 0; column < BoardMeasures::Size; ++column)
                if (auto cells = CellsOf(pattern, board, {column, row}); !cells.empty())
                    hints.push_back({pattern.type, Cell{column, row} + pattern.moved, pattern.direction, std::move(cells)});
    }
    return hints;
}
