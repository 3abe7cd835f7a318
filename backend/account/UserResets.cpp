#include "backend/account/UserController.h"

#include "foundation/time/TimeController.h"

// The day of gifts and claims ends at the player's midnight; the week of the leaderboards ends for
// everybody at the same moment.

void UserController::ResetWeeklyMinigameLeaderboardHighScoresIfNecessary()
{
    const auto& week = GetWeeklyMinigameLeaderboardData();
    if (week && PassReset(week->endTimestamp, _timeController->GetServerUTCTimestampInSeconds(),
                          _localUserData.LastWeeklyMinigameLeaderboardHighScoresResetTimestamp,
                          "-- Resetting weekly scores on local!"))
        ResetWeeklyMinigameLeaderboardHighScores();
}

void UserController::ResetDailyGiftDataIfNecessary()
{
    const auto& gifts = GetDailyGiftData();
    if (gifts && PassReset(gifts->claimDailyGiftNextResetTimestamp, _timeController->GetServerLocalTimestampInSeconds(),
                           _localUserData.LastDailyGiftDataResetTimestamp, "-- Resetting daily gift on local!"))
        ResetDailyGiftData();
}

void UserController::ResetPowerUpLimitDataIfNecessary()
{
    const auto& claims = GetPowerUpLimitData();
    if (claims && PassReset(claims->claimPowerUpNextResetTimestamp, _timeController->GetServerLocalTimestampInSeconds(),
                            _localUserData.LastPowerUpLimitDataResetTimestamp, "-- Resetting power up limit on local!"))
        ResetPowerUpLimitData();
}

void UserController::ResetWeeklyMinigameLeaderboardDataIfNecessary()
{
    const auto& week = GetWeeklyMinigameLeaderboardData();
    if (week && PassReset(week->endTimestamp, _timeController->GetServerUTCTimestampInSeconds(),
                          _localUserData.LastWeeklyMinigameLeaderboardDataResetTimestamp,
                          "-- Resetting weekly minigame leaderboard data on local!"))
        ResetWeeklyMinigameLeaderboardData();
}

bool UserController::PassReset(int resetTimestamp, int now, int32_t& lastResetTimestamp, std::string_view logText)
{
    if (now < resetTimestamp || lastResetTimestamp >= resetTimestamp)
        return false;
    _logController.Log(KivoLogLevels::Warning, logText);
    Store(lastResetTimestamp, resetTimestamp);
    return true;
}

void UserController::ResetWeeklyMinigameLeaderboardHighScores()
{
    SetWeeklyMinigameLeaderboardHighScores({});
}

void UserController::ResetDailyGiftData()
{
    SetDailyGiftData(DailyGiftDataDTO());
    SetDailyGiftStoreExclamationMarkStatus(true);
}

void UserController::ResetPowerUpLimitData()
{
    SetPowerUpLimitData(PowerUpLimitDataDTO());
}

void UserController::ResetWeeklyMinigameLeaderboardData()
{
    SetWeeklyMinigameLeaderboardData(account::WeeklyMinigameLeaderboardDataDTO());
}

int UserController::GetOneTimeFreeDailyGiftUsageCount() const
{
    return GetDailyGiftData() ? GetDailyGiftData()->oneTimeFreeUsageCount : -1;
}

int UserController::GetOneTimeWithAdDailyGiftUsageCount() const
{
    return GetDailyGiftData() ? GetDailyGiftData()->oneTimeWithAdUsageCount : -1;
}

int UserController::GetThreeTimeWithAdDailyGiftUsageCount() const
{
    return GetDailyGiftData() ? GetDailyGiftData()->threeTimeWithAdUsageCount : -1;
}

int UserController::GetClaimDailyGiftNextResetTimestamp() const
{
    return GetDailyGiftData() ? GetDailyGiftData()->claimDailyGiftNextResetTimestamp : -1;
}

int UserController::GetPowerUpClaimCount(PowerUpTypes powerUpType) const
{
    const auto& claims = GetPowerUpLimitData();
    if (claims && powerUpType == PowerUpTypes::Type1)
        return claims->type1ClaimCount;
    if (claims && powerUpType == PowerUpTypes::Type2)
        return claims->type2ClaimCount;
    return 0;
}

int UserController::GetClaimPowerUpNextResetTimestamp() const
{
    return GetPowerUpLimitData() ? GetPowerUpLimitData()->claimPowerUpNextResetTimestamp : 0;
}

void UserController::SetClaimDailyGiftNextResetTimestamp(int timestamp)
{
    if (_localUserData.DailyGiftData)
        _localUserData.DailyGiftData->claimDailyGiftNextResetTimestamp = timestamp;
}

void UserController::SetClaimPowerUpNextResetTimestamp(int timestamp)
{
    if (_localUserData.PowerUpLimitData)
        _localUserData.PowerUpLimitData->claimPowerUpNextResetTimestamp = timestamp;
}
