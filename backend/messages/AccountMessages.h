#pragma once
#include <optional>
#include <vector>

#include "backend/messages/BaseMessages.h"
#include "backend/records/DailyGifts.h"
#include "backend/records/HighScores.h"
#include "backend/records/Leaderboards.h"
#include "backend/records/PowerUps.h"

// The player's name, scores, gifts, power-ups and weekly prizes.

struct SetNicknameRequestDTO : BaseRequestDTO
{
    std::string nickname;

    RECORD_FIELDS_AFTER(BaseRequestDTO, nickname)
};

struct SetNicknameResponseDTO : BaseResponseDTO
{
    std::string nickname;

    RECORD_FIELDS_AFTER(BaseResponseDTO, nickname)
};

struct SetExtraInfoResponseDTO : BaseResponseDTO
{
};

struct SetMinigameHighScoreRequestDTO : BaseRequestDTO
{
    int32_t score = 0;
    MinigameTypes minigameType{};

    RECORD_FIELDS_AFTER(BaseRequestDTO, score, minigameType)
};

struct SetMinigameHighScoreResponseDTO : BaseResponseDTO
{
    std::optional<MinigameHighScoresDTO> minigameHighScores;

    RECORD_FIELDS_AFTER(BaseResponseDTO, minigameHighScores)
};

struct SetRudezeZodHighScoreRequestDTO : BaseRequestDTO
{
    int32_t score = 0;

    RECORD_FIELDS_AFTER(BaseRequestDTO, score)
};

struct SetRudezeZodHighScoreResponseDTO : BaseResponseDTO
{
    int32_t rudezeZodHighScore = 0;

    RECORD_FIELDS_AFTER(BaseResponseDTO, rudezeZodHighScore)
};

struct ClaimDailyGiftRequestDTO : BaseRequestDTO
{
    DailyGiftTypes dailyGiftType{};

    RECORD_FIELDS_AFTER(BaseRequestDTO, dailyGiftType)
};

struct ClaimDailyGiftResponseDTO : BaseResponseDTO
{
    DailyGiftTypes dailyGiftType{};
    std::optional<int32_t> coinAmount;
    std::optional<int32_t> collectedCoinAmount;
    std::optional<int32_t> collectCoinNextResetTimestamp;
    std::optional<DailyGiftDataDTO> dailyGiftData;

    RECORD_FIELDS_AFTER(BaseResponseDTO, dailyGiftType, coinAmount, collectedCoinAmount, collectCoinNextResetTimestamp,
                        dailyGiftData)
};

struct ClaimPowerUpWithRewardedVideoRequestDTO : BaseRequestDTO
{
    PowerUpTypes powerUpType{};
    std::vector<PowerUpDataDTO> changePowerUpsAmountsList;

    RECORD_FIELDS_AFTER(BaseRequestDTO, powerUpType, changePowerUpsAmountsList)
};

struct ClaimPowerUpWithRewardedVideoResponseDTO : BaseResponseDTO
{
    PowerUpTypes powerUpType{};
    std::optional<PowerUpLimitDataDTO> powerUpLimitData;
    std::optional<std::vector<PowerUpDataDTO>> powerUps;

    RECORD_FIELDS_AFTER(BaseResponseDTO, powerUpType, powerUpLimitData, powerUps)
};

struct GetWeeklyMinigameLeaderboardInfoRequestDTO : BaseRequestDTO
{
};

struct GetWeeklyMinigameLeaderboardInfoResponseDTO : BaseResponseDTO
{
    std::optional<int32_t> coinAmount;
    std::optional<int32_t> collectedCoinAmount;
    std::optional<int32_t> collectCoinNextResetTimestamp;
    std::optional<WeeklyMinigameLeaderboardHighScoresDTO> weeklyMinigameLeaderboardHighScores;
    std::optional<account::WeeklyMinigameLeaderboardDataDTO> weeklyMinigameLeaderboardData;
    std::optional<std::vector<WeeklyMinigameLeaderboardRewardDTO>> weeklyMinigameLeaderboardRewards;

    RECORD_FIELDS_AFTER(BaseResponseDTO, coinAmount, collectedCoinAmount, collectCoinNextResetTimestamp,
                        weeklyMinigameLeaderboardHighScores, weeklyMinigameLeaderboardData,
                        weeklyMinigameLeaderboardRewards)
};

struct ClaimWeeklyMinigameLeaderboardRewardRequestDTO : BaseRequestDTO
{
    std::vector<std::string> claimWeeklyMinigameLeaderboardRewardIdList;

    RECORD_FIELDS_AFTER(BaseRequestDTO, claimWeeklyMinigameLeaderboardRewardIdList)
};

struct ClaimWeeklyMinigameLeaderboardRewardResponseDTO : BaseResponseDTO
{
    std::optional<std::vector<WeeklyMinigameLeaderboardRewardDTO>> weeklyMinigameLeaderboardRewards;

    RECORD_FIELDS_AFTER(BaseResponseDTO, weeklyMinigameLeaderboardRewards)
};
