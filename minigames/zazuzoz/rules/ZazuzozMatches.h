#pragma once
#include <vector>

#include "minigames/blockpuzzle/rules/BlockBoard.h"

// What is complete on a board of nine patches: rows, columns and patches of three by three.
class ZazuzozMatches
{
public:
    using Match = std::vector<BlockCell>;

    static constexpr int Size = 9;
    static constexpr int RegionSize = 3;

    static std::vector<Match> FindMatches(const BlockBoard& board); // a cell is in each match that it belongs to
    static std::vector<Match> FindMatchesWith(BlockBoard board, BlockPieceTypes type,
                                              BlockCell corner); // if it lay there
    static bool IsPieceMatchable(const BlockBoard& board, BlockPieceTypes type);
};
