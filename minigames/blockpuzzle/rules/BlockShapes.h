#pragma once
#include <array>
#include <cstdint>
#include <vector>

#include "minigames/blockpuzzle/rules/BlockPieceTypes.h"

struct BlockCell
{
    int column = 0; // from the left
    int row = 0;    // from the bottom

    BlockCell operator+(BlockCell o) const { return {column + o.column, row + o.row}; }
    BlockCell operator-(BlockCell o) const { return {column - o.column, row - o.row}; }
    bool operator==(const BlockCell&) const = default;
};

struct BlockShape
{
    int width = 0;
    int height = 0;
    std::array<uint32_t, 5> rows{}; // a bit for each column, the lowest for the left one
    std::vector<BlockCell> cells;   // row by row
};

class BlockShapes
{
public:
    static constexpr int Count = 52;

    static bool Exists(BlockPieceTypes type);
    static const BlockShape& Of(BlockPieceTypes type); // of an existing one
};
