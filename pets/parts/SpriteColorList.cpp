#include "pets/parts/SpriteColorList.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

PetColor ShadeSteps::Shade(PetColor color, int densityVolume) const
{
    const float step = densityVolume > 0 ? Lighter : Darker;
    const float factor = std::pow(step, static_cast<float>(std::abs(densityVolume)));
    const auto shade = [factor](uint8_t channel)
    { return static_cast<uint8_t>(std::clamp(std::nearbyint(channel * factor), 0.0f, 255.0f)); };
    return {shade(color.r), shade(color.g), shade(color.b), 255};
}

void SpriteColorList::ChangeColor(PetColor color) const
{
    for (const auto& [sprite, densityVolume] : _sprites)
    {
        const PetColor shade = _steps.Shade(color, densityVolume);
        sprite->SetColor(Color::FromBytes(shade.r, shade.g, shade.b));
    }
}
