#pragma once
#include <array>
#include <string>

#include "foundation/types/PetEggTypes.h"

// What an egg costs, and how often a pet of each rarity hatches from it.
struct EggOffer
{
    int Price = 0;             // crystals; 0: there is no such egg
    std::array<int, 5> Odds{}; // in thousandths, from Common to Legendary

    std::string PriceText() const; // "1000", "10.000"

    static constexpr EggOffer Of(PetEggTypes petEggType)
    {
        switch (petEggType)
        {
        case PetEggTypes::Bronze:
            return {1'000, {700, 220, 60, 17, 3}};
        case PetEggTypes::Silver:
            return {10'000, {200, 450, 250, 80, 20}};
        case PetEggTypes::Gold:
            return {100'000, {0, 150, 450, 300, 100}};
        }
        return {};
    }
};
