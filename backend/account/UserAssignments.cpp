#include "backend/account/UserController.h"

#include "engine/core/Format.h"

namespace
{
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

    TakeOverBests(accountData.minigameHighScores);
    TakeOverWeek(accountData.weeklyMinigameLeaderboardHighScores, accountData.weeklyMinigameLeaderboardData);
    AssignIfPresent(accountData.dailyGiftData, user.DailyGiftData);
    AssignIfPresent(accountData.powerUpLimitData, user.PowerUpLimitData);
    AssignIfPresent(accountData.weeklyMinigameLeaderboardRewards, user.WeeklyMinigameLeaderboardRewards);
    AssignIfPresent(accountData.purchasedProductTypes, user.PurchasedProductTypes);
    TakeOverServerAmountsSilently({.PowerUps = accountData.powerUps, .MayHoldWhatWaits = true});
}

void UserController::AssignCoinDataToLocalUserData(const CoinDataDTO& coinData)
{
    LogInfo(Format("Assign Crystal Data To Local -> Local Crystal Amount: {0} - Server Crystal Amount: {1}",
                   GetCrystal(), coinData.coinAmount));
    TakeOverServerAmountsSilently({.Crystals = coinData.coinAmount,
                                   .CollectedCrystals = coinData.collectedCoinAmount,
                                   .CollectCrystalNextResetTimestamp = coinData.collectCoinNextResetTimestamp,
                                   .Gold = coinData.goldAmount,
                                   .MayHoldWhatWaits = true});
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

void UserController::AssignDailyGiftDataToLocalUserData(const std::optional<DailyGiftDataDTO>& dailyGiftData)
{
    if (dailyGiftData)
        SetDailyGiftData(dailyGiftData);
}

void UserController::AssignPowerUpLimitDataToLocalUserData(const std::optional<PowerUpLimitDataDTO>& powerUpLimitData)
{
    if (powerUpLimitData)
        SetPowerUpLimitData(powerUpLimitData);
}

void UserController::AssignWeeklyMinigameLeaderboardRewardsToLocalUserData(
    const std::optional<std::vector<WeeklyMinigameLeaderboardRewardDTO>>& rewards)
{
    if (rewards)
        SetWeeklyMinigameLeaderboardRewards(*rewards);
}
