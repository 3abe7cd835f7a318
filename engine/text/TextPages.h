#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "engine/render/Texture.h"

// The place of a text's picture in a shared texture.
struct TextSpot
{
    Texture* page = nullptr;
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;
    uint32_t lastList = 0; // the number of the draw list in which it was last drawn
    bool isTaken = true;     // else its text must take another one
};

// Textures that texts share, so that neighbouring ones are drawn in one go.
class TextPages
{
public:
    // For the draw list of this number. Free again as soon as nobody else holds it, or when room is short
    // and neither this list nor the one before draws it.
    static std::shared_ptr<TextSpot> Take(int width, int height, uint32_t list);
};
