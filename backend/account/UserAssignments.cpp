#include "backend/account/UserController.h"

#include "engine/core/Format.h"

namespace
{
// What an answer lacks stays as it is.
template <class T, class Field>
void AssignIfPresent(const std::optional<T>& from, Field& into)
{
    if (from)
        into = *from;
}
}

void UserController::AssignAccountDataToLocalUserData(const AccountDataDTO& accountData)
{
    auto& user = _localUserData;
    user.FacebookId = accountData.facebookId;
    user.AppleId = accountData.appleId;
    user.GoogleId = accountData.googleId;
    user.AdvertisementId = accountData.advertisementId;
    user.ThirdPartyId = accountData.thirdPartyId;
    user.ThirdPartyJwt = accountData.thirdPartyJwt;
    user.Nickname = accountData.nickname;
    user.CountryCode = accountData.countryCode;
    user.Country = accountData.country;
    user.Timezone = accountData.timezone;
    user.EquippedPetId = accountData.equippedPetId;

    user.SessionCount = std::max(user.SessionCount, accountData.sessionCount);
    user.TotalPetsCount = accountData.totalPetsCount;
    user.RegisterTimestamp = accountData.registerTimestamp;
    user.LastLoginTimestamp = accountData.lastLoginTimestamp;
    user.LastPurchaseTimestamp = accountData.lastPurchaseTimestamp;
    user.TotalPaymentInUsd = accountData.totalPaymentInUsd;
    user.IsPayer = accountData.isPayer;
    user.IsAdsRemoved = accountData.isAdsRemoved;

    if (accountData.minigameHighScores)
        accountData.minigameHighScores->CopyTo(user.MinigameHighScores);
    if (accountData.weeklyMinigameLeaderboardHighScores)
        accountData.weeklyMinigameLeaderboardHighScores->CopyTo(user.WeeklyMinigameLeaderboardHighScores);
    AssignIfPresent(accountData.dailyGiftData, user.DailyGiftData);
    AssignIfPresent(accountData.powerUpLimitData, user.PowerUpLimitData);
    AssignIfPresent(accountData.weeklyMinigameLeaderboardData, user.WeeklyMinigameLeaderboardData);
    AssignIfPresent(accountData.weeklyMinigameLeaderboardRewards, user.WeeklyMinigameLeaderboardRewards);
    if (accountData.powerUps)
        for (const auto& powerUp : *accountData.powerUps)
            SetPowerUpAmount(powerUp.powerUpType, powerUp.powerUpAmount);
    AssignIfPresent(accountData.purchasedProductTypes, user.PurchasedProductTypes);
}

void UserController::AssignCoinDataToLocalUserData(const CoinDataDTO& coinData)
{
    LogInfo(Format("Assign Crystal Data To Local -> Local Crystal Amount: {0} - Server Crystal Amount: {1}",
                   GetCrystal(), coinData.coinAmount));
    _localUserData.CrystalAmount = coinData.coinAmount;
    _localUserData.CollectedCrystalAmount = coinData.collectedCoinAmount;
    _localUserData.CollectCrystalNextResetTimestamp = coinData.collectCoinNextResetTimestamp;
    _localUserData.GoldAmount = coinData.goldAmount;
}

void UserController::AssignPetDataToLocalUserData(const PetDataDTO& petData)
{
    AssignIfPresent(petData.petInventory, _localUserData.PetInventory);
    std::erase(_localUserData.PetInventory, nullptr);
}

void UserController::AssignSessionDataToLocalUserData(const SessionDataDTO& sessionData)
{
    _localUserData.IsServerInMaintenance = sessionData.isServerInMaintenance;
    _localUserData.RequiredIosVersion = sessionData.requiredIosVersion;
    _localUserData.RequiredAndroidVersion = sessionData.requiredAndroidVersion;
}

void UserController::AssignMiniGamesHighScoresToLocalUserData(const MinigameHighScoresDTO& highScores)
{
    highScores.CopyTo(_localUserData.MinigameHighScores);
    SaveUserDataToLocal();
}

void UserController::AssignWeeklyMinigameLeaderboardHighScoresToLocalUserData(const MinigameHighScoresDTO& highScores)
{
    highScores.CopyTo(_localUserData.WeeklyMinigameLeaderboardHighScores);
    SaveUserDataToLocal();
}

void UserController::AssignDailyGiftDataToLocalUserData(const DailyGiftDataDTO& dailyGiftData)
{
    SetDailyGiftData(dailyGiftData);
}

void UserController::AssignPowerUpLimitDataToLocalUserData(const PowerUpLimitDataDTO& powerUpLimitData)
{
    SetPowerUpLimitData(powerUpLimitData);
}

void UserController::AssignWeeklyMinigameLeaderboardDataToLocalUserData(
    const account::WeeklyMinigameLeaderboardDataDTO& data)
{
    SetWeeklyMinigameLeaderboardData(data);
}

void UserController::AssignWeeklyMinigameLeaderboardRewardsToLocalUserData(
    std::vector<WeeklyMinigameLeaderboardRewardDTO> rewards)
{
    SetWeeklyMinigameLeaderboardRewards(std::move(rewards));
}

void UserController::AssignPowerUpsToLocalUserData(const std::vector<PowerUpDataDTO>& powerUps)
{
    for (const auto& powerUp : powerUps)
        SetPowerUpAmount(powerUp.powerUpType, powerUp.powerUpAmount);
    SaveUserDataToLocal();
}
