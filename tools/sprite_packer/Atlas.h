#pragma once
#include <string>
#include <vector>

#include "tools/sprite_packer/SpriteSource.h"
#include "tools/sprite_packer/SvgDrawing.h"

struct Sprite
{
    SpriteSource source;
    SvgDrawing drawing;
    std::size_t atlas = 0;
    int x = 0;
    int y = 0;
};

struct Atlas
{
    std::string file;
    Picture picture;
    bool isFlat = false; // all of its sprites are
};

// Gives every sprite its place. Sprites of one group share atlases with no other.
std::vector<Atlas> PackSprites(std::vector<Sprite>& sprites);
