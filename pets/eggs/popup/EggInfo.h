#pragma once
#include <string>

#include "engine/core/Color.h"
#include "foundation/types/PetEggTypes.h"

// What the store tells about an egg, and the colours in which it does.
struct EggInfo
{
    std::string Title;

    Color TitleText;
    Color HeaderReflection;
    Color HeaderTopShading;
    Color HeaderBackground;
    Color CloseButtonReflection;
    Color CloseButtonCross;
    Color CloseButtonBackground;

    static const EggInfo& Of(PetEggTypes petEggType);
};
