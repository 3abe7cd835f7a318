#pragma once
#include <initializer_list>
#include <map>
#include <utility>
#include <vector>

#include "foundation/types/PetRarityTitles.h"
#include "foundation/util/CommonUtil.h"

// The candidates for one item of a pet, by rarity. A rarity without any has those of Common.
template <class Item, class Types>
class RarityTable
{
public:
    // The common ones, by name and type; each has one star.
    RarityTable(std::initializer_list<std::pair<const char*, Types>> common)
    {
        for (const auto& [name, type] : common)
            _candidates[PetRarityTitles::Common].push_back({name, 1, type, PetRarityTitles::Common});
    }

    const std::vector<Item>& For(PetRarityTitles rarity) const
    {
        const auto found = _candidates.find(rarity);
        return found != _candidates.end() ? found->second : Common();
    }

    Item Pick() const { return CommonUtil::GetRandomElementFromList(Common()); }
    Item Pick(CustomRandom& customRandom) const
    {
        return CommonUtil::GetRandomElementFromListWithCustomRandom(Common(), customRandom);
    }

private:
    const std::vector<Item>& Common() const { return _candidates.at(PetRarityTitles::Common); }

    std::map<PetRarityTitles, std::vector<Item>> _candidates;
};
