#pragma once
#include "minigames/blockpuzzle/board/BlockPuzzleSettings.h"

inline const BlockPuzzleSettings ZazuzozSettings{.Columns = 9,
                                                 .Rows = 9,
                                                 .Middle = {0, 0.26f},
                                                 .Pitch = 1.1398f,
                                                 .CellTouchWidth = 1.1398f,
                                                 .LandingPicture = "zazuzoz/landing",
                                                 .Homes = {Vector2{-2.645f, -6.48f}, {0, -6.48f}, {2.645f, -6.48f}},
                                                 .DimsWhatFitsNowhere = true,
                                                 .BlockPitch = 1.1398f,
                                                 .ClearPitchStep = 0.12f,
                                                 .LastClearPitch = 5};
