/*
 * Reports crystal transactions, gold transactions and ended games to the back end in batches. Each
 * kind has the same chain of types: an item built on SyncItemRequestDTO, a request with a list of
 * items, an answer item with one or more result parts, and an answer with a list of those. An
 * answer item carries the fields of the request item, so the two can be matched. Success is told
 * on two levels, for the whole message and for each part of an item.
 */
#pragma once
#include <optional>
#include <vector>

#include "backend/messages/BaseMessages.h"
#include "backend/records/HighScores.h"
#include "backend/records/Leaderboards.h"
#include "backend/records/SyncItems.h"

// What the player has earned, paid and achieved, and what the back end makes of each item.

struct SyncItemRequestDTO
{
    // Starts as the number 0 whether or not that names a kind, so the sender has to set it.
    ServerSyncTypes serverSyncType{};
    // A repeat after a lost answer has to carry the same id; with a fresh one the same earnings
    // would count again.
    std::string requestId; // an item that comes twice counts once
    int32_t requestTimestamp = 0;

    RECORD_FIELDS(serverSyncType, requestId, requestTimestamp)
};

// Inherits the request's fields so that an answer names its item. Match by requestId, because
// nothing in these types promises that answers keep the order of the items.
struct SyncItemResponseDTO : SyncItemRequestDTO
{
};

// How one part of an item went.
struct BaseBatchResponseDTO
{
    // Both defaults matter: a part that never arrived reads as false with NotSent, and the return
    // code tells it from a part that was refused.
    bool isSuccess = false;
    ReturnCodes returnCode = ReturnCodes::NotSent;

    RECORD_FIELDS(isSuccess, returnCode)
};
using BaseSyncResponseDTO = BaseBatchResponseDTO;

// Crystals.

struct SyncCrystalTransactionItemRequestDTO : SyncItemRequestDTO
{
    CoinTransactionTypes crystalTransactionType{};
    int32_t crystalAmount = 0;

    RECORD_FIELDS_AFTER(SyncItemRequestDTO, crystalTransactionType, crystalAmount)
};

struct SyncCrystalTransactionItemListRequestDTO : BaseRequestDTO
{
    std::vector<SyncCrystalTransactionItemRequestDTO> syncCrystalTransactionItemList;

    RECORD_FIELDS_AFTER(BaseRequestDTO, syncCrystalTransactionItemList)
};

struct SyncCrystalTransactionResponseDTO : BaseBatchResponseDTO
{
    // An amount of crystals, whatever the name. The three numbers are those of CoinDataDTO without
    // goldAmount, which the gold answer brings.
    int32_t coinAmount = 0;
    int32_t collectedCoinAmount = 0;
    int32_t collectCoinNextResetTimestamp = 0;

    RECORD_FIELDS_AFTER(BaseBatchResponseDTO, coinAmount, collectedCoinAmount, collectCoinNextResetTimestamp)
};

struct SyncCrystalTransactionItemResponseDTO : SyncItemResponseDTO
{
    // Check the isSuccess of this part and not just the one of the list's answer: the outer flag
    // belongs to the message as a whole.
    SyncCrystalTransactionResponseDTO crystalTransactionResponse;

    RECORD_FIELDS_AFTER(SyncItemResponseDTO, crystalTransactionResponse)
};

struct SyncCrystalTransactionItemListResponseDTO : BaseResponseDTO
{
    std::vector<SyncCrystalTransactionItemResponseDTO> crystalTransactionItemResponseList;

    RECORD_FIELDS_AFTER(BaseResponseDTO, crystalTransactionItemResponseList)
};

// Gold.

struct SyncGoldTransactionItemRequestDTO : SyncItemRequestDTO
{
    // Gold uses the same CoinTransactionTypes as crystals, so the type alone doesn't tell the
    // currency; the list that holds the item does.
    CoinTransactionTypes goldTransactionType{};
    int32_t goldAmount = 0;

    RECORD_FIELDS_AFTER(SyncItemRequestDTO, goldTransactionType, goldAmount)
};

struct SyncGoldTransactionItemListRequestDTO : BaseRequestDTO
{
    std::vector<SyncGoldTransactionItemRequestDTO> syncGoldTransactionItemList;

    RECORD_FIELDS_AFTER(BaseRequestDTO, syncGoldTransactionItemList)
};

struct SyncGoldTransactionResponseDTO : BaseBatchResponseDTO
{
    int32_t goldAmount = 0;

    RECORD_FIELDS_AFTER(BaseBatchResponseDTO, goldAmount)
};

struct SyncGoldTransactionItemResponseDTO : SyncItemResponseDTO
{
    SyncGoldTransactionResponseDTO goldTransactionResponse;

    RECORD_FIELDS_AFTER(SyncItemResponseDTO, goldTransactionResponse)
};

