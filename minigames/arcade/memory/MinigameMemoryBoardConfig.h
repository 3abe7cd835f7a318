#pragma once

// The board of a round, and its clock.
struct MinigameMemoryBoardConfig
{
    int Column = 0;
    int Row = 0;
    float TimerTime = 0;          // seconds on the clock
    float TimerSpeed = 1;         // of the clock, once every pair is found
    float TimeIncreaseAmount = 0; // seconds more for each pair

    static MinigameMemoryBoardConfig GetBoardSettingsByLevelId(int round); // from 1
};
