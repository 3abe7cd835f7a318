#include <gtest/gtest.h>

#include "pets/parts/SpriteColorList.h"

TEST(ShadeSteps, LightensAndDarkens)
{
    const PetColor color{200, 100, 50, 7};
    const struct { ShadeSteps steps; int densityVolume; PetColor shade; } cases[] = {
        {SpriteColorList::Main, 0, {200, 100, 50, 255}},
        {SpriteColorList::Main, 1, {228, 114, 57, 255}},
        {SpriteColorList::Main, -1, {180, 90, 45, 255}},
        {SpriteColorList::Main, 2, {255, 130, 65, 255}},
        {SpriteColorList::Main, -2, {163, 81, 41, 255}},
        {SpriteColorList::Other, 1, {240, 120, 60, 255}},
        {SpriteColorList::Other, -1, {160, 80, 40, 255}},
        {SpriteColorList::Other, 2, {255, 144, 72, 255}},
        {SpriteColorList::Other, -2, {128, 64, 32, 255}},
    };
    for (const auto& c : cases)
        EXPECT_EQ(c.steps.Shade(color, c.densityVolume), c.shade) << c.densityVolume << " steps of " << c.steps.Lighter;
}
