#pragma once
#include <array>
#include <string>

#include "engine/core/Color.h"
#include "foundation/types/PetEggTypes.h"

// What the store tells about an egg, and the colours in which it does.
struct EggInfo
{
    int Price = 0; // crystals
    std::string PriceText;
    std::string Title;
    std::array<float, 5> Chances{}; // percent, from common to legendary; the back end draws by them

    Color TitleText;
    Color HeaderReflection;
    Color HeaderTopShading;
    Color HeaderBackground;
    Color CloseButtonReflection;
    Color CloseButtonCross;
    Color CloseButtonBackground;

    static const EggInfo& Of(PetEggTypes petEggType);
};
