#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "backend/records/PowerUps.h"
#include "engine/data/Record.h"
#include "foundation/types/MinigameTypes.h"

// What happened on the device and waits to be told to the back end.

enum class ServerSyncTypes : int
{
    CrystalTransaction = 10,
    GoldTransaction = 12,
    LevelEnd = 20
};

enum class CoinTransactionTypes : int
{
    Earn = 10,
    Consume = 20
};

// Never null. Shared by the player record and the level ends that wait: an id that joins the list
// travels with all of them.
using SharedIdList = std::shared_ptr<std::vector<std::string>>;

struct BaseServerSyncItem
{
    ServerSyncTypes ServerSyncType{};
    std::string Id;
    int32_t Timestamp = 0; // client UTC

    bool operator==(const BaseServerSyncItem&) const = default;
    RECORD_FIELDS(ServerSyncType, Id, Timestamp)
};

struct CrystalTransactionServerSyncItem : BaseServerSyncItem
{
    CoinTransactionTypes CrystalTransactionType{};
    int32_t CrystalAmount = 0;

    bool operator==(const CrystalTransactionServerSyncItem&) const = default;
    RECORD_FIELDS_AFTER(BaseServerSyncItem, CrystalTransactionType, CrystalAmount)
};

struct GoldTransactionServerSyncItem : BaseServerSyncItem
{
    CoinTransactionTypes GoldTransactionType{};
    int32_t GoldAmount = 0;

    bool operator==(const GoldTransactionServerSyncItem&) const = default;
    RECORD_FIELDS_AFTER(BaseServerSyncItem, GoldTransactionType, GoldAmount)
};

struct LevelEndServerSyncItem : BaseServerSyncItem
{
    MinigameTypes MinigameType{};
    int32_t CrystalAmount = 0;
    int32_t Score = 0;
    int32_t WeeklyScore = 0;
    SharedIdList ClaimWeeklyMinigameLeaderboardRewardIdList = std::make_shared<std::vector<std::string>>();
    std::vector<PowerUpData> ChangePowerUpsAmountsList;

    RECORD_FIELDS_AFTER(BaseServerSyncItem, MinigameType, CrystalAmount, Score, WeeklyScore,
                        ClaimWeeklyMinigameLeaderboardRewardIdList, ChangePowerUpsAmountsList)
};
