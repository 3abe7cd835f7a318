#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "backend/records/PetDTO.h"
#include "engine/data/Record.h"

// Never below 0, and never past what fits.
int32_t Sum(int32_t balance, int32_t change);

// Parts of a player that also travel as they are.

struct DailyGiftUse
{
    int32_t oneTimeFreeUsageCount = 0;
    int32_t threeTimeWithAdUsageCount = 0;
    int32_t oneTimeWithAdUsageCount = 0;
    int32_t claimDailyGiftNextResetTimestamp = 0;

    RECORD_FIELDS(oneTimeFreeUsageCount, threeTimeWithAdUsageCount, oneTimeWithAdUsageCount,
                  claimDailyGiftNextResetTimestamp)
};

struct PowerUpClaims
{
    int32_t type1ClaimCount = 0;
    int32_t type2ClaimCount = 0;
    int32_t claimPowerUpNextResetTimestamp = 0;

    RECORD_FIELDS(type1ClaimCount, type2ClaimCount, claimPowerUpNextResetTimestamp)
};

struct PowerUpAmount
{
    int32_t powerUpType = 0;
    int32_t powerUpAmount = 0;

    RECORD_FIELDS(powerUpType, powerUpAmount)
};

// How a request that may come again was answered.
struct GivenAnswer
{
    std::string requestId;
    int32_t returnCode = 0;

    RECORD_FIELDS(requestId, returnCode)
};

// By the number of the game.
using ScoresByGame = std::map<std::string, int32_t>;

// All that the back end knows of one player. `isRegistered` is false before the registration and again
// after the account was deleted: then there is just somebody who can sign in.
struct Player
{
    std::string userId;
    std::string email;
    std::vector<std::string> passwordHashes; // a second device gets a password of its own
    std::vector<std::string> tokenHashes;
    std::string lobbyTokenHash; // lets the player into the lobby and its chat
    bool isRegistered = false;

    std::string nickname;
    std::string facebookId;
    std::string appleId;
    std::string googleId;
    std::string gameCenterId;
    std::string googlePlayGamesId;
    std::string advertisementId;
    std::string trackerType;
    int32_t sessionCount = 0;
    int32_t registerTimestamp = 0;
    int32_t lastLoginTimestamp = 0;

    int32_t crystals = 0;
    int32_t gold = 0;
    std::map<std::string, int32_t> collectedInHalfDay; // towards the cap, by the half day's number
    std::vector<GivenAnswer> givenAnswers;

    DailyGiftUse dailyGifts;
    PowerUpClaims powerUpClaims;
    std::vector<PowerUpAmount> powerUps;

    std::vector<std::string> transactionIds;
    std::vector<int32_t> purchasedProductTypes;
    int32_t lastPurchaseTimestamp = 0;
    float totalPaymentInUsd = 0;
    bool isAdsRemoved = false;

    std::vector<PetDTO> pets; // the oldest first
    std::string equippedPetId;

    ScoresByGame highScores;
    std::map<std::string, ScoresByGame> weeklyScores; // by the week's number
    std::map<std::string, int32_t> paidPrizes; // still to be claimed, by their ids
    std::vector<std::string> claimedPrizeIds;

    bool KnowsPassword(const std::string& password) const;
    PetDTO* FindPet(const std::string& petId);
    const PetDTO* EquippedPet() const;
    void Own(PetDTO pet);
    // By how much each type has changed on the device. Within a batch an amount may go below 0.
    void ChangePowerUps(const std::vector<PowerUpAmount>& changes);
    void ForgetAllButIdentity();

    RECORD_FIELDS(userId, email, passwordHashes, tokenHashes, lobbyTokenHash, isRegistered, nickname, facebookId, appleId, googleId,
                  gameCenterId, googlePlayGamesId, advertisementId, trackerType, sessionCount, registerTimestamp,
                  lastLoginTimestamp, crystals, gold, collectedInHalfDay, givenAnswers, dailyGifts, powerUpClaims,
                  powerUps, transactionIds, purchasedProductTypes, lastPurchaseTimestamp, totalPaymentInUsd,
                  isAdsRemoved, pets, equippedPetId, highScores, weeklyScores, paidPrizes, claimedPrizeIds)
};
