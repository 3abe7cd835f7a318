#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "backend/records/DailyGifts.h"
#include "backend/records/HighScores.h"
#include "backend/records/Leaderboards.h"
#include "backend/records/PetDTO.h"
#include "backend/records/PowerUps.h"
#include "backend/records/SyncItems.h"
#include "engine/core/Vector.h"
#include "engine/data/Record.h"
#include "foundation/types/ProductTypes.h"

struct PetPosition : Vector2
{
    RECORD_FIELDS(x, y)
};

// A game that the player has put on the games page.
struct MinigameInstalledDTO
{
    MinigameTypes minigameType{};
    int32_t lastPlayedTimestamp = 0;

    bool operator==(const MinigameInstalledDTO&) const = default;
    RECORD_FIELDS(minigameType, lastPlayedTimestamp)
};

// All that the game remembers about the player. UserController owns the only one.
struct User
{
    // Everything 0, false or empty: what a stored record doesn't mention.
    User() = default;
    // A new player.
    User(const std::string& firstOpenVersion, int firstOpenTimestamp);

    // Identity. The keys are set together; e-mail and password are made of them.
    SecretText Key1;
    SecretText Key2;
    SecretText Key3;
    std::string FirstOpenVersion;
    std::string FacebookId;
    std::string AppleId;
    std::string GoogleId;
    std::string AdvertisementId;
    std::string ThirdPartyId;
    SecretText ThirdPartyJwt;
    std::string Nickname;
    std::string CountryCode;
    std::string Country;
    std::string Timezone;
    std::string EquippedPetId;
    std::string CurrentRegionId;
    std::string LastOpenSceneName;

    // Counts, balances and times. Times are seconds since 1970, UTC unless they say otherwise.
    int32_t SessionCount = 0;
    int32_t RequiredIosVersion = 0;
    int32_t RequiredAndroidVersion = 0;
    int32_t CrystalAmount = 0;
    int32_t CollectedCrystalAmount = 0; // towards the daily cap
    int32_t CollectCrystalNextResetTimestamp = 0; // server-local time
    int32_t GoldAmount = 0;
    int32_t TotalPetsCount = 0;
    int64_t GeneratePetSeed = 0; // made the first pet and the first nickname
    int32_t RegisterTimestamp = 0;
    int32_t LastLoginTimestamp = 0;
    int32_t LastPurchaseTimestamp = 0;
    int32_t LastInterstitialWatchTimestamp = 0;
    int32_t LastRewardedVideoWatchTimestamp = 0;
    int32_t LastWeeklyMinigameLeaderboardHighScoresResetTimestamp = 0;
    int32_t LastDailyGiftDataResetTimestamp = 0;
    int32_t LastPowerUpLimitDataResetTimestamp = 0;
    int32_t LastWeeklyMinigameLeaderboardDataResetTimestamp = 0;
    int32_t LastRedezoCrystalCollectAmount = 0;
    int32_t MinigameSolitaireBestTime = 0;
    int32_t MinigameSolitaireBestMoveCount = 0;
    float TotalPaymentInUsd = 0;
    int32_t TotalPlayTime = 0;
    int32_t FirstOpenTimestamp = 0;
    int32_t LastRetentionSendDay = 0;
    int32_t LastPlayTimeSendMinutes = 0;
    int32_t MinigameTotalPlayCount = 0;
    int32_t MinigameBlastPlayCount = 0;
    int32_t MinigameSolitairePlayCount = 0;
    int32_t MinigameRedezoPlayCount = 0;
    int32_t MinigameZazuzozPlayCount = 0;
    int32_t MinigameSolitaireReplayCount = 0;
    int32_t MinigameTotalCrystalCollectCount = 0;
    int32_t MinigameRedezoCrystalCollectCount = 0;
    int32_t MinigameZazuzozCrystalCollectCount = 0;
    int32_t LastMinigameTotalCrystalCollectSendCount = 0;
    int32_t LastMinigameRedezoCrystalCollectSendCount = 0;
    int32_t LastMinigameZazuzozCrystalCollectSendCount = 0;
    float TotalLifeTimeValue = 0;
    float TotalAdLifeTimeValue = 0;
    float CurrentAdLifeTimeValue = 0;
    int32_t LastLifeTimeValueSendPrice = 0;
    int32_t ShowEggExclamationMarkMinCrystalAmount = 0;

    // Flags. Whoever played before a flag was added has it as false, also one that begins as true for new players.
    bool IsServerInMaintenance = false;
    bool IsUserBlocked = false;
    bool ShouldCreateDefaultPet = false;
    bool ShouldSeeGamesTutorial = false;
    bool IsServerFirstSyncCompleted = false;
    bool IsPayer = false;
    bool IsAdsRemoved = false;
    bool IsFreeReviveUsed = false;
    bool IsSignupEventSent = false;
    bool IsGameRated = false;
    bool IsTutorialCompleted = false;
    bool IsGamesTutorialCompleted = false;
    bool IsSignedInWithFacebook = false;
    bool IsSignedInWithApple = false;
    bool IsSignedInWithGoogle = false;
    bool IsVibrationActive = false;
    bool IsDealThreeCardsActive = false;
    bool IsShowThreeWasteCardsActive = false;
    bool IsLeftHandedModeActive = false;
    bool IsJoinedLandBefore = false;
    bool IsFirstMinigameResultShown = false;
    bool IsFirstRateUsShown = false;
    bool IsFreeBronzeEggClaimable = false;
    bool DailyGiftStoreExclamationMarkStatus = false;

