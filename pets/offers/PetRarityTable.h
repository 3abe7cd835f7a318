#pragma once
#include <string_view>
#include <vector>

#include "backend/records/PetTypes.h"
#include "foundation/types/PetRarityTitles.h"

constexpr PetRarityTitles AllRarities[] = {PetRarityTitles::Common, PetRarityTitles::Uncommon, PetRarityTitles::Rare,
                                           PetRarityTitles::Epic, PetRarityTitles::Legendary};

// How rare each look of a pet is.
class PetRarityTable
{
public:
    template <class Types>
    static constexpr PetRarityTitles Of(Types look) // Common for an unknown one
    {
        const auto number = static_cast<std::size_t>(look);
        const std::string_view letters = Letters(look);
        const std::size_t rarity = number < letters.size() ? RarityLetters.find(letters[number]) : 0;
        return static_cast<PetRarityTitles>(rarity == std::string_view::npos ? 1 : rarity + 1);
    }

    // All looks of this rarity, in the order of their numbers: LooksOf<PetEarTypes>(rarity).
    template <class Types>
    static std::vector<Types> LooksOf(PetRarityTitles rarity)
    {
        const std::string_view letters = Letters(Types());
        std::vector<Types> looks;
        for (std::size_t number = 0; number < letters.size(); ++number)
            if (const auto look = static_cast<Types>(number); letters[number] != '?' && Of(look) == rarity)
                looks.push_back(look);
        return looks;
    }

private:
    static constexpr std::string_view RarityLetters = "CUREL"; // the first of each name

    // By the number of the look; "?" where there is none.
    static constexpr std::string_view Letters(PetBodyShapes) { return "?CERUL"; }
    static constexpr std::string_view Letters(PetEarTypes) { return "CCERULERLU"; }
    static constexpr std::string_view Letters(PetEyeTypes) { return "?CEURLCEULR"; }
    static constexpr std::string_view Letters(PetFootTypes) { return "?CCEUURELLR"; }
    static constexpr std::string_view Letters(PetHairTypes) { return "?CUEURCRELL"; }
    static constexpr std::string_view Letters(PetMouthTypes) { return "?CCELRRLUEU"; }
    static constexpr std::string_view Letters(PetTailTypes) { return "?CRECLUUELR"; }
    static constexpr std::string_view Letters(PetPatternTypes) { return "CRULE"; }
};
