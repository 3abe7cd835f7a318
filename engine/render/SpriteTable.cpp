/*
 * Reads sprites.json once, on the first Get, and builds the textures, sprite data and layer lists
 * that later lookups use. Textures come first because each sprite stores a pointer to one. After
 * construction the table is const, so pointers from Find stay valid. If the read fails the table
 * stays empty and every lookup misses.
 */
#include "engine/render/SpriteTable.h"

#include <map>

#include "engine/data/Assets.h"

namespace
{
const char* const Folder = "sprites/";

// The table as the sprite packer writes it.
struct AtlasEntry
{
    std::string file;
    int width = 1;
    int height = 1;
    bool isFlat = false;

    RECORD_FIELDS(file, width, height, isFlat)
};

struct SpriteEntry
{
    int atlas = 0;
    std::vector<float> rect;   // pixels: x, y, width, height, y down
    std::vector<float> size;   // units
    std::vector<float> border; // units: left, top, right, bottom
    std::vector<float> pivot;

    RECORD_FIELDS(atlas, rect, size, border, pivot)
};

struct SpriteFile
{
    std::vector<AtlasEntry> atlases;
    std::map<std::string, SpriteEntry> sprites;
    std::map<std::string, std::vector<std::string>> layers;

    RECORD_FIELDS(atlases, sprites, layers)
};

SpriteData MakeData(const std::string& name, const SpriteEntry& entry, Texture& texture)
{
    const float width = static_cast<float>(texture.Width());
    const float height = static_cast<float>(texture.Height());
    const auto& r = entry.rect;

    SpriteData data;
    data.name = name;
    data.texture = &texture;
    // The file has y down from the top edge, so min takes y plus height and max takes y. In a 100
    // by 100 texture the rect 10, 20, 30, 40 becomes min (0.1, 0.6) and max (0.4, 0.2).
    data.picture = {{r[0] / width, (r[1] + r[3]) / height}, {(r[0] + r[2]) / width, r[1] / height}};
    data.size = {entry.size[0], entry.size[1]};
    // Without exactly two numbers the pivot stays at the centre; the margins likewise stay 0
    // without exactly four.
    if (entry.pivot.size() == 2)
        data.pivot = {entry.pivot[0], entry.pivot[1]};
    if (entry.border.size() == 4)
    {
        data.left = entry.border[0];
        data.top = entry.border[1];
        data.right = entry.border[2];
        data.bottom = entry.border[3];
    }
    return data;
}
} // namespace

SpriteTable::SpriteTable()
{
    SpriteFile file;
    if (!Assets::Read(std::string(Folder) + "sprites.json", file))
        return;
    for (const AtlasEntry& atlas : file.atlases)
        _textures.push_back(std::make_unique<Texture>(Assets::Path(Folder + atlas.file), atlas.width, atlas.height,
                                                      atlas.isFlat ? Texture::Depth::Flat : Texture::Depth::Full));
    // The atlas index counts in file order, which the loop above keeps; at() throws for one
    // outside the list.
    for (const auto& [name, entry] : file.sprites)
        _sprites.emplace(name, MakeData(name, entry, *_textures.at(entry.atlas)));
    _layers = std::move(file.layers);
}

const SpriteTable& SpriteTable::Get()
{
    static const SpriteTable& table = *new SpriteTable; // Sprites may outlive every static object.
    return table;
}

const SpriteData* SpriteTable::Find(std::string_view name) const
{
    const auto found = _sprites.find(std::string(name));
    return found == _sprites.end() ? nullptr : &found->second;
}

const std::vector<std::string>& SpriteTable::LayersOf(const std::string& drawing) const
{
    // Static, because the caller gets a reference that must outlast this call.
    static const std::vector<std::string> none;
    const auto found = _layers.find(drawing);
    return found == _layers.end() ? none : found->second;
}
