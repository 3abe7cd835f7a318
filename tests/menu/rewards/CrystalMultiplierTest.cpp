#include "menu/rewards/CrystalMultiplier.h"

#include <gtest/gtest.h>

TEST(CrystalMultiplier, IsReadFromThePointer)
{
    const struct { float pointer; float multiplier; int crystals; int total; } cases[] = {
        {1240, 1.4f, 25, 35}, {974, 1.6f, 33, 53}, {700, 1.6f, 5, 8},   {238, 2.0f, 7, 14},
        {-243, 1.8f, 10, 18}, {-656, 1.6f, 0, 0},  {-980, 1.4f, 1, 2}, {-1240, 1.4f, 25, 35},
    };
    for (const auto& c : cases)
    {
        EXPECT_EQ(CrystalMultiplier::At(c.pointer), c.multiplier) << c.pointer;
        EXPECT_EQ(CrystalMultiplier::Total(c.crystals, c.multiplier), c.total) << c.crystals;
    }
}
