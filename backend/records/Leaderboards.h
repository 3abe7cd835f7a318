/*
 * Describes weekly and all-time boards, the player's tournament and the prizes. A board names its
 * game and holds its rows in a vector; a prize names its board and wraps the amount in a
 * RewardDTO. The weekly records have leaderboardBaseId in common, which ties a tournament, a
 * board, its rows and its prizes together.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/data/Record.h"
#include "foundation/types/MinigameTypes.h"

// Two records of the back end share a name: the tournament that the player is in, and a row of a weekly board.
namespace account
{
struct WeeklyMinigameLeaderboardDataDTO
{
    std::string leaderboardBaseId;
    int32_t endTimestamp = 0; // server UTC

    // The namesake in leaderboard has no such operator, so only tournaments can be compared
    // directly.
    bool operator==(const WeeklyMinigameLeaderboardDataDTO&) const = default;
    RECORD_FIELDS(leaderboardBaseId, endTimestamp)
};
}

namespace leaderboard
{
struct WeeklyMinigameLeaderboardDataDTO
{
    std::string userId;
    std::string leaderboardBaseId;
    std::string nickname;
    std::string countryCode;
    // The pet comes as text and not as a PetDTO, so it has to be parsed before use.
    std::string petJson;
    int32_t rank = 0;
    int32_t score = 0;

    RECORD_FIELDS(userId, leaderboardBaseId, nickname, countryCode, petJson, rank, score)
};
}

struct WeeklyMinigameLeaderboardDTO
{
    std::string leaderboardType;
    std::string leaderboardBaseId;
    int32_t endTimestamp = 0;
    MinigameTypes minigameType{};
    // The namespace has to be written out: account's struct of this name has no rank or score.
    std::vector<leaderboard::WeeklyMinigameLeaderboardDataDTO> weeklyMinigameLeaderboardDataArr;

    RECORD_FIELDS(leaderboardType, leaderboardBaseId, endTimestamp, minigameType, weeklyMinigameLeaderboardDataArr)
};

struct AllTimeMinigameLeaderboardDataDTO
{
    // Like a weekly row but without leaderboardBaseId; the all-time board has no end either.
    std::string userId;
    std::string nickname;
    std::string countryCode;
    std::string petJson;
    int32_t rank = 0;
    int32_t score = 0;

    RECORD_FIELDS(userId, nickname, countryCode, petJson, rank, score)
};

struct AllTimeMinigameLeaderboardDTO
{
    std::string leaderboardType;
    MinigameTypes minigameType{};
    std::vector<AllTimeMinigameLeaderboardDataDTO> leaderboardDataArr;

    RECORD_FIELDS(leaderboardType, minigameType, leaderboardDataArr)
};

struct RewardDTO
{
    int32_t coinAmount = 0; // crystals

    RECORD_FIELDS(coinAmount)
};

// A prize of a weekly board that is still to be claimed.
struct WeeklyMinigameLeaderboardRewardDTO
{
    // The id to put into claimWeeklyMinigameLeaderboardRewardIdList when the prize is claimed.
    std::string rewardId;
    std::string leaderboardBaseId;
    int32_t endTimestamp = 0;
    int32_t rank = 0;
    int32_t score = 0;
    MinigameTypes minigameType{};
    RewardDTO reward;

    RECORD_FIELDS(rewardId, leaderboardBaseId, endTimestamp, rank, score, minigameType, reward)
};
