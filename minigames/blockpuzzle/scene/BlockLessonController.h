#pragma once
#include <algorithm>

#include "minigames/blockpuzzle/scene/BlockPuzzleSceneController.h"

// A tutorial whose boards lie in a table of the game's rules. On each the middle piece, let go over the targets, clears
// all; after the last one the game begins with an empty board.
template <class Lesson, class Game>
class BlockLessonController : public BlockTutorialController
{
protected:
    int StepCount() const override { return Lesson::Steps; }
    void LayOutStep(int step) override { Lesson::LayOut(static_cast<Game&>(_minigame->Game()), step); }
    std::vector<BlockCell> TargetsOf(int step) const override { return Lesson::TargetsOf(step); }
    BlockCell GoalOf(int step) const override
    {
        const std::vector<BlockCell> targets = TargetsOf(step);
        return {std::ranges::min(targets, {}, &BlockCell::column).column, std::ranges::min(targets, {}, &BlockCell::row).row};
    }
    void LayOutFirstGame() override { _minigame->Game().Clear(); }
};
