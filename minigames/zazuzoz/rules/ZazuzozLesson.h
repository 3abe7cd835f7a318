#pragma once
#include "minigames/zazuzoz/rules/ZazuzozGame.h"

// A row, a column and a patch, each completed by the middle piece.
struct ZazuzozLesson
{
    static constexpr int Steps = 3;

    static void LayOut(ZazuzozGame& game, int step);
    static std::vector<BlockCell> TargetsOf(int step);
};
