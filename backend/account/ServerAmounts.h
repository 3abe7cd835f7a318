#pragma once
#include <optional>
#include <vector>

#include "backend/records/PowerUps.h"

// How much the player has, as an answer of the back end says it. What an answer lacks stays as it is.
struct ServerAmounts
{
    std::optional<int> Crystals = {};
    std::optional<int> CollectedCrystals = {}; // towards the daily cap
    std::optional<int> CollectCrystalNextResetTimestamp = {};
    std::optional<int> Gold = {};
    std::optional<std::vector<PowerUpDataDTO>> PowerUps = {};
    bool CameWithPowerUpClaims = false; // of the day, which the record holds by now

    int PaidCrystals = 0; // by the request itself, for an egg
};
