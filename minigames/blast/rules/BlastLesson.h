#pragma once
#include "minigames/blast/rules/BlastGame.h"

// Boards that a player's first game begins with. In each, the middle piece fits one place, where it clears all.
// The last one is no lesson any more: from there the game goes on.
struct BlastLesson
{
    static constexpr int Steps = 2;

    static int LayOut(BlastGame& game, int step); // the number of blocks; `Steps` lays out the last board
    static BlockCell GoalOf(int step);            // of the piece's lower left corner
};
