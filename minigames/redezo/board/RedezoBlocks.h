#pragma once
#include <string>

#include "engine/render/Sprite.h"
#include "minigames/redezo/rules/MinigameRedezoPieceTypes.h"

// What the blocks look like.
struct RedezoBlocks
{
    static Sprite PictureOf(RedezoBlockTypes block);

    // As saved games name them. An unknown name is a blue block.
    static std::string SavedNameOf(RedezoBlockTypes block);
    static RedezoBlockTypes FromSavedName(const std::string& name);
};
