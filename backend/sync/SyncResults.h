#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "backend/messages/SyncMessages.h"

class SupportLogController;
class UserController;

// Takes over what the back end has made of each item: balances, best scores, prizes and power-ups. Only
// the parts that went well count.
class SyncResults
{
public:
    // `toldClaimIds`: the weekly prizes that travelled with the request.
    SyncResults(UserController& user, SupportLogController& log, const std::vector<std::string>& toldClaimIds)
        : _user(user), _log(log), _toldClaimIds(toldClaimIds)
    {
    }

    void TakeOver(const SyncCrystalTransactionItemResponseDTO& result);
    void TakeOver(const SyncGoldTransactionItemResponseDTO& result);
    void TakeOver(const SyncLevelEndItemResponseDTO& result);

private:
    // `limitRequestName` stands in the log when the daily cap was reached.
    void TakeOver(const SyncCrystalTransactionResponseDTO& crystals, std::string_view requestName,
                  std::string_view limitRequestName);
    void TakeOver(const SyncGoldTransactionResponseDTO& gold, std::string_view requestName);
    void TakeOver(const SyncSetMinigameHighScoreResponseDTO& scores);
    void TakeOver(const SyncSetWeeklyMinigameLeaderboardHighScoreResponseDTO& week);
    void TakeOver(const SyncClaimWeeklyMinigameLeaderboardRewardResponseDTO& claims);
    void TakeOver(const SyncChangePowerUpsAmountsResponseDTO& powerUps);

    void ForgetToldClaims();
    bool WentWell(std::string_view requestName, std::string_view partName, const BaseBatchResponseDTO& part) const;
    void Log(std::string_view text) const;

    UserController& _user;
    SupportLogController& _log;
    const std::vector<std::string>& _toldClaimIds;
};
