#pragma once
#include <vector>

#include "backend/records/PetDTO.h"
#include "engine/render/SpriteView.h"

// How much one step lightens or darkens a colour.
struct ShadeSteps
{
    float Lighter;
    float Darker;

    // Opaque; 0 steps leave the colour as it is, positive ones lighten it.
    PetColor Shade(PetColor color, int densityVolume) const;
};

// One tinted sprite, so many shade steps away from the pet's colour.
struct BodyPartItemSpriteColor
{
    Ref<SpriteView> SpriteRenderer;
    int DensityVolume = 0;
};

// The sprites of a part that wear one of the pet's colours.
class SpriteColorList
{
public:
    // The main colour is the largest and takes smaller steps than the others.
    static constexpr ShadeSteps Main{1.14f, 0.902f};
    static constexpr ShadeSteps Other{1.2f, 0.8f};

    explicit SpriteColorList(ShadeSteps steps) : _steps(steps) {}

    void Add(Ref<SpriteView> sprite, int densityVolume) { _sprites.push_back({sprite, densityVolume}); }
    void ChangeColor(PetColor color) const;
    const std::vector<BodyPartItemSpriteColor>& Sprites() const { return _sprites; }

private:
    ShadeSteps _steps;
    std::vector<BodyPartItemSpriteColor> _sprites;
};
