#pragma once
#include "minigames/frame/scene/MinigameFrame.h"

// What differs between the puzzles, in units of a screen 1080 wide. Places count from its middle.
struct PuzzleHudLook
{
    Color plate;
    float height = 757; // of the score bar
    float boardWidth = 1000;
    float scoreLeft = -496;
    float scoreSize = 92;
    float bestLeft = 16;
    float bestWidth = 360;
};

namespace ui
{
// Score, best, pause and crystals: above the board, or on a wide screen in columns beside it.
void PuzzleHud(BaseMinigameSceneController& game, const PuzzleHudLook& look);
} // namespace ui
