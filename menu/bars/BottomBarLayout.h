#pragma once
#include <array>

#include "menu/bars/MenuPages.h"

// Where things stand on the bottom bar, counted from its middle. The cell of the open page is twice as
// wide as the others.
struct BottomBarLayout
{
    std::array<float, MenuPageCount> items{};
    std::array<float, MenuPageCount - 1> separators{};

    BottomBarLayout(MenuPages openPage, float barWidth)
    {
        const int open = static_cast<unsigned>(IndexOf(openPage)) < MenuPageCount ? IndexOf(openPage)
                                                                                  : IndexOf(MenuPages::MainMenu);
        float left = -barWidth / 2;
        for (int i = 0; i < MenuPageCount; ++i)
        {
            const float width = barWidth / (i == open ? 3 : 6);
            items[i] = left + width / 2;
            left += width;
            if (i < MenuPageCount - 1)
                separators[i] = left;
        }
    }
};
