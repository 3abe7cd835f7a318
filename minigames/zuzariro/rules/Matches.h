#pragma once
#include <functional>
#include <vector>

#include "minigames/zuzariro/rules/Pieces.h"

// In order of value. All but a normal one leave a special piece.
enum class MinigameSwapMatchTypes : int
{
    None,
    Normal,
    Propeller,
    HorizontalRocket,
    VerticalRocket,
    TNT,
    Lightball,
    SpecialSwap
};

MinigameSwapPieceTypes PieceLeftBy(MinigameSwapMatchTypes type); // None after a normal match

struct MinigameSwapMatchData
{
    MinigameSwapMatchTypes MatchType = MinigameSwapMatchTypes::None;
    Cell MatchStarter;
    std::vector<Cell> MatchCells; // the nearest to their middle first
};

// What a search sees of a board: what lies in a cell, and whether that may take part in a match now.
struct BoardView
{
    std::function<MinigameSwapPieceTypes(Cell)> TypeAt; // None outside
    std::function<bool(Cell)> IsMatchable;
};

std::vector<Cell> FindConnectedPieces(const BoardView& board, Cell start);

// The best match that pieces at these cells belong to, each group of neighbours once.
std::vector<MinigameSwapMatchData> FindMatches(const BoardView& board, const std::vector<Cell>& cells);
