#pragma once
#include <cstdint>

enum class PetRarityTitles : uint8_t
{
    Common = 1,
    Uncommon = 2,
    Rare = 3,
    Epic = 4,
    Legendary = 5
};
