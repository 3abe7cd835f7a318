#include "pets/widgets/PetRarity.h"

#include <algorithm>
#include <array>

#include "engine/core/Format.h"

PetRarityTitles RarityBadgeOf(float star)
{
    int rarity = 1;
    while (rarity < 5 && star >= static_cast<float>(rarity + 1))
        ++rarity;
    return static_cast<PetRarityTitles>(rarity);
}

std::string NameOf(PetRarityTitles rarity)
{
    static const std::array<std::string, 5> names{"Common", "Uncommon", "Rare", "Epic", "Legendary"};
    return names[std::clamp(static_cast<int>(rarity), 1, 5) - 1];
}

std::string RaritySprite(const std::string& beginning, PetRarityTitles rarity)
{
    std::string name = NameOf(rarity);
    name[0] += 'a' - 'A';
    return beginning + name;
}

std::string RarityText(float star)
{
    return Format("Rarity: {0:0.0}", star);
}
