#pragma once
#include <string>

#include "engine/core/Color.h"
#include "engine/render/Sprite.h"
#include "minigames/blast/rules/BlastGame.h"

// What the blocks look like.
struct BlastColors
{
    static Sprite BlockOf(MinigameBlastBlockTypes color);
    static Color LightOf(MinigameBlastBlockTypes color); // of what flies off
    static Color DarkOf(MinigameBlastBlockTypes color);

    // As saved games name them. An unknown name is a blue block.
    static std::string SavedNameOf(MinigameBlastBlockTypes color);
    static MinigameBlastBlockTypes FromSavedName(const std::string& name);
};
