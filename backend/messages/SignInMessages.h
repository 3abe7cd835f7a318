/*
 * Carries an account's data between the game and the back end. Registering sends an email, a
 * password and details of the device; signing in sends a much shorter request. Both are answered
 * with the same four optional parts: account, coins, pets and session. LoginResponseDTO gathers
 * these parts and RegisterResponseDTO inherits it whole, so code that takes a LoginResponseDTO can
 * handle either answer. Deleting the account adds no fields to the base request and the base
 * answer.
 */
#pragma once
#include <optional>
#include <vector>

#include "backend/messages/BaseMessages.h"
#include "backend/records/DailyGifts.h"
#include "backend/records/HighScores.h"
#include "backend/records/Leaderboards.h"
#include "backend/records/PetDTO.h"
#include "backend/records/PowerUps.h"
#include "foundation/types/ProductTypes.h"

// Registering, signing in and deleting the account. In the back end's words a coin is a crystal.
// In every answer an optional part that is missing leaves what the device knows; an empty one replaces it.

struct AccountDataDTO
{
    std::string thirdPartyId;
    // Declared SecretText, unlike the plain ids around it; a new credential belongs in that type
    // too.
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
    // Three games have a plain number here as well as a place in minigameHighScores, which covers
    // five. A plain 0 can't tell an absent score from a real 0, while the optional can show that
    // nothing came.
    int32_t zivivarHighScore = 0;
    int32_t zuzAriroHighScore = 0;
    int32_t rudezeZodHighScore = 0;
    // A float holds about seven decimal digits, so this suits rough comparison and not exact
    // bookkeeping.
    float totalPaymentInUsd = 0;
    bool isPayer = false;
    bool isAdsRemoved = false;
    std::optional<MinigameHighScoresDTO> minigameHighScores;
    std::optional<WeeklyMinigameLeaderboardHighScoresDTO> weeklyMinigameLeaderboardHighScores;
    std::optional<DailyGiftDataDTO> dailyGiftData;
    std::optional<PowerUpLimitDataDTO> powerUpLimitData;
    std::optional<account::WeeklyMinigameLeaderboardDataDTO> weeklyMinigameLeaderboardData;
    std::optional<std::vector<WeeklyMinigameLeaderboardRewardDTO>> weeklyMinigameLeaderboardRewards;
    std::optional<std::vector<PowerUpDataDTO>> powerUps;
    std::optional<std::vector<ProductTypes>> purchasedProductTypes;

    // A member takes part in the record through this list, so a new one has to be entered here as
    // well as declared above.
    RECORD_FIELDS(thirdPartyId, thirdPartyJwt, equippedPetId, facebookId, appleId, googleId, gameCenterId,
                  googlePlayGamesId, advertisementId, nickname, trackerType, countryCode, country, timezone,
                  sessionCount, totalPetsCount, registerTimestamp, lastLoginTimestamp, lastPurchaseTimestamp,
                  zivivarHighScore, zuzAriroHighScore, rudezeZodHighScore, totalPaymentInUsd, isPayer, isAdsRemoved,
                  minigameHighScores, weeklyMinigameLeaderboardHighScores, dailyGiftData, powerUpLimitData,
                  weeklyMinigameLeaderboardData, weeklyMinigameLeaderboardRewards, powerUps, purchasedProductTypes)
};

// The numbers are plain, so the optional coinData around them is what shows whether they came at
// all: a default CoinDataDTO reads as 0 crystals and 0 gold.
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
    // Can be absent on two levels, petData in the answer and the inventory inside it, so both need
    // a test before the list is read. The elements are shared pointers: copying the list copies no
    // pet.
    std::optional<std::vector<SharedPet>> petInventory;

    RECORD_FIELDS(petInventory)
};

struct SessionDataDTO
{
    bool isServerInMaintenance = false;
    int32_t requiredIosVersion = 0;
    int32_t requiredAndroidVersion = 0;
    // Each platform has its own pair of reconnect numbers and its own required version, so a
    // reader must pick the ones of the platform it runs on.
    int32_t lobbyReconnectCountAndroid = 0;
    int32_t lobbyReconnectFrequencyAndroid = 0;
    int32_t lobbyReconnectCountIos = 0;
    int32_t lobbyReconnectFrequencyIos = 0;

    RECORD_FIELDS(isServerInMaintenance, requiredIosVersion, requiredAndroidVersion, lobbyReconnectCountAndroid,
                  lobbyReconnectFrequencyAndroid, lobbyReconnectCountIos, lobbyReconnectFrequencyIos)
};

// Holds neither the pet nor the nickname, just the seed that made them, so the seed sent has to be
// the one the device used.
struct RegisterRequestDTO : BaseRequestDTO
{
    std::string email;
    SecretText password;
    std::string facebookId;
    std::string appleId;
    std::string googleId;
    std::string gameCenterId;
    std::string googlePlayGamesId;
    std::string advertisementId;
    std::string trackerType;
    std::string platform;
    std::string osVersion;
    std::string firstApplicationVersion;
    std::string currentApplicationVersion;
    int64_t generatePetCustomSeed = 0; // made the pet and the nickname on the device

    RECORD_FIELDS_AFTER(BaseRequestDTO, email, password, facebookId, appleId, googleId, gameCenterId, googlePlayGamesId,
                        advertisementId, trackerType, platform, osVersion, firstApplicationVersion,
                        currentApplicationVersion, generatePetCustomSeed)
};

struct LoginRequestDTO : BaseRequestDTO
{
    std::string advertisementId;
    std::string currentApplicationVersion;
    // Level-end items have a list of the same kind. A change belongs in one of the two, or it is
    // sent twice.
    std::vector<PowerUpDataDTO> changePowerUpsAmountsList;

    RECORD_FIELDS_AFTER(BaseRequestDTO, advertisementId, currentApplicationVersion, changePowerUpsAmountsList)
};

struct LoginResponseDTO : BaseResponseDTO
{
    std::optional<AccountDataDTO> accountData;
    std::optional<CoinDataDTO> coinData;
    std::optional<PetDataDTO> petData;
    std::optional<SessionDataDTO> sessionData;

    RECORD_FIELDS_AFTER(BaseResponseDTO, accountData, coinData, petData, sessionData)
};

struct RegisterResponseDTO : LoginResponseDTO
{
};

struct DeleteUserAuthRequestDTO : BaseRequestDTO
{
};
struct DeleteUserAuthResponseDTO : BaseResponseDTO
{
};
