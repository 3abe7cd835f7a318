#pragma once
#include <cstdint>

#include "pets/record/PetDTO.h"

enum class Egg : int32_t
{
    Bronze = 10,
    Silver = 20,
    Gold = 30
};

class PetMaker
{
public:
    // The pet that the device has made from the same seed, but for its id.
    static PetDTO FromSeed(int64_t seed);

    static int32_t PriceOf(Egg egg); // 0: there is no such egg
    static PetDTO Hatch(Egg egg);

    // Each item has this rarity or, one time in four, the next. The same seed gives the same pet.
    static PetDTO OfRarity(PetRarityTitles rarity, int64_t seed);
};
