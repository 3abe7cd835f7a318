#pragma once
#include <string>

#include "engine/core/Color.h"
#include "engine/render/Sprite.h"
#include "minigames/blast/rules/BlastGame.h"

// Where the board and the offered pieces lie in the world, and what the blocks look like.
struct BlastMeasures
{
    static constexpr float Pitch = 1.1925f; // from cell to cell
    static constexpr Vector2 FirstCell{-4.17f, -2.78f};
    static constexpr float PieceScale = 0.4475f; // while it is offered

    static Vector2 PlaceOf(BlockCell cell);
    static BlockCell CellAt(Vector2 world); // perhaps beyond the board
    static Vector2 MiddleOf(const BlockBoard::Lines& lines);
    static Vector2 PieceHome(int place) { return {3.3f * static_cast<float>(place - 1), -5.5f}; }

    static Sprite BlockOf(MinigameBlastBlockTypes color);
    static Color LightOf(MinigameBlastBlockTypes color); // of what flies off
    static Color DarkOf(MinigameBlastBlockTypes color);

    // As saved games name them. An unknown name is a blue block.
    static std::string SavedNameOf(MinigameBlastBlockTypes color);
    static MinigameBlastBlockTypes FromSavedName(const std::string& name);
};
