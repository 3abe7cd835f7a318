#include "backend/account/UserController.h"

#include <algorithm>

#include "engine/core/Format.h"

namespace
{
template <class T, class Field>
void AssignIfPresent(const std::optional<T>& from, Field& into)
{
    if (from)
        into = *from;
}

// The player's first pet gets its id, and an owner, only when the back end has made it too.
bool IsSamePet(const PetDTO& known, const PetDTO& answered)
{
    const bool isFirstPet = known.userId.empty() && known.name == answered.name;
    return known.petId == answered.petId || (isFirstPet && known.mainBodyColor == answered.mainBodyColor);
}
} // namespace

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

    AssignMiniGamesHighScoresToLocalUserData(accountData.minigameHighScores);
    TakeOverWeek(accountData.weeklyMinigameLeaderboardHighScores, accountData.weeklyMinigameLeaderboardData);
    ResetDailyGiftDataIfNecessary(); // or nobody hears of the new day's gifts
    AssignIfPresent(accountData.dailyGiftData, user.DailyGiftData);
    AssignIfPresent(accountData.powerUpLimitData, user.PowerUpLimitData);
    AssignIfPresent(accountData.weeklyMinigameLeaderboardRewards, user.WeeklyMinigameLeaderboardRewards);
    AssignIfPresent(accountData.purchasedProductTypes, user.PurchasedProductTypes);
    TakeOverServerAmountsSilently({.PowerUps = accountData.powerUps,
                                   .CameWithPowerUpClaims = accountData.powerUpLimitData.has_value()});
}

void UserController::AssignCoinDataToLocalUserData(const CoinDataDTO& coinData)
{
    LogInfo(Format("Assign Crystal Data To Local -> Local Crystal Amount: {0} - Server Crystal Amount: {1}",
                   GetCrystal(), coinData.coinAmount));
    TakeOverServerAmountsSilently({.Crystals = coinData.coinAmount,
                                   .CollectedCrystals = coinData.collectedCoinAmount,
                                   .CollectCrystalNextResetTimestamp = coinData.collectCoinNextResetTimestamp,
                                   .Gold = coinData.goldAmount});
}

// Who shows a pet while its player signs in goes on with the same object.
void UserController::AssignPetDataToLocalUserData(const PetDataDTO& petData)
{
    const auto formerPets = _localUserData.PetInventory;
    AssignIfPresent(petData.petInventory, _localUserData.PetInventory);
    std::erase(_localUserData.PetInventory, nullptr);
    for (SharedPet& pet : _localUserData.PetInventory)
    {
        const auto isIt = [&pet](const SharedPet& other) { return IsSamePet(*other, *pet); };
        const auto former = std::ranges::find_if(formerPets, isIt);
        if (former == formerPets.end())
            continue;
        **former = *pet;
        pet = *former;
    }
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
