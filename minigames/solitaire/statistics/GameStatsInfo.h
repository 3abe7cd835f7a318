#pragma once
#include "engine/data/Record.h"

enum class GameStatsInfoTypes : int
{
    Daily = 10,
    Weekly = 20,
    Monthly = 30,
    Yearly = 40,
    AllTime = 100
};

// The best of the games won in one period; 0 where there is none yet.
struct GameStatInfo
{
    GameStatsInfoTypes GameStatsInfoType{};
    int32_t BestScore = 0;
    int32_t BestMoves = 0;
    int32_t BestTime = 0;    // seconds
    int32_t CurrentTick = 0; // the period's number

    RECORD_FIELDS(GameStatsInfoType, BestScore, BestMoves, BestTime, CurrentTick)
};

struct GameStatsInfo
{
    GameStatInfo DailyGameStatInfo{GameStatsInfoTypes::Daily};
    GameStatInfo WeeklyGameStatInfo{GameStatsInfoTypes::Weekly};
    GameStatInfo MonthlyGameStatInfo{GameStatsInfoTypes::Monthly};
    GameStatInfo YearlyGameStatInfo{GameStatsInfoTypes::Yearly};
    GameStatInfo AllTimeGameStatInfo{GameStatsInfoTypes::AllTime};

    RECORD_FIELDS(DailyGameStatInfo, WeeklyGameStatInfo, MonthlyGameStatInfo, YearlyGameStatInfo, AllTimeGameStatInfo)
};
