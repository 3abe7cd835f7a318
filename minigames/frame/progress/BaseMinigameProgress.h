#pragma once
#include "engine/data/Record.h"
#include "foundation/types/MinigameTypes.h"

// What every game keeps of a game that was interrupted. Each game adds its own fields.
struct BaseMinigameProgress
{
    MinigameTypes MinigameType{};
    int32_t ProgressSaveTimestamp = 0; // seconds of the device's wall clock
    int32_t AllTimeScore = 0;
    int32_t WeeklyScore = 0;
    int32_t EarnedCrystalAmount = 0;
    int32_t ReviveTier = 0;
    float PlayTimeInSeconds = 0;
    float CrystalProgressClaimRewardInSeconds = 0;
    bool IsReviveUsed = false;

    RECORD_FIELDS(MinigameType, ProgressSaveTimestamp, AllTimeScore, WeeklyScore, EarnedCrystalAmount, ReviveTier,
                  PlayTimeInSeconds, CrystalProgressClaimRewardInSeconds, IsReviveUsed)
};
