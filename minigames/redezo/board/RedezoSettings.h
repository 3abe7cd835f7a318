#pragma once
#include "minigames/blockpuzzle/board/BlockPuzzleSettings.h"
#include "minigames/redezo/rules/RedezoGame.h"

// A tall board. A held piece casts its shadow far below.
inline const BlockPuzzleSettings RedezoSettings{.Columns = RedezoGame::Columns,
                                                .Rows = RedezoGame::Rows,
                                                .Middle = {0, 1.231f},
                                                .Pitch = 1.01475f,
                                                .CellTouchWidth = 1.0046f,
                                                .LandingPicture = "redezo/landing",
                                                .Homes = {Vector2{-3.3f, -5.65f}, {0, -5.65f}, {3.3f, -5.65f}},
                                                .PieceScale = 0.435f, // one that came back stays a little larger
                                                .HeldShadow = {{0.668f, -0.656f}, 0.775f, 0.731f, 0.11f},
                                                .BlockPitch = 1.025f,
                                                .HeldScale = 0.99f};
