#pragma once
#include <string>

#include "engine/core/Color.h"
#include "engine/render/Sprite.h"
#include "minigames/zuzariro/rules/Pieces.h"

// What the pieces look like, and where the board lies in the world.
struct BoardPictures
{
    static constexpr float CellSize = 1.12f;
    static constexpr float Scale = CellSize / BoardMeasures::Pitch; // from the board's units to the world's
    static constexpr Vector2 Middle{0, -1.37f};

    static Vector2 InWorld(Vector2 place) { return Middle + place * Scale; }
    static Vector2 OnBoard(Vector2 world) { return (world - Middle) / Scale; }

    static Sprite Of(MinigameSwapPieceTypes type);
    static Sprite TargetOf(MinigameSwapPieceTypes colour);
    static Sprite OutlineOf(MinigameSwapPieceTypes colour);
    static Color ColorOf(MinigameSwapPieceTypes colour); // of what flies off
};
