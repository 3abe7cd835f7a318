#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/Rect.h"
#include "engine/render/Texture.h"

// What is known of a sprite.
struct SpriteData
{
    std::string name;
    Texture* texture = nullptr;
    Rect picture; // in the texture, 0 to 1, y down: min is the lower left corner
    Vector2 size; // in units of a 1080-wide screen
    Vector2 pivot{0.5f, 0.5f};
    // Margins that keep their size when the sprite is sliced, in units.
    float left = 0;
    float top = 0;
    float right = 0;
    float bottom = 0;

    bool HasMargins() const { return left + top + right + bottom > 0; }
};

// The names of all sprites, read when the first one is asked for.
class SpriteTable
{
public:
    static const SpriteTable& Get();
    const SpriteData* Find(std::string_view name) const;
    // The names of the sprites that a drawing was cut into, from back to front.
    const std::vector<std::string>& LayersOf(const std::string& drawing) const;

private:
    SpriteTable();

    std::vector<std::unique_ptr<Texture>> _textures;
    std::unordered_map<std::string, SpriteData> _sprites;
    std::map<std::string, std::vector<std::string>> _layers;
};
