#pragma once
#include <optional>
#include <vector>

#include "engine/core/Color.h"
#include "engine/core/Vector.h"
#include "engine/render/Sprite.h"

// Anything between two values, drawn anew for every particle; or one value for all.
struct Between
{
    float from = 0;
    float to = 0;

    constexpr Between(float value) : from(value), to(value) {}
    constexpr Between(float from, float to) : from(from), to(to) {}
};

// What an effect throws out and how that flies. Lengths are those of its object (world or canvas
// units), angles are degrees, counted from the right against the clock.
//
//     ParticleSettings{.Picture = "kit/star", .Burst = 12, .Speed = {2, 4}, .Gravity = 9, .EndSize = 0}
struct ParticleSettings
{
    Sprite Picture;

    int Burst = 0;           // all at once, when it begins
    float Rate = 0;          // so many a second from then on,
    float Duration = 1;      // for this long;
    bool IsLooping = false;  // then burst and rate begin again

    Vector2 Area{};          // they begin anywhere in an ellipse of this width and height,
    bool IsAreaBox = false;  // or evenly along a box
    float Direction = 90;    // up
    float Spread = 360;      // the whole angle around the direction
    Between Speed = 1;
    float Gravity = 0;       // downward, speed a second
    float Drag = 0;          // the share of its speed that a particle would lose in a second

    Between Life = 0.6f;
    Between Size = 0.3f;     // the picture's width
    float EndSize = 1;       // times its size, at the end of its life
    std::vector<Color> Colors{Color::White()}; // each takes one
    std::optional<Color> EndColor{};           // and turns into this
    float FadeOut = 0.3f;    // the last share of its life, in which it fades

    Between Rotation = 0;
    Between Spin = 0;        // degrees a second

    bool StaysBehind = false; // when the object moves: a trail
};
