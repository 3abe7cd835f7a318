#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/data/Record.h"

// Every game has two power-ups; what they do there is the game's affair.
enum class PowerUpTypes : int
{
    Type1 = 1,
    Type2 = 2
};

constexpr int GivenPowerUps = 3; // of each type, to a new player

constexpr std::string_view NameOf(PowerUpTypes powerUpType)
{
    switch (powerUpType)
    {
    case PowerUpTypes::Type1: return "Type1";
    case PowerUpTypes::Type2: return "Type2";
    }
    return "";
}

// As it stands in analytics events; "" for any other number.
constexpr std::string_view LowerCaseName(PowerUpTypes powerUpType)
{
    switch (powerUpType)
    {
    case PowerUpTypes::Type1: return "type1";
    case PowerUpTypes::Type2: return "type2";
    }
    return "";
}

// An amount of one type: what the player has, or by how much that has changed since the back end was told.
struct PowerUpData
{
    PowerUpTypes PowerUpType{};
    int32_t PowerUpAmount = 0;

    bool operator==(const PowerUpData&) const = default;
    RECORD_FIELDS(PowerUpType, PowerUpAmount)
};

// A gift that the back end was asked for. It gives each type once a day.
struct AskedPowerUpData
{
    PowerUpTypes PowerUpType{};
    int32_t PowerUpAmount = 0;
    int32_t DayEnd = 0;
    int32_t Tries = 0; // that it hasn't refused

    bool operator==(const AskedPowerUpData&) const = default;
    RECORD_FIELDS(PowerUpType, PowerUpAmount, DayEnd, Tries)
};

// What requests without an answer have told the back end, and asked it for.
struct ToldPowerUpData
{
    std::vector<PowerUpData> Changes;
    std::vector<AskedPowerUpData> Gift; // the newest first

    bool operator==(const ToldPowerUpData&) const = default;
    RECORD_FIELDS(Changes, Gift)
};

struct PowerUpUsageData
{
    PowerUpTypes PowerUpType{};
    int32_t PowerUpUsageAmount = 0;

    bool operator==(const PowerUpUsageData&) const = default;
    RECORD_FIELDS(PowerUpType, PowerUpUsageAmount)
};

// The same as PowerUpData, as it travels.
struct PowerUpDataDTO
{
    PowerUpTypes powerUpType{};
    int32_t powerUpAmount = 0;

    RECORD_FIELDS(powerUpType, powerUpAmount)
};

// How many power-ups were claimed for a rewarded video this day, and when the day ends (server-local time).
struct PowerUpLimitDataDTO
{
    int32_t type1ClaimCount = 0;
    int32_t type2ClaimCount = 0;
    int32_t claimPowerUpNextResetTimestamp = 0;

    bool operator==(const PowerUpLimitDataDTO&) const = default;
    RECORD_FIELDS(type1ClaimCount, type2ClaimCount, claimPowerUpNextResetTimestamp)
};
