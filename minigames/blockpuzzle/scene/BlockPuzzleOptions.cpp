#include "minigames/blockpuzzle/scene/BlockPuzzleOptions.h"

#include "engine/app/CommandLine.h"

void BlockPuzzleOptions::AddTo(CommandLine& options)
{
    options.AddSwitch("--puzzle-power-ups", "block puzzles have their power-ups", [] { HasPowerUps = true; });
    options.AddSwitch("--puzzle-lesson", "a new game of Redezo begins with its lesson", [] { StartsWithLesson = true; });
    options.AddSwitch("--puzzle-no-space", "a lost block puzzle says that there is no space left", [] { ShowsNoSpaceLeft = true; });
}
