#include "backend/sync/SyncResults.h"

#include <algorithm>

#include "backend/account/UserController.h"
#include "backend/sync/ServerSyncController.h"
#include "engine/core/Format.h"
#include "foundation/log/SupportLogController.h"

namespace
{
constexpr std::string_view CrystalRequest = "OnSendCrystalTransactionServerSyncItemsRequestFinished";
constexpr std::string_view CrystalRequestAtLimit = "OnSendSyncCrystalTransactionItemListRequestFinished";
constexpr std::string_view GoldRequest = "OnSendGoldTransactionServerSyncItemsRequestFinished";
constexpr std::string_view LevelEndRequest = "OnSendLevelEndServerSyncItemsRequestFinished";
} // namespace

void SyncResults::TakeOver(const SyncCrystalTransactionItemResponseDTO& result)
{
    TakeOver(result.crystalTransactionResponse, CrystalRequest, CrystalRequestAtLimit);
}

void SyncResults::TakeOver(const SyncGoldTransactionItemResponseDTO& result)
{
    TakeOver(result.goldTransactionResponse, GoldRequest);
}

void SyncResults::TakeOver(const SyncLevelEndItemResponseDTO& result)
{
    TakeOver(result.crystalTransactionResponse, LevelEndRequest, LevelEndRequest);
    TakeOver(result.goldTransactionResponse, LevelEndRequest);
    TakeOver(result.setMinigameHighScoreResponse);
    TakeOver(result.setWeeklyMinigameLeaderboardHighScoreResponse);
    TakeOver(result.claimWeeklyMinigameLeaderboardRewardResponse);
    TakeOver(result.changePowerUpsAmountsListResponse);
}

void SyncResults::TakeOver(const SyncCrystalTransactionResponseDTO& crystals, std::string_view requestName,
                           std::string_view limitRequestName)
{
    const bool isOK = WentWell(requestName, "SyncCrystalTransactionResponse", crystals);
    if (!isOK && crystals.returnCode != ReturnCodes::CollectCrystalLimitReached)
        return;
    Log(Format("{0}! SyncCrystalTransactionResponse {1} Crystal amount -> {2}", isOK ? requestName : limitRequestName,
               isOK ? "OK" : "Limit Reached", crystals.coinAmount));
    _user.TakeOverServerAmounts({.Crystals = crystals.coinAmount,
                                 .CollectedCrystals = crystals.collectedCoinAmount,
                                 .CollectCrystalNextResetTimestamp = crystals.collectCoinNextResetTimestamp});
}

void SyncResults::TakeOver(const SyncGoldTransactionResponseDTO& gold, std::string_view requestName)
{
    if (!WentWell(requestName, "SyncGoldTransactionResponse", gold))
        return;
    Log(Format("{0}! SyncGoldTransactionResponse OK Gold amount -> {1}", requestName, gold.goldAmount));
    _user.TakeOverServerAmounts({.Gold = gold.goldAmount});
}

void SyncResults::TakeOver(const SyncSetMinigameHighScoreResponseDTO& scores)
{
    if (WentWell(LevelEndRequest, "SetMinigameHighScoreResponse", scores))
        _user.AssignMiniGamesHighScoresToLocalUserData(scores.minigameHighScores);
}

void SyncResults::TakeOver(const SyncSetWeeklyMinigameLeaderboardHighScoreResponseDTO& week)
{
    if (!WentWell(LevelEndRequest, "SetWeeklyMinigameLeaderboardHighScoreResponse", week))
        return;
    _user.TakeOverWeek(week.weeklyMinigameLeaderboardHighScores, week.weeklyMinigameLeaderboardData);
    _user.AssignWeeklyMinigameLeaderboardRewardsToLocalUserData(week.weeklyMinigameLeaderboardRewards);
}

void SyncResults::TakeOver(const SyncClaimWeeklyMinigameLeaderboardRewardResponseDTO& claims)
{
    if (!WentWell(LevelEndRequest, "ClaimWeeklyMinigameLeaderboardRewardResponse", claims))
        return;
    _user.AssignWeeklyMinigameLeaderboardRewardsToLocalUserData(claims.weeklyMinigameLeaderboardRewards);
    ForgetToldClaims();
}

void SyncResults::TakeOver(const SyncChangePowerUpsAmountsResponseDTO& powerUps)
{
    if (WentWell(LevelEndRequest, "ChangePowerUpsAmountsResponse", powerUps))
        _user.TakeOverServerAmounts({.PowerUps = powerUps.powerUps});
}

// A prize that was claimed while the request was under way has yet to be told.
void SyncResults::ForgetToldClaims()
{
    const auto claimed = _user.GetClaimWeeklyMinigameLeaderboardRewardIdList();
    _user.ResetClaimWeeklyMinigameLeaderboardRewardIdList();
    for (const auto& id : *claimed)
        if (std::ranges::find(_toldClaimIds, id) == _toldClaimIds.end())
            _user.AddClaimWeeklyMinigameLeaderboardRewardId(id);
}

bool SyncResults::WentWell(std::string_view requestName, std::string_view partName,
                           const BaseBatchResponseDTO& part) const
{
    Log(Format("{0}! {1} Code -> {2}", requestName, partName, NameOf(part.returnCode)));
    return part.returnCode == ReturnCodes::OK;
}

void SyncResults::Log(std::string_view text) const
{
    _log.Log(text, typeid(ServerSyncController), SupportLogType::INFO);
}
