#pragma once
#include "engine/core/Vector.h"

// What a piece is. Stored as numbers.
enum class MinigameSwapPieceTypes : int
{
    None,
    Yellow,
    Red,
    Green,
    Pink,
    Blue,
    HorizontalRocket,
    VerticalRocket,
    Propeller,
    TNT,
    Lightball
};

constexpr int ColourCount = 5;
constexpr bool IsColour(MinigameSwapPieceTypes type)
{
    return type >= MinigameSwapPieceTypes::Yellow && type <= MinigameSwapPieceTypes::Blue;
}
constexpr bool IsPowerupPiece(MinigameSwapPieceTypes type) { return type >= MinigameSwapPieceTypes::HorizontalRocket; }
constexpr bool IsRocket(MinigameSwapPieceTypes type)
{
    return type == MinigameSwapPieceTypes::HorizontalRocket || type == MinigameSwapPieceTypes::VerticalRocket;
}

// What two special pieces do when one is moved onto the other. A bomb is a TNT.
enum class MinigameSwapSpecialSwapTypes : int
{
    None,
    BombBomb,
    BombRocket,
    BombLightball,
    RocketRocket,
    RocketLightball,
    PropellerPropeller,
    PropellerBomb,
    PropellerRocket,
    PropellerLightball,
    LightballLightball
};

MinigameSwapSpecialSwapTypes CheckForSpecialSwap(MinigameSwapPieceTypes first, MinigameSwapPieceTypes second);

// A cell of the board. Row 0 lies lowest, column 0 leftmost.
struct Cell
{
    int column = -1;
    int row = -1;

    bool operator==(const Cell&) const = default;
    Cell operator+(Cell o) const { return {column + o.column, row + o.row}; }
};

struct BoardMeasures
{
    static constexpr int Size = 9;
    static constexpr int HiddenRow = Size; // new pieces enter through it
    static constexpr float Pitch = 1.06f;

    static bool Contains(Cell cell) { return cell.column >= 0 && cell.column < Size && cell.row >= 0 && cell.row < Size; }
    // The middle of the board is 0, 0.
    static Vector2 PlaceOf(Cell cell)
    {
        return Vector2{static_cast<float>(cell.column - Size / 2), static_cast<float>(cell.row - Size / 2)} * Pitch;
    }
    static Cell CellAt(Vector2 place)
    {
        const auto index = [](float x) { return static_cast<int>(std::floor(x / Pitch + 0.5f * Size)); };
        return {index(place.x), index(place.y)};
    }
};
