/*
 * Holds the answers to claiming a daily gift or a power-up, and the parts that describe an account
 * after a sign-in. BaseResponseDTO carries the result and the claim answers add the new state to
 * it, so a caller looks at the result first. The sign-in parts aren't derived from it and have no
 * result of their own. Optional records let a claim refresh one piece of the account, such as
 * dailyGiftData, without sending the rest.
 */
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "backend/records/DailyGifts.h"
#include "backend/records/HighScores.h"
#include "backend/records/Leaderboards.h"
#include "backend/records/PowerUps.h"
#include "backend/records/ReturnCodes.h"
#include "engine/data/Record.h"
#include "pets/record/PetDTO.h"
#include "services/types/ProductTypes.h"

// What the back end answers. In its words a coin is a crystal. An optional part that an answer lacks
// leaves what the device knows; an empty one replaces it.

struct BaseResponseDTO
{
    std::string salt;
    int32_t serverTimestamp = 0;
    // An answer that was never filled in must not look like a success, hence false and NotSent as
    // the defaults.
    bool isSuccess = false;
    ReturnCodes returnCode = ReturnCodes::NotSent;

    RECORD_FIELDS(salt, serverTimestamp, isSuccess, returnCode)
};

struct ClaimDailyGiftResponseDTO : BaseResponseDTO
{
    // Starts as 0, which is none of the gifts (10, 20 and 30); LowerCaseName gives an empty name
    // for it.
    DailyGiftTypes dailyGiftType{};
    // The same three numbers as in CoinDataDTO but without goldAmount, so this answer says nothing
    // about gold.
    int32_t coinAmount = 0;
    int32_t collectedCoinAmount = 0;
    int32_t collectCoinNextResetTimestamp = 0;
    // The counters of all three gifts travel together, so taking over this record also sets those
    // of the two gifts that weren't claimed.
    std::optional<DailyGiftDataDTO> dailyGiftData;

    RECORD_FIELDS_AFTER(BaseResponseDTO, dailyGiftType, coinAmount, collectedCoinAmount, collectCoinNextResetTimestamp,
                        dailyGiftData)
};

struct ClaimPowerUpWithRewardedVideoResponseDTO : BaseResponseDTO
{
    PowerUpTypes powerUpType{};
    // Limits and amounts are separate optionals: one can come without the other, so each needs its
    // own test.
    std::optional<PowerUpLimitDataDTO> powerUpLimitData;
    std::optional<std::vector<PowerUpDataDTO>> powerUps;

    RECORD_FIELDS_AFTER(BaseResponseDTO, powerUpType, powerUpLimitData, powerUps)
};

// The four parts of an answer to a sign-in.

struct AccountDataDTO
{
    std::string thirdPartyId;
    SecretText thirdPartyJwt;
    std::string equippedPetId;
    std::string facebookId;
    std::string appleId;
    std::string googleId;
    std::string gameCenterId;
    std::string googlePlayGamesId;
    std::string advertisementId;
    std::string nickname;
    std::string trackerType;
    std::string countryCode;
    std::string country;
    std::string timezone;
    int32_t sessionCount = 0;
    int32_t totalPetsCount = 0;
    int32_t registerTimestamp = 0;
    int32_t lastLoginTimestamp = 0;
    int32_t lastPurchaseTimestamp = 0;
    // These three don't pass through MinigameHighScoresDTO::CopyTo, which takes its scores from
    // the record in minigameHighScores.
    int32_t zivivarHighScore = 0;
    int32_t zuzAriroHighScore = 0;
    int32_t rudezeZodHighScore = 0;
    float totalPaymentInUsd = 0;
    bool isPayer = false;
    bool isAdsRemoved = false;
    // The all-time and the weekly record are one type under two names, so the compiler won't
    // notice if they are swapped.
    std::optional<MinigameHighScoresDTO> minigameHighScores;
    std::optional<WeeklyMinigameLeaderboardHighScoresDTO> weeklyMinigameLeaderboardHighScores;
    std::optional<DailyGiftDataDTO> dailyGiftData;
    std::optional<PowerUpLimitDataDTO> powerUpLimitData;
    // The namespace is needed: leaderboard has a struct of the same name, which is a row of a
    // board.
    std::optional<account::WeeklyMinigameLeaderboardDataDTO> weeklyMinigameLeaderboardData;
    std::optional<std::vector<WeeklyMinigameLeaderboardRewardDTO>> weeklyMinigameLeaderboardRewards;
    std::optional<std::vector<PowerUpDataDTO>> powerUps;
    std::optional<std::vector<ProductTypes>> purchasedProductTypes;

    // A name forgotten here still compiles, and the member then just keeps its default.
    RECORD_FIELDS(thirdPartyId, thirdPartyJwt, equippedPetId, facebookId, appleId, googleId, gameCenterId,
                  googlePlayGamesId, advertisementId, nickname, trackerType, countryCode, country, timezone,
                  sessionCount, totalPetsCount, registerTimestamp, lastLoginTimestamp, lastPurchaseTimestamp,
                  zivivarHighScore, zuzAriroHighScore, rudezeZodHighScore, totalPaymentInUsd, isPayer, isAdsRemoved,
                  minigameHighScores, weeklyMinigameLeaderboardHighScores, dailyGiftData, powerUpLimitData,
                  weeklyMinigameLeaderboardData, weeklyMinigameLeaderboardRewards, powerUps, purchasedProductTypes)
};

struct CoinDataDTO
{
    int32_t coinAmount = 0;
    int32_t collectedCoinAmount = 0;
    int32_t collectCoinNextResetTimestamp = 0;
    int32_t goldAmount = 0;

    RECORD_FIELDS(coinAmount, collectedCoinAmount, collectCoinNextResetTimestamp, goldAmount)
};

struct PetDataDTO
{
    std::optional<std::vector<SharedPet>> petInventory;

    RECORD_FIELDS(petInventory)
};

struct SessionDataDTO
{
    // A default session reads as a running server, so maintenance has to be stated by the answer.
    bool isServerInMaintenance = false;
    int32_t requiredIosVersion = 0;
    int32_t requiredAndroidVersion = 0;
    int32_t lobbyReconnectCountAndroid = 0;
    int32_t lobbyReconnectFrequencyAndroid = 0;
    int32_t lobbyReconnectCountIos = 0;
    int32_t lobbyReconnectFrequencyIos = 0;

    RECORD_FIELDS(isServerInMaintenance, requiredIosVersion, requiredAndroidVersion, lobbyReconnectCountAndroid,
                  lobbyReconnectFrequencyAndroid, lobbyReconnectCountIos, lobbyReconnectFrequencyIos)
};
