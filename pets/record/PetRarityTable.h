#pragma once
#include <string_view>

#include "foundation/types/PetRarityTitles.h"
#include "pets/record/PetTypes.h"

// How rare each look of a pet is.
class PetRarityTable
{
public:
    static constexpr PetRarityTitles Of(PetBodyShapes shape) { return At("?CERUL", shape); }
    static constexpr PetRarityTitles Of(PetEarTypes ear) { return At("CCERULERLU", ear); }
    static constexpr PetRarityTitles Of(PetEyeTypes eye) { return At("?CEURLCEULR", eye); }
    static constexpr PetRarityTitles Of(PetFootTypes foot) { return At("?CCEUURELLR", foot); }
    static constexpr PetRarityTitles Of(PetHairTypes hair) { return At("?CUEURCRELL", hair); }
    static constexpr PetRarityTitles Of(PetMouthTypes mouth) { return At("?CCELRRLUEU", mouth); }
    static constexpr PetRarityTitles Of(PetTailTypes tail) { return At("?CRECLUUELR", tail); }
    static constexpr PetRarityTitles Of(PetPatternTypes pattern) { return At("CRULE", pattern); }

private:
    // The first letters of the rarities, by the number of the look.
    template <class Types>
    static constexpr PetRarityTitles At(std::string_view letters, Types look)
    {
        const auto number = static_cast<std::size_t>(look);
        switch (number < letters.size() ? letters[number] : 'C')
        {
        case 'U':
            return PetRarityTitles::Uncommon;
        case 'R':
            return PetRarityTitles::Rare;
        case 'E':
            return PetRarityTitles::Epic;
        case 'L':
            return PetRarityTitles::Legendary;
        default:
            return PetRarityTitles::Common;
        }
    }
};
