// Draws all sprites and packs them into atlases, with a table that tells where each one lies.
// sprite_packer SPRITES OUTPUT CACHE

#include <cstdio>

#include "tools/common/Errors.h"
#include "tools/common/Files.h"
#include "tools/common/Parallel.h"
#include "tools/sprite_packer/PngFile.h"
#include "tools/sprite_packer/SpriteTable.h"

namespace fs = std::filesystem;

namespace
{
std::vector<Sprite> DrawSprites(const fs::path& folder, const fs::path& cache)
{
    std::vector<Sprite> sprites;
    for (auto& source : FindSprites(folder))
        sprites.push_back({.source = std::move(source)});
    // The list is complete before the work starts, so references into it hold, and each task
    // changes only its own sprite.
    ForEachInParallel(sprites.size(), [&](std::size_t i)
    {
        auto& [source, drawing, atlas, x, y] = sprites[i];
        WorkAt(source.file.string(), [&] { drawing = DrawSvgOnce(source.file, source.scale, source.layer, cache); });
        // A layer's pivot becomes the drawing's (0, 0), whatever sprites.json says, so that layers
        // placed at one point fit together.
        if (!source.layer.empty())
            source.pivot = {drawing.originX, drawing.originY};
    });
    return sprites;
}

void WriteAtlases(const std::vector<Atlas>& atlases, const fs::path& output)
{
    ForEachInParallel(atlases.size(), [&](std::size_t i) { WritePng(output / atlases[i].file, atlases[i].picture); });
}
}

int main(int argc, char** argv)
try
{
    if (argc != 4)
        throw std::runtime_error("sprite_packer SPRITES OUTPUT CACHE");
    const fs::path output = argv[2], cache = argv[3];
    fs::create_directories(cache);

    auto sprites = DrawSprites(argv[1], cache);
    // Comes after drawing, which gives the sprites their sizes, and before the table, which reads
    // their atlas and place.
    const auto atlases = PackSprites(sprites);

    // The old output goes only once drawing and packing have succeeded, so an error there leaves
    // it whole. Whatever else lies in this folder is deleted too.
    fs::remove_all(output);
    fs::create_directories(output);
    WriteAtlases(atlases, output);
    WriteFile(output / "sprites.json", SpriteTable(sprites, atlases));
}
catch (const std::exception& error)
{
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
