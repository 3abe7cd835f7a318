/*
 * Adds the command line switch that turns on ShowsPatterns, off by default.
 */
#include "minigames/arcade/jump/scene/JumpOptions.h"

#include "engine/app/CommandLine.h"

void JumpOptions::AddTo(CommandLine& options)
{
    options.AddSwitch("--jump-patterns", "Jump tells which pattern of platforms runs", [] { ShowsPatterns = true; });
}
