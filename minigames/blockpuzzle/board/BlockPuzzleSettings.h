#pragma once
#include <optional>

#include "engine/core/Color.h"
#include "engine/core/Vector.h"
#include "engine/tween/Ease.h"
#include "minigames/blockpuzzle/rules/BlockPuzzleGame.h"

// The shadows of a piece's blocks.
struct BlockShadow
{
    Vector2 offset;
    float size = 1;   // of a block's
    float spread = 1; // how far apart they are: 1 is below their blocks
    float alpha = 0;
};

// In what the block puzzles differ, as far as numbers tell it. Lengths are those of the world.
struct BlockPuzzleSettings
{
    // The board.
    int Columns = 8;
    int Rows = 8;
    Vector2 Middle;
    float Pitch = 1;          // from cell to cell
    float CellTouchWidth = 1; // what lies between two of them is neither

    // Where a held piece would come to rest. Without a picture the cells show its own blocks, half as visible, and
    // what it would clear takes its look instead of glowing.
    const char* LandingPicture = nullptr;

    // The pieces on offer.
    std::array<Vector2, BlockPuzzleGame::Places> Homes;
    Vector2 PieceTouchSize{5.8f, 5.8f}; // at scale 1
    float PieceScale = 0.45f;
    float ReturnedPieceScale = 0.45f; // also in a lesson
    bool DimsWhatFitsNowhere = false; // such a piece can't be taken
    bool AppearsWhole = false; // or each block for itself
    float AppearSeconds = 0.25f;
    Ease AppearEase = Ease::OutBack;
    Color ShadowColor = Color::Black();
    BlockShadow RestingShadow{{0.2f, -0.175f}, 1.06f, 1, 0.35f};
    BlockShadow HeldShadow{{0.668f, -0.656f}, 0.775f, 1, 0.11f};

    // In the hand. A piece whose height counts from its place is there at once; else it rises from there.
    float BlockPitch = 1; // of a piece at scale 1
    float HeldScale = 1;  // with this it has the board's pitch
    float GrowSeconds = 0.25f;
    std::optional<float> HeightAbovePlace;
    float HeightAboveFinger = 1.5f;
    float HeightOfFurtherRow = 0.6f;
    float FirstSmoothTime = 0.08f;
    float SmoothTime = 0.01f; // once the finger has gone further than
    float ShortWay = 0.5f;    // a tap's, which drops nothing; more would make the lowest rows hard to reach
    float ReturnSeconds = 0.2f;
    float ShrinkSeconds = 0.125f;
    Ease ReturnEase = Ease::OutQuad;

    // The sound of a clear rises with each in a row, from the second on, up to this one.
    float ClearPitchStep = 0.108f;
    int LastClearPitch = 1000;

    float HeightInHand(const BlockShape& shape) const; // of its middle, above a finger that took it there
    Vector2 PlaceOf(BlockCell cell) const;
    std::optional<BlockCell> CellAt(Vector2 place) const;
    Vector2 MiddleOf(const std::vector<BlockCell>& cells) const; // each as often as it is named
    Vector2 MiddleOf(const BlockShape& shape, BlockCell corner) const; // that of a piece, which an L's blocks lie beside
};