    // Choices.
    MinigameTypes FirstShowedMinigameType{};
    MinigameTypes LastPlayedMinigameType{};
    PetInventorySortModes PetInventorySortMode{};
    PetPosition PetLastPosition;

    // Scores and what is due each day or week.
    ::MinigameHighScores MinigameHighScores;
    ::WeeklyMinigameLeaderboardHighScores WeeklyMinigameLeaderboardHighScores;
    std::optional<DailyGiftDataDTO> DailyGiftData;
    std::optional<PowerUpLimitDataDTO> PowerUpLimitData;
    std::optional<account::WeeklyMinigameLeaderboardDataDTO> WeeklyMinigameLeaderboardData;
    std::vector<AllTimeMinigameLeaderboardDTO> AllTimeMinigameLeaderboardList;
    std::vector<WeeklyMinigameLeaderboardDTO> WeeklyMinigameLeaderboardList;
    std::vector<WeeklyMinigameLeaderboardRewardDTO> WeeklyMinigameLeaderboardRewards; // still to be claimed
    SharedIdList ClaimWeeklyMinigameLeaderboardRewardIdList =
        std::make_shared<std::vector<std::string>>(); // claimed here, not yet told to the back end

    // What the player owns.
    std::vector<SharedPet> PetInventory;
    std::vector<PowerUpData> PowerUps;
    std::vector<PowerUpData> PowerUpsChangeAmounts; // since the back end was last told
    std::vector<PowerUpUsageData> PowerUpsUsageAmounts;

    // What the back end has yet to hear.
    std::vector<CrystalTransactionServerSyncItem> CrystalTransactionServerSyncItems;
    std::vector<GoldTransactionServerSyncItem> GoldTransactionServerSyncItems;
    std::vector<LevelEndServerSyncItem> LevelEndServerSyncItems;

    // The games page, the game played last at the end.
    std::vector<MinigameInstalledDTO> InstalledMinigames;
    std::vector<ProductTypes> PurchasedProductTypes;

    RECORD_FIELDS(Key1, Key2, Key3, FirstOpenVersion, FacebookId, AppleId, GoogleId, AdvertisementId, ThirdPartyId,
                  ThirdPartyJwt, Nickname, CountryCode, Country, Timezone, EquippedPetId, CurrentRegionId,
                  LastOpenSceneName, SessionCount, RequiredIosVersion, RequiredAndroidVersion, CrystalAmount,
                  CollectedCrystalAmount, CollectCrystalNextResetTimestamp, GoldAmount, TotalPetsCount, GeneratePetSeed,
                  RegisterTimestamp, LastLoginTimestamp, LastPurchaseTimestamp, LastInterstitialWatchTimestamp,
                  LastRewardedVideoWatchTimestamp, LastWeeklyMinigameLeaderboardHighScoresResetTimestamp,
                  LastDailyGiftDataResetTimestamp, LastPowerUpLimitDataResetTimestamp,
                  LastWeeklyMinigameLeaderboardDataResetTimestamp, LastRedezoCrystalCollectAmount,
                  MinigameSolitaireBestTime, MinigameSolitaireBestMoveCount, TotalPaymentInUsd, TotalPlayTime,
                  FirstOpenTimestamp, LastRetentionSendDay, LastPlayTimeSendMinutes, MinigameTotalPlayCount,
                  MinigameBlastPlayCount, MinigameSolitairePlayCount, MinigameRedezoPlayCount, MinigameZazuzozPlayCount,
                  MinigameSolitaireReplayCount, MinigameTotalCrystalCollectCount, MinigameRedezoCrystalCollectCount,
                  MinigameZazuzozCrystalCollectCount, LastMinigameTotalCrystalCollectSendCount,
                  LastMinigameRedezoCrystalCollectSendCount, LastMinigameZazuzozCrystalCollectSendCount,
                  TotalLifeTimeValue, TotalAdLifeTimeValue, CurrentAdLifeTimeValue, LastLifeTimeValueSendPrice,
                  ShowEggExclamationMarkMinCrystalAmount, IsServerInMaintenance, IsUserBlocked, ShouldCreateDefaultPet,
                  ShouldSeeGamesTutorial, IsServerFirstSyncCompleted, IsPayer, IsAdsRemoved, IsFreeReviveUsed,
                  IsSignupEventSent, IsGameRated, IsTutorialCompleted, IsGamesTutorialCompleted, IsSignedInWithFacebook,
                  IsSignedInWithApple, IsSignedInWithGoogle, IsVibrationActive, IsDealThreeCardsActive,
                  IsShowThreeWasteCardsActive, IsLeftHandedModeActive, IsJoinedLandBefore, IsFirstMinigameResultShown,
                  IsFirstRateUsShown, IsFreeBronzeEggClaimable, DailyGiftStoreExclamationMarkStatus,
                  FirstShowedMinigameType, LastPlayedMinigameType, PetInventorySortMode, PetLastPosition,
                  MinigameHighScores, WeeklyMinigameLeaderboardHighScores, DailyGiftData, PowerUpLimitData,
                  WeeklyMinigameLeaderboardData, AllTimeMinigameLeaderboardList, WeeklyMinigameLeaderboardList,
                  WeeklyMinigameLeaderboardRewards, ClaimWeeklyMinigameLeaderboardRewardIdList, PetInventory, PowerUps,
                  PowerUpsChangeAmounts, PowerUpsUsageAmounts, CrystalTransactionServerSyncItems,
                  GoldTransactionServerSyncItems, LevelEndServerSyncItems, InstalledMinigames, PurchasedProductTypes)
};
