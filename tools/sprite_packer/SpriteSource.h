#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

// Strips that keep their size when the sprite is stretched, in units.
struct Border
{
    double left, top, right, bottom;
};

// The point that a sprite is placed and turned by, 0 to 1, y up.
struct Pivot
{
    double x, y;
};

// A drawing below the sprites' folder, with what the sprites.json beside it says about it.
struct SpriteSource
{
    std::filesystem::path file;
    std::string name;  // the path below the sprites' folder, without extension
    std::string group; // its sprites share atlases: the top folder's, unless they have one of their own

    double scale = 1; // pixels to a unit
    bool isLayered = false; // every <g> with an id is a sprite of its own, "pets/ear_1/front_main_0"
    bool isFlat = false;    // plain colours only: its atlas takes half the memory
    std::string layer; // the id of the only <g> that is shown
    std::optional<Border> border;
    std::optional<Pivot> pivot;
};

// In the order of their names, layers in the order of the drawing.
std::vector<SpriteSource> FindSprites(const std::filesystem::path& folder);
