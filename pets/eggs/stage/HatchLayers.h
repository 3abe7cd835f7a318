#pragma once

// What lies in front of what where an egg hatches.
struct HatchLayers
{
    static constexpr int Night = 0;
    static constexpr int RarityScenery = 1;
    static constexpr int Aura = 2;
    static constexpr int Cushion = 3;
    static constexpr int Flash = 4;
    static constexpr int Pet = 5;
    static constexpr int Egg = 6;
    static constexpr int Sparks = 7;
};

// The middle of the light, from the middle of the screen.
constexpr float BurstHeight = 100;
