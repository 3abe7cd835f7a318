#pragma once
#include <string>

#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "foundation/types/MinigameTypes.h"

enum class MinigameIconResolutions : int
{
    Res172x172 = 0,
    Res300x300 = 1
};

// What each mini-game is called, its scene and its icon. Empty for a number that is no game.
class MinigameInfoController : public Component
{
public:
    std::string GetAppropriateMinigameSceneName(MinigameTypes minigameType) const;
    std::string GetAppropriateMinigameName(MinigameTypes minigameType) const;
    Sprite GetAppropriateMinigameIcon(MinigameTypes minigameType, MinigameIconResolutions minigameIconResolution) const;
};
