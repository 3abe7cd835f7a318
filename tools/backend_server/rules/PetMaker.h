#pragma once
#include <cstdint>

#include "backend/records/PetDTO.h"
#include "foundation/types/PetEggTypes.h"

class PetMaker
{
public:
    // The pet that the device has made from the same seed, but for its id.
    static PetDTO FromSeed(int64_t seed);

    static PetDTO Hatch(PetEggTypes egg);

    // Each item has this rarity or, one time in four, the next. The same seed gives the same pet.
    static PetDTO OfRarity(PetRarityTitles rarity, int64_t seed);
};