struct SyncGoldTransactionItemListResponseDTO : BaseResponseDTO
{
    std::vector<SyncGoldTransactionItemResponseDTO> goldTransactionItemResponseList;

    RECORD_FIELDS_AFTER(BaseResponseDTO, goldTransactionItemResponseList)
};

// Ends of games: a part of the answer that is missing counts as not sent.

struct SyncLevelEndItemRequestDTO : SyncItemRequestDTO
{
    MinigameTypes minigameType{};
    // An item names an amount of crystals but none of gold, although its answer has a part for
    // gold too.
    int32_t crystalAmount = 0;
    int32_t score = 0;
    // Sent apart from score, as the all-time and the weekly best come back in separate parts, each
    // with its own result.
    int32_t weeklyScore = 0;
    // Takes the rewardId of each WeeklyMinigameLeaderboardRewardDTO to be claimed, so prizes can
    // travel with the end of a game.
    std::vector<std::string> claimWeeklyMinigameLeaderboardRewardIdList;
    std::vector<PowerUpDataDTO> changePowerUpsAmountsList;

    RECORD_FIELDS_AFTER(SyncItemRequestDTO, minigameType, crystalAmount, score, weeklyScore,
                        claimWeeklyMinigameLeaderboardRewardIdList, changePowerUpsAmountsList)
};

struct SyncLevelEndItemListRequestDTO : BaseRequestDTO
{
    std::vector<SyncLevelEndItemRequestDTO> syncLevelEndItemList;

    RECORD_FIELDS_AFTER(BaseRequestDTO, syncLevelEndItemList)
};

struct SyncSetMinigameHighScoreResponseDTO : BaseBatchResponseDTO
{
    std::optional<MinigameHighScoresDTO> minigameHighScores;

    RECORD_FIELDS_AFTER(BaseBatchResponseDTO, minigameHighScores)
};

struct SyncSetWeeklyMinigameLeaderboardHighScoreResponseDTO : BaseBatchResponseDTO
{
    std::optional<WeeklyMinigameLeaderboardHighScoresDTO> weeklyMinigameLeaderboardHighScores;
    std::optional<account::WeeklyMinigameLeaderboardDataDTO> weeklyMinigameLeaderboardData;
    std::optional<std::vector<WeeklyMinigameLeaderboardRewardDTO>> weeklyMinigameLeaderboardRewards;

    RECORD_FIELDS_AFTER(BaseBatchResponseDTO, weeklyMinigameLeaderboardHighScores, weeklyMinigameLeaderboardData,
                        weeklyMinigameLeaderboardRewards)
};

// BaseSyncResponseDTO is another name for BaseBatchResponseDTO, so one check of isSuccess and
// returnCode serves these parts and the others.
struct SyncClaimWeeklyMinigameLeaderboardRewardResponseDTO : BaseSyncResponseDTO
{
    // With two prizes known on the device, an empty list leaves none, while a missing list leaves
    // both.
    std::optional<std::vector<WeeklyMinigameLeaderboardRewardDTO>> weeklyMinigameLeaderboardRewards;

    RECORD_FIELDS_AFTER(BaseSyncResponseDTO, weeklyMinigameLeaderboardRewards)
};

struct SyncChangePowerUpsAmountsResponseDTO : BaseSyncResponseDTO
{
    std::optional<std::vector<PowerUpDataDTO>> powerUps;

    RECORD_FIELDS_AFTER(BaseSyncResponseDTO, powerUps)
};

// One item has six results, to be handled one by one because some can succeed while others fail.
// If the crystal part arrives with success and the gold part is missing, the first reads true and
// the second stays false with NotSent.
struct SyncLevelEndItemResponseDTO : SyncItemResponseDTO
{
    SyncCrystalTransactionResponseDTO crystalTransactionResponse;
    SyncGoldTransactionResponseDTO goldTransactionResponse;
    SyncSetMinigameHighScoreResponseDTO setMinigameHighScoreResponse;
    SyncSetWeeklyMinigameLeaderboardHighScoreResponseDTO setWeeklyMinigameLeaderboardHighScoreResponse;
    SyncClaimWeeklyMinigameLeaderboardRewardResponseDTO claimWeeklyMinigameLeaderboardRewardResponse;
    SyncChangePowerUpsAmountsResponseDTO changePowerUpsAmountsListResponse;

    RECORD_FIELDS_AFTER(SyncItemResponseDTO, crystalTransactionResponse, goldTransactionResponse,
                        setMinigameHighScoreResponse, setWeeklyMinigameLeaderboardHighScoreResponse,
                        claimWeeklyMinigameLeaderboardRewardResponse, changePowerUpsAmountsListResponse)
};

struct SyncLevelEndItemListResponseDTO : BaseResponseDTO
{
    std::vector<SyncLevelEndItemResponseDTO> levelEndItemResponseList;

    RECORD_FIELDS_AFTER(BaseResponseDTO, levelEndItemResponseList)
};
