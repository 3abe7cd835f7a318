#pragma once
#include <optional>

#include "minigames/blockpuzzle/rules/BlockPuzzleGame.h"
#include "minigames/redezo/rules/MinigameRedezoPieceTypes.h"
#include "minigames/redezo/rules/RedezoDealer.h"

// Rows that go at once, and what falls after them.
struct RedezoClear
{
    std::vector<int> rows;
    std::vector<BlockCell> cells; // that held a block
    std::vector<BlockFall> falls;
    int streak = 0; // clears in a row, this one included
    int points = 0; // besides those of the placed blocks
    int crystals = 0;
};

// The game without its looks. What a move changes is changed when it returns, so the game can be saved at any moment.
//
// A move is told in steps, so that each can be seen: Place, ClearFullRows, and ClearLowestFullRow until there is none.
// ClearNextRows goes on from wherever it is.
class RedezoGame : public BlockPuzzleGame
{
public:
    static constexpr int Columns = 9;
    static constexpr int Rows = 11;

    explicit RedezoGame(std::function<float()> random, int width = Columns, int height = Rows);

    RedezoBlockTypes BlockAt(BlockCell cell) const;

    // Held over a place where it fits, a piece falls straight down to the first obstacle.
    std::optional<BlockCell> FindLanding(int place, BlockCell corner) const;

    bool IsLost() const override; // not while full rows are still to go

    // Where it lands. Each block is worth a point. A move that fills no row ends the streak.
    int Place(int place, BlockCell corner);
    std::optional<RedezoClear> ClearFullRows();
    std::optional<RedezoClear> ClearLowestFullRow();
    std::optional<RedezoClear> ClearNextRows() { return _areRowsFullByPiece ? ClearFullRows() : ClearLowestFullRow(); }
    std::optional<RedezoClear> ClearBottomRow(); // by dynamite, full or not
    std::vector<BlockFall> ShiftDownBlocks() override { return ShiftDownBlocks(1); }

    void SpawnPieces() override { _pieces = _dealer.SpawnPieces(); }
    void ShufflePieces() override { _pieces = _dealer.ShufflePieces(_board, _pieces); }

    void Clear() override; // also of pieces, and of closed cells
    void PutBlock(BlockCell cell, RedezoBlockTypes block); // nothing where it can't be

    int MatchStreakCount = 0;

private:
    std::size_t IndexOf(BlockCell cell) const { return static_cast<std::size_t>(cell.row * _board.Width() + cell.column); }
    std::optional<RedezoClear> ClearRows(std::vector<int> rows);
    std::vector<BlockFall> ShiftDownBlocks(int fromRow);

    std::vector<RedezoBlockTypes> _blocks; // row by row, of the filled cells
    bool _areRowsFullByPiece = false;      // and not by what fell since
    RedezoDealer _dealer;
};
