#include "pets/offers/PetRarityTable.h"

#include <gtest/gtest.h>

namespace
{
template <class Types>
int CountLooks()
{
    int count = 0;
    for (const PetRarityTitles rarity : AllRarities)
        for (const Types look : PetRarityTable::LooksOf<Types>(rarity))
        {
            EXPECT_EQ(PetRarityTable::Of(look), rarity);
            ++count;
        }
    return count;
}
} // namespace

TEST(PetRarityTable, OffersOnlyLooksThatExist)
{
    EXPECT_EQ(PetRarityTable::LooksOf<PetEyeTypes>(PetRarityTitles::Common),
              (std::vector{PetEyeTypes::Eye1, PetEyeTypes::Eye6}));
    EXPECT_EQ(CountLooks<PetBodyShapes>(), 5);
    EXPECT_EQ(CountLooks<PetEarTypes>(), 10); // also without ears
    EXPECT_EQ(CountLooks<PetEyeTypes>(), 10);
    EXPECT_EQ(CountLooks<PetPatternTypes>(), 5);
}
