#pragma once
#include "minigames/blockpuzzle/rules/BlockShapes.h"

struct BlockFall
{
    BlockCell from;
    BlockCell to;
};

// Which cells are filled, and what follows from that.
class BlockBoard
{
public:
    struct Lines
    {
        std::vector<int> rows;
        std::vector<int> columns;

        int Count() const { return static_cast<int>(rows.size() + columns.size()); }
        bool Hold(BlockCell cell) const;
    };

    BlockBoard(int width, int height) : _width(width), _height(height) {}

    int Width() const { return _width; }
    int Height() const { return _height; }
    bool Contains(BlockCell cell) const;
    bool IsFilled(BlockCell cell) const { return _rows[static_cast<std::size_t>(cell.row)] >> cell.column & 1; }
    bool IsEmpty() const;
    void Fill(BlockCell cell) { _rows[static_cast<std::size_t>(cell.row)] |= 1u << cell.column; }
    void Free(BlockCell cell) { _rows[static_cast<std::size_t>(cell.row)] &= ~(1u << cell.column); }

    // A shape lies where its lower left corner lies, which may be free.
    bool Fits(const BlockShape& shape, BlockCell corner) const;
    bool FitsSomewhere(const BlockShape& shape) const;
    std::vector<BlockCell> CornersFor(const BlockShape& shape) const; // from the lowest row, and there from the left
    void Place(const BlockShape& shape, BlockCell corner);

    Lines FindMatches() const;
    Lines FindMatchesWith(const BlockShape& shape, BlockCell corner) const; // if it lay there
    std::vector<BlockCell> CellsOf(const Lines& lines) const; // line by line: a crossing comes twice
    void Clear(const Lines& lines);

    // From this row on, everything falls straight down as far as it can.
    std::vector<BlockFall> ShiftDownBlocks(int startRow = 1);

private:
    int _width;
    int _height;
    std::array<uint32_t, 12> _rows{}; // as in BlockShape
};
