#include "menu/bars/BottomBarLayout.h"

#include <gtest/gtest.h>

TEST(BottomBarLayout, GivesTheOpenPageTwiceTheRoom)
{
    const struct
    {
        int page;
        std::array<float, 5> items;
        std::array<float, 4> separators;
    } cases[] = {
        {-2, {-360, -90, 90, 270, 450}, {-180, 0, 180, 360}},
        {0, {-450, -270, 0, 270, 450}, {-360, -180, 180, 360}},
        {2, {-450, -270, -90, 90, 360}, {-360, -180, 0, 180}},
        {7, {-450, -270, 0, 270, 450}, {-360, -180, 180, 360}}, // no page: as the main one
    };
    for (const auto& c : cases)
    {
        const BottomBarLayout layout(static_cast<MenuPages>(c.page), 1080);
        for (std::size_t i = 0; i < c.items.size(); ++i)
            EXPECT_NEAR(layout.items[i], c.items[i], 0.01f) << c.page << ", item " << i;
        for (std::size_t i = 0; i < c.separators.size(); ++i)
            EXPECT_NEAR(layout.separators[i], c.separators[i], 0.01f) << c.page << ", separator " << i;
    }
}
