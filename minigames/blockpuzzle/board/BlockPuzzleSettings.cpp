/*
 * Turns cells into places in the world and back. PlaceOf sets the grid from Middle and Pitch, and
 * the other conversions go through it, so they agree wherever the board lies.
 */
#include "minigames/blockpuzzle/board/BlockPuzzleSettings.h"

#include <cmath>

float BlockPuzzleSettings::HeightInHand(const BlockShape& shape) const
{
    return HeightAbovePlace.value_or(HeightAboveFinger + HeightOfFurtherRow * static_cast<float>(shape.height - 1));
}

Vector2 BlockPuzzleSettings::PlaceOf(BlockCell cell) const
{
    // The grid is centred on Middle: with 8 columns and pitch 1, column 0 lies 3.5 to its left and
    // column 7 lies 3.5 to its right.
    return Middle + Vector2{static_cast<float>(cell.column) - static_cast<float>(Columns - 1) / 2,
                            static_cast<float>(cell.row) - static_cast<float>(Rows - 1) / 2} * Pitch;
}

std::optional<BlockCell> BlockPuzzleSettings::CellAt(Vector2 place) const
{
    // Rounding gives the nearest cell, even one off the board or a place in a gap; both are turned
    // away below. Pitch must not be 0.
    const Vector2 way = (place - PlaceOf({0, 0})) / Pitch;
    const BlockCell cell{static_cast<int>(std::round(way.x)), static_cast<int>(std::round(way.y))};
    const Vector2 beside = place - PlaceOf(cell);
    const bool isInside = cell.column >= 0 && cell.column < Columns && cell.row >= 0 && cell.row < Rows;
    if (!isInside || std::max(std::abs(beside.x), std::abs(beside.y)) > CellTouchWidth / 2)
        return {};
    return cell;
}

Vector2 BlockPuzzleSettings::MiddleOf(const std::vector<BlockCell>& cells) const
{
    Vector2 sum;
    for (const BlockCell cell : cells)
        sum += PlaceOf(cell);
    // Without cells there is nothing to divide by.
    return cells.empty() ? sum : sum / static_cast<float>(cells.size());
}

Vector2 BlockPuzzleSettings::MiddleOf(const BlockShape& shape, BlockCell corner) const
{
    return (PlaceOf(corner) + PlaceOf(corner + BlockCell{shape.width - 1, shape.height - 1})) / 2;
}
