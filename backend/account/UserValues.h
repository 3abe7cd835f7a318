#pragma once
#include <utility>

#include "backend/records/StoredInt.h"
#include "backend/records/User.h"
#include "engine/data/Preferences.h"

// The player record and its plain values. The list below gives each field its operations, for example
// TotalPetsCount:
//
//     GetTotalPetsCount()       answers the value
//     SetTotalPetsCount(value)  stores it and saves the whole record, as every change does
//     IncreaseTotalPetsCount()  adds one
class UserValues
{
public:
    // Into the preference store, which writes the record when somebody reads it, and to the disk with its next
    // save: a change costs next to nothing. Nothing happens before the record has been loaded: an empty one would
    // take the place of the player's.
    void SaveUserDataToLocal();

#define READ(Field) \
    const auto& Get##Field() const { return _localUserData.Field; }
#define VALUE(Field) \
    READ(Field)      \
    void Set##Field(decltype(User::Field) value) { Store(_localUserData.Field, std::move(value)); }
#define COUNTER(Field) \
    VALUE(Field)       \
    void Increase##Field() { Store(_localUserData.Field, Sum(_localUserData.Field, 1)); }
#define SUM(Field) \
    VALUE(Field)   \
    void Increase##Field(int amount) { Store(_localUserData.Field, Sum(_localUserData.Field, amount)); }

    // Identity.
    VALUE(FacebookId)
    VALUE(AppleId)
    VALUE(GoogleId)
    VALUE(AdvertisementId)
    VALUE(ThirdPartyId)
    VALUE(ThirdPartyJwt)
    VALUE(Country)
    VALUE(Timezone)
    VALUE(IsSignedInWithFacebook)
    VALUE(IsSignedInWithApple)
    VALUE(IsSignedInWithGoogle)

    // Starts and versions.
    const std::string& GetFirstApplicationVersion() const { return _localUserData.FirstOpenVersion; }
    VALUE(FirstOpenTimestamp)
    VALUE(LastOpenSceneName)
    READ(SessionCount)
    VALUE(RequiredIosVersion)
    VALUE(RequiredAndroidVersion)
    VALUE(IsServerInMaintenance)
    VALUE(IsServerFirstSyncCompleted)

    // Times.
    VALUE(RegisterTimestamp)
    VALUE(LastLoginTimestamp)
    VALUE(LastPurchaseTimestamp)
    SUM(LastInterstitialWatchTimestamp)
    SUM(LastRewardedVideoWatchTimestamp)
    VALUE(CollectCrystalNextResetTimestamp)
    VALUE(LastWeeklyMinigameLeaderboardHighScoresResetTimestamp)
    VALUE(LastDailyGiftDataResetTimestamp)
    VALUE(LastPowerUpLimitDataResetTimestamp)
    VALUE(LastWeeklyMinigameLeaderboardDataResetTimestamp)
    VALUE(TotalPlayTime)

    // What was last told to analytics.
    VALUE(LastRetentionSendDay)
    VALUE(LastPlayTimeSendMinutes)
    VALUE(LastMinigameTotalCrystalCollectSendCount)
    VALUE(LastMinigameRedezoCrystalCollectSendCount)
    VALUE(LastMinigameZazuzozCrystalCollectSendCount)
    VALUE(LastLifeTimeValueSendPrice)
    VALUE(IsSignupEventSent)

    // Games.
    COUNTER(MinigameTotalPlayCount)
    COUNTER(MinigameBlastPlayCount)
    COUNTER(MinigameSolitairePlayCount)
    COUNTER(MinigameRedezoPlayCount)
    COUNTER(MinigameZazuzozPlayCount)
    COUNTER(MinigameSolitaireReplayCount)
    SUM(MinigameTotalCrystalCollectCount)
    SUM(MinigameRedezoCrystalCollectCount)
    SUM(MinigameZazuzozCrystalCollectCount)
    VALUE(FirstShowedMinigameType)
    VALUE(LastPlayedMinigameType)
    VALUE(InstalledMinigames)
    VALUE(IsFreeReviveUsed)
    VALUE(IsFirstMinigameResultShown)

    // Leaderboards.
    VALUE(WeeklyMinigameLeaderboardHighScores)
    VALUE(WeeklyMinigameLeaderboardData)
    VALUE(AllTimeMinigameLeaderboardList)
    VALUE(WeeklyMinigameLeaderboardList)
    VALUE(WeeklyMinigameLeaderboardRewards)
    VALUE(ClaimWeeklyMinigameLeaderboardRewardIdList)

    // Pets and the store.
    VALUE(ShouldCreateDefaultPet)
    VALUE(GeneratePetSeed)
    COUNTER(TotalPetsCount)
    VALUE(PetInventorySortMode)
    VALUE(PetLastPosition)
    VALUE(ShowEggExclamationMarkMinCrystalAmount)
    VALUE(DailyGiftStoreExclamationMarkStatus)
    VALUE(DailyGiftData)
    VALUE(PurchasedProductTypes)
    VALUE(IsPayer)
    VALUE(IsAdsRemoved)

    // Power-ups.
    VALUE(PowerUps)
    VALUE(PowerUpsChangeAmounts)
    VALUE(PowerUpsUsageAmounts)
    VALUE(PowerUpLimitData)

    // What waits for the back end.
    VALUE(CrystalTransactionServerSyncItems)
    VALUE(GoldTransactionServerSyncItems)
    VALUE(LevelEndServerSyncItems)

    // Tutorials, questions and options.
    READ(ShouldSeeGamesTutorial)
    VALUE(IsTutorialCompleted)
    VALUE(IsGamesTutorialCompleted)
    VALUE(IsGameRated)
    VALUE(IsFirstRateUsShown)
    VALUE(IsJoinedLandBefore)
    VALUE(IsVibrationActive)
    VALUE(IsDealThreeCardsActive)
    VALUE(IsShowThreeWasteCardsActive)
    VALUE(IsLeftHandedModeActive)

    // Their setters do more: see UserController.
    READ(Nickname)
    READ(CountryCode)
    READ(CurrentRegionId)
    READ(EquippedPetId)
    READ(PetInventory)
    READ(IsUserBlocked)
    READ(IsFreeBronzeEggClaimable)
    READ(LastRedezoCrystalCollectAmount)
    READ(MinigameSolitaireBestTime)
    READ(MinigameSolitaireBestMoveCount)
    READ(TotalPaymentInUsd)
    READ(TotalLifeTimeValue)
    READ(TotalAdLifeTimeValue)
    READ(CurrentAdLifeTimeValue)

#undef READ
#undef VALUE
#undef COUNTER
#undef SUM

protected:
    template <class T, class Value>
    void Store(T& field, Value&& value)
    {
        field = std::forward<Value>(value);
        SaveUserDataToLocal();
    }

    static constexpr const char* StoredRecord = "current_user";

    User _localUserData;
    bool _isUserDataLoaded = false;

private:
    Preferences::Draft _storedRecord{StoredRecord, [this] { return ToJson(_localUserData); }};
};
