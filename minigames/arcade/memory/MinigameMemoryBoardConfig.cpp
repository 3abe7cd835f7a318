#include "minigames/arcade/memory/MinigameMemoryBoardConfig.h"

MinigameMemoryBoardConfig MinigameMemoryBoardConfig::GetBoardSettingsByLevelId(int round)
{
    const bool isOdd = round % 2 != 0;
    if (round <= 5)
        return {isOdd ? 6 : 2, isOdd ? 2 : 6, 15, 7.5f, 0.5f};
    if (round <= 10)
        return {4, 4, 20, 10, 0.75f};
    if (round <= 15)
        return {isOdd ? 6 : 4, isOdd ? 4 : 6, 30, 15, 1.25f};
    return {6, 6, 45, 22.5f, 1.75f};
}
