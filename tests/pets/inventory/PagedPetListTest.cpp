#include "pets/inventory/PagedPetList.h"

#include <gtest/gtest.h>

namespace
{
std::vector<SharedPet> Pets(int count, int starting = -1)
{
    std::vector<SharedPet> pets;
    for (int i = 0; i < count; ++i)
    {
        pets.push_back(std::make_shared<PetDTO>());
        pets.back()->petId = std::to_string(i);
        pets.back()->star = i == starting ? 1 : 2;
    }
    return pets;
}
} // namespace

TEST(PagedPetList, CountsWhatIsShown)
{
    const struct { int owned; bool isEggClaimable; const char* text; } cases[] = {
        {0, false, "0 Pet"}, {1, false, "1 Pet"}, {2, false, "2 Pets"},
        {0, true, "0 Pet"},  {1, true, "0 Pet"},  {26, true, "25 Pets"},
    };
    for (const auto& c : cases)
    {
        PagedPetList list;
        list.SetOwned(c.owned, c.isEggClaimable);
        EXPECT_EQ(list.TotalCountText(), c.text);
    }
}

// A player who scrolls through everything, while each page comes at once.
TEST(PagedPetList, AsksForEachPageOnceInTheMiddleOfTheLast)
{
    const struct { int owned; int starting; const char* asked; int shown; } cases[] = {
        {12, -1, "", 12},
        {25, -1, "6 18 ", 25},
        {36, -1, "6 18 ", 36},
        {25, 24, "6 18 ", 24},
        // The pet that is kept back fills a place of the first page.
        {25, 3, "6 18 ", 24},
        {37, 0, "6 18 30 ", 36},
    };
    for (const auto& c : cases)
    {
        const auto pets = Pets(c.owned, c.starting);
        PagedPetList list;
        list.SetOwned(c.owned, c.starting >= 0);
        list.Fill({pets.begin(), pets.begin() + 12});
        std::string asked;
        int fetched = 12;
        for (int i = 0; i < list.Count(); ++i)
            for (int repeated = 0; repeated < 2; ++repeated)
                if (list.AsksForNextPage(i))
                {
                    EXPECT_EQ(list.LastPetId(), std::to_string(fetched - 1));
                    asked += std::to_string(i) + " ";
                    fetched = std::min(fetched + 12, c.owned);
                    list.Fill({pets.begin(), pets.begin() + fetched});
                }
        EXPECT_EQ(asked, c.asked) << c.owned;
        EXPECT_EQ(list.Count(), c.shown) << c.owned;
    }
}

TEST(PagedPetList, KeepsBackOnlyTheFirstStartingPet)
{
    PagedPetList list;
    list.SetOwned(3, true);
    auto pets = Pets(3);
    pets[1]->star = pets[2]->star = 1;
    list.Fill(pets);
    EXPECT_EQ(list.At(0), pets[0]);
    EXPECT_EQ(list.At(1), pets[2]);
    EXPECT_EQ(list.At(2), nullptr);
}
