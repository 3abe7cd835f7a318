#pragma once
#include "minigames/frame/progress/BaseMinigameProgress.h"

// The points and crystals; the course begins anew.
struct RudezeZodMinigameProgress : BaseMinigameProgress
{
};
