#pragma once
#include "engine/core/Callback.h"
#include "engine/scene/Component.h"
#include "foundation/types/MinigameTypes.h"

// Keeps the leaderboards of the mini-games. Nothing fetches them yet, so there are none.
class LeaderboardController : public Component
{
public:
    virtual void GetMinigameLeaderboards(MinigameTypes, Callback<>) {}
    virtual void DeleteAllTimeMinigameLeaderboardIfExist(MinigameTypes) {}
    virtual void DeleteWeeklyMinigameLeaderboardIfExist(MinigameTypes) {}
};
