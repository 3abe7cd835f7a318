#pragma once
#include <string>
#include <string_view>

#include "engine/core/Vector.h"

struct SpriteData;

enum class SpriteMode
{
    Simple,
    Sliced, // by the sprite's margins
    Tiled
};

// A picture from the atlases, named by its path below assets/sprites ("kit/button_green"). A plain
// value. A missing one is an empty sprite and one line in the console.
class Sprite
{
public:
    Sprite() = default;
    Sprite(std::string_view name);
    Sprite(const char* name) : Sprite(std::string_view(name)) {}
    Sprite(const std::string& name) : Sprite(std::string_view(name)) {}

    static bool Exists(std::string_view name); // without a line in the console

    explicit operator bool() const { return _data != nullptr; }
    bool operator==(const Sprite&) const = default;

    const std::string& Name() const;
    Vector2 Size() const; // in units of a 1080-wide screen
    const SpriteData* Data() const { return _data; }

private:
    const SpriteData* _data = nullptr;
};
