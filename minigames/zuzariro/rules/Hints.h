#pragma once
#include "minigames/zuzariro/rules/Matches.h"

enum class MinigameSwapDirections : int
{
    None,
    Up,
    Down,
    Left,
    Right
};

Cell StepTo(MinigameSwapDirections direction);

// A swap that would do something: the moved piece goes one cell in the direction.
struct MinigameSwapHintData
{
    MinigameSwapMatchTypes HintMatchType = MinigameSwapMatchTypes::None;
    Cell Moved;
    MinigameSwapDirections Direction = MinigameSwapDirections::None;
    std::vector<Cell> Cells; // all that take part

    Cell Goal() const { return Moved + StepTo(Direction); }
};

// The best ones first. Plain matches only when there is nothing else.
std::vector<MinigameSwapHintData> FindHints(const BoardView& board);
