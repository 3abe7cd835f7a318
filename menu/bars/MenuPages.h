#pragma once

// The pages of the menu, from left to right.
enum class MenuPages : int
{
    StoreMenu = -2,
    InventoryMenu = -1,
    MainMenu = 0,
    GamesMenu = 1,
    LeaderboardMenu = 2
};

constexpr int MenuPageCount = 5;
constexpr int IndexOf(MenuPages page) { return static_cast<int>(page) + 2; }
