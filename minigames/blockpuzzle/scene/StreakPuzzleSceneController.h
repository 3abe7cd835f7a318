#pragma once
#include "minigames/blockpuzzle/scene/BlockPuzzleSceneController.h"

class BlockClearWaves;
class BlockMatchPopups;

// A block puzzle in which clears in a row count: they bring popups, and the best score of the week a great one.
class StreakPuzzleSceneController : public BlockPuzzleSceneController
{
public:
    // Set by the scene.
    Ref<BlockClearWaves> _waves;
    Ref<BlockMatchPopups> _popups;

protected:
    struct Reward
    {
        int points;
        int crystals;
        int matches; // at once
        int streak;  // clears in a row, this one included
    };
    void Earn(const Reward& reward, Vector2 place);
    bool ShowBestScoreOnce();

    bool _isBestScoreEverPopupShown = false;
};
