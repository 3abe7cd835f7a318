#pragma once
#include "foundation/ui/kit/Palette.h"
#include "minigames/blockpuzzle/board/BlockPuzzleSettings.h"

// A piece is in the hand at once, right above the thumb, and casts no shadow there.
inline const BlockPuzzleSettings BlastSettings{.Columns = 8,
                                               .Rows = 8,
                                               .Middle = {0, 1.394f},
                                               .Pitch = 1.1925f,
                                               .CellTouchWidth = 1.1925f,
                                               .Homes = {Vector2{-3.3f, -5.5f}, {0, -5.5f}, {3.3f, -5.5f}},
                                               .PieceTouchSize = {6.5f, 7.5f},
                                               .PieceScale = 0.4475f,
                                               .ReturnedPieceScale = 0.4475f,
                                               .AppearsWhole = true,
                                               .AppearSeconds = 0.185f,
                                               .AppearEase = Ease::Linear,
                                               .ShadowColor = Palette::Ink,
                                               .RestingShadow = {{0, -0.14f}, 1, 1, 0.21f},
                                               .HeldShadow = {{0, -0.14f}, 1, 1, 0},
                                               .BlockPitch = 1.1925f,
                                               .GrowSeconds = 0,
                                               .HeightAbovePlace = 2.05f,
                                               .FirstSmoothTime = 0.01f,
                                               .ReturnSeconds = 0.05f,
                                               .ShrinkSeconds = 0.05f,
                                               .ReturnEase = Ease::Linear};
