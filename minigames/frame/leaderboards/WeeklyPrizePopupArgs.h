#pragma once
#include "backend/records/Leaderboards.h"
#include "foundation/ui/screens/PopupArgs.h"

struct WeeklyMinigameTournamentRewardPopupArgs : PopupArgs
{
    WeeklyMinigameLeaderboardRewardDTO Reward;
    Callback<const WeeklyMinigameLeaderboardRewardDTO&> OnClaimReward;
};
