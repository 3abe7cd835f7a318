#pragma once
#include <cmath>

// What a crystal reward is worth, by where the pointer has stopped on its bar: from 1240 at the right end to
// -1240 at the left one.
struct CrystalMultiplier
{
    static float At(float pointer)
    {
        if (pointer > 974)
            return 1.4f;
        if (pointer > 654)
            return 1.6f;
        if (pointer > 238)
            return 1.8f;
        if (pointer > -243)
            return 2.0f;
        if (pointer > -656)
            return 1.8f;
        return pointer > -980 ? 1.6f : 1.4f;
    }

    // In single precision, where 5 times 1.6 is 8 and not a little more.
    static int Total(int crystals, float multiplier)
    {
        const float total = static_cast<float>(crystals) * multiplier;
        return static_cast<int>(std::ceil(total));
    }
};
