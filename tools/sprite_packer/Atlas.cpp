#include "tools/sprite_packer/Atlas.h"

#include <algorithm>
#include <map>

#include "tools/sprite_packer/AtlasLayout.h"

namespace
{
constexpr int LargestAtlas = 2048;
constexpr int LargestAtlasOfLayers = 4096; // they are seen together: on one atlas they are drawn in one go
constexpr int Margin = 2; // repeats the sprite's edge, so that nothing bleeds in when it is stretched

void PackGroup(const std::string& group, const std::vector<Sprite*>& sprites, std::vector<Atlas>& atlases)
{
    std::vector<Size> boxes;
    for (const Sprite* sprite : sprites)
        boxes.push_back({sprite->drawing.picture.width + 2 * Margin, sprite->drawing.picture.height + 2 * Margin});
    const AtlasLayout layout =
        ArrangeBoxes(boxes, sprites.front()->source.isLayered ? LargestAtlasOfLayers : LargestAtlas);

    for (std::size_t i = 0; i < sprites.size(); i++)
    {
        sprites[i]->atlas = atlases.size() + layout.spots[i].page;
        sprites[i]->x = layout.spots[i].x + Margin;
        sprites[i]->y = layout.spots[i].y + Margin;
    }
    const bool isFlat = std::all_of(sprites.begin(), sprites.end(),
                                    [](const Sprite* sprite) { return sprite->source.isFlat; });
    for (std::size_t page = 0; page < layout.pages.size(); page++)
        atlases.push_back({group + "_" + std::to_string(page) + ".png",
                           Picture(layout.pages[page].width, layout.pages[page].height), isFlat});
}

void CopyWithMargin(const Sprite& sprite, Picture& atlas)
{
    const Picture& picture = sprite.drawing.picture;
    for (int y = -Margin; y < picture.height + Margin; y++)
        for (int x = -Margin; x < picture.width + Margin; x++)
            atlas.At(sprite.x + x, sprite.y + y) =
                picture.At(std::clamp(x, 0, picture.width - 1), std::clamp(y, 0, picture.height - 1));
}
}

std::vector<Atlas> PackSprites(std::vector<Sprite>& sprites)
{
    std::map<std::string, std::vector<Sprite*>> groups;
    for (auto& sprite : sprites)
        groups[sprite.source.group].push_back(&sprite);

    std::vector<Atlas> atlases;
    for (const auto& [group, members] : groups)
        PackGroup(group, members, atlases);
    for (const auto& sprite : sprites)
        CopyWithMargin(sprite, atlases[sprite.atlas].picture);
    return atlases;
}
