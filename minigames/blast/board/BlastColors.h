#pragma once
#include <string>

#include "engine/core/Color.h"
#include "engine/render/Sprite.h"
#include "minigames/blast/rules/BlastGame.h"

// What the blocks look like.
struct BlastColors
{
    static Sprite BlockOf(MinigameBlastBlockTypes color);
    static Color LightOf(MinigameBlastBlockTypes color); // of words of praise
    static Color DarkOf(MinigameBlastBlockTypes color);
    static Color ChipsOf(MinigameBlastBlockTypes color); // of what flies off a cleared line

    // As saved games name them. An unknown name is a blue block.
    static std::string SavedNameOf(MinigameBlastBlockTypes color);
    static MinigameBlastBlockTypes FromSavedName(const std::string& name);
};
