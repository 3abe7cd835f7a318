#include "minigames/blockpuzzle/rules/BlockBoard.h"

#include <algorithm>

bool BlockBoard::Lines::Hold(BlockCell cell) const
{
    return std::ranges::count(rows, cell.row) + std::ranges::count(columns, cell.column) > 0;
}

bool BlockBoard::Contains(BlockCell cell) const
{
    return cell.column >= 0 && cell.column < _width && cell.row >= 0 && cell.row < _height;
}

bool BlockBoard::IsEmpty() const
{
    return std::ranges::all_of(_rows, [](uint32_t row) { return row == 0; });
}

bool BlockBoard::Fits(const BlockShape& shape, BlockCell corner) const
{
    if (!Contains(corner) || corner.column + shape.width > _width || corner.row + shape.height > _height)
        return false;
    for (int row = 0; row < shape.height; ++row)
        if (_rows[static_cast<std::size_t>(corner.row + row)] & shape.rows[static_cast<std::size_t>(row)] << corner.column)
            return false;
    return true;
}

bool BlockBoard::FitsSomewhere(const BlockShape& shape) const
{
    for (int row = 0; row + shape.height <= _height; ++row)
        for (int column = 0; column + shape.width <= _width; ++column)
            if (Fits(shape, {column, row}))
                return true;
    return false;
}

std::vector<BlockCell> BlockBoard::CornersFor(const BlockShape& shape) const
{
    std::vector<BlockCell> corners;
    corners.reserve(static_cast<std::size_t>(_width * _height));
    for (int row = 0; row + shape.height <= _height; ++row)
        for (int column = 0; column + shape.width <= _width; ++column)
            if (Fits(shape, {column, row}))
                corners.push_back({column, row});
    return corners;
}

void BlockBoard::Place(const BlockShape& shape, BlockCell corner)
{
    for (int row = 0; row < shape.height; ++row)
        _rows[static_cast<std::size_t>(corner.row + row)] |= shape.rows[static_cast<std::size_t>(row)] << corner.column;
}

BlockBoard::Lines BlockBoard::FindMatches() const
{
    Lines lines;
    const uint32_t full = (1u << _width) - 1;
    uint32_t inEachRow = full;
    for (int row = 0; row < _height; ++row)
    {
        const uint32_t cells = _rows[static_cast<std::size_t>(row)];
        inEachRow &= cells;
        if (cells == full)
            lines.rows.push_back(row);
    }
    for (int column = 0; column < _width; ++column)
        if (inEachRow >> column & 1)
            lines.columns.push_back(column);
    return lines;
}

BlockBoard::Lines BlockBoard::FindMatchesWith(const BlockShape& shape, BlockCell corner) const
{
    BlockBoard board = *this;
    board.Place(shape, corner);
    return board.FindMatches();
}

std::vector<BlockCell> BlockBoard::CellsOf(const Lines& lines) const
{
    std::vector<BlockCell> cells;
    for (const int row : lines.rows)
        for (int column = 0; column < _width; ++column)
            cells.push_back({column, row});
    for (const int column : lines.columns)
        for (int row = 0; row < _height; ++row)
            cells.push_back({column, row});
    return cells;
}

void BlockBoard::Clear(const Lines& lines)
{
    for (const int row : lines.rows)
        _rows[static_cast<std::size_t>(row)] = 0;
    for (const int column : lines.columns)
        for (uint32_t& row : _rows)
            row &= ~(1u << column);
}

std::vector<BlockFall> BlockBoard::ShiftDownBlocks(int startRow)
{
    std::vector<BlockFall> falls;
    for (int row = std::max(1, startRow); row < _height; ++row)
        for (int column = 0; column < _width; ++column)
        {
            int lowest = row;
            while (lowest > 0 && !IsFilled({column, lowest - 1}))
                --lowest;
            if (lowest == row || !IsFilled({column, row}))
                continue;
            Free({column, row});
            Fill({column, lowest});
            falls.push_back({{column, row}, {column, lowest}});
        }
    return falls;
}
