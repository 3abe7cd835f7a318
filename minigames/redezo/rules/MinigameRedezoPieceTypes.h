#pragma once
#include "minigames/blockpuzzle/rules/BlockPieceTypes.h"

// All blocks of a shape look alike. Saved games know them by their colors.
enum class RedezoBlockTypes : int8_t
{
    None,
    Blue,
    Green,
    Purple,
    Red,
    Yellow
};

// The shapes by the numbers that this game saves them under.
struct MinigameRedezoPieceTypes
{
    static int32_t NumberOf(BlockPieceTypes type);
    static BlockPieceTypes FromNumber(int32_t number); // None: there is no such shape
    static RedezoBlockTypes BlockOf(BlockPieceTypes type);
};
