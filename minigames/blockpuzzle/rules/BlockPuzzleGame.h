#pragma once
#include <utility>

#include "minigames/blockpuzzle/rules/BlockBoard.h"

// What the three block puzzles share: a board, and three pieces on offer. Each game adds how a piece lands, what is
// cleared, and what is dealt.
class BlockPuzzleGame
{
public:
    static constexpr int Places = 3;

    virtual ~BlockPuzzleGame() = default;

    const BlockBoard& Board() const { return _board; }
    BlockPieceTypes PieceAt(int place) const { return _pieces[static_cast<std::size_t>(place)]; } // None: it is placed

    bool IsPiecePlaceable(int place, BlockCell corner) const; // on free cells, also closed ones
    bool IsPiecePlaceable(int place) const;                   // anywhere
    bool IsAnySpawnedPiecePlaceable() const;
    bool HasPieces() const;
    virtual bool IsLost() const { return HasPieces() && !IsAnySpawnedPiecePlaceable(); }

    virtual void SpawnPieces() = 0;
    virtual void ShufflePieces() = 0;
    virtual std::vector<BlockFall> ShiftDownBlocks() = 0; // by magnet

    virtual void Clear(); // for a lesson

    // A lesson closes cells: no piece may stay there.
    void Close(BlockCell cell) { _closed.Fill(cell); }
    void OpenAll() { _closed = BlockBoard(_board.Width(), _board.Height()); }
    bool IsOpenFor(int place, BlockCell corner) const;

    // Of a saved game. What can't be is left out.
    virtual void PutPiece(int place, BlockPieceTypes type);

protected:
    BlockPuzzleGame(int width, int height) : _board(width, height), _closed(width, height) {}

    BlockPieceTypes TakePiece(int place) { return std::exchange(_pieces[static_cast<std::size_t>(place)], {}); }

    BlockBoard _board;
    std::array<BlockPieceTypes, Places> _pieces{};

private:
    BlockBoard _closed;
};
