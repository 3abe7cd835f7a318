#pragma once
#include "minigames/redezo/rules/RedezoGame.h"

// Boards that show how to play. In each, the middle piece clears all when it is let go over the targets.
struct RedezoLesson
{
    static constexpr int Steps = 3;

    static void LayOut(RedezoGame& game, int step);
    static std::vector<BlockCell> TargetsOf(int step); // row by row
};
