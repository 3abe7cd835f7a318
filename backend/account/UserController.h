#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "backend/account/ServerAmounts.h"
#include "backend/account/UserValues.h"
#include "backend/messages/SignInMessages.h"
#include "backend/signin/AccountKeys.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"

class AuthenticationController;
class FirebaseController;
class NetworkController;
class SessionDataController;
class SupportLogController;
class TimeController;

// Owns the player record. Everybody reads and changes it through this class, which stores every change
// and then raises the event that belongs to it.
class UserController : public Component, public UserValues
{
public:
    Event<> OnUserDataLoaded;
    Event<bool> OnUserBlocked;
    Event<const std::string&> OnNicknameChanged;
    Event<const std::string&> OnCountryCodeChanged;
    Event<const std::string&> OnCurrentRegionUpdated;
    Event<int, int> OnCrystalUpdated;          // change, new balance
    Event<int, int> OnCollectedCrystalUpdated; // change, new amount
    Event<int, int> OnGoldUpdated;             // change, new balance
    Event<> OnPetNameChanged;
    Event<> OnEquippedPetChanged;
    Event<> OnPetInventoryUpdated;
    Event<> OnIsFreeBronzeEggClaimableUpdated;
    Event<> OnUserAuthFlowAwaited; // somebody can't go on without it
    Event<> OnUserAuthFlowCompleted;

    // Set by whoever knows how pets are made. The same seed always gives the same pet.
    std::function<SharedPet(int64_t seed)> MakeFirstPet;

    // Start: UserStore.cpp.
    void InitUser(const Callback<>& onInitializeUser);
    void LoadLocalUserData();
    void CheckDefaultVariables();
    void IncreaseSessionCount();
    bool IsFirstOpening() const { return _isFirstOpening; } // this start found no record
    bool IsUserDataLoaded() const { return _isUserDataLoaded; }
    bool IsUserAuthFlowCompleted() const { return _isUserAuthFlowCompleted; }

    // A line about the player in the support log.
    void LogUserData() const { LogUserDataSimplify(); }
    void LogUserDataSimplify() const;

    // Wipe everything that is stored, settings and games too, and begin with a new record. Requests that
    // are under way are never answered: what they bring belongs to the old one.
    void ClearUser();
    void ClearUserForAccountChange(); // reaches the disk with the next save: AccountSwitch

    // What ends with its day or week: UserResets.cpp. Each is reset once, at the first check after its end.
    void ResetWeeklyMinigameLeaderboardHighScoresIfNecessary();
    void ResetDailyGiftDataIfNecessary();
    void ResetPowerUpLimitDataIfNecessary();
    void ResetWeeklyMinigameLeaderboardDataIfNecessary();
    void ResetWeeklyMinigameLeaderboardHighScores();
    void ResetDailyGiftData();
    void ResetPowerUpLimitData();
    void ResetWeeklyMinigameLeaderboardData();

    // -1 when there is no gift data.
    int GetOneTimeFreeDailyGiftUsageCount() const;
    int GetOneTimeWithAdDailyGiftUsageCount() const;
    int GetThreeTimeWithAdDailyGiftUsageCount() const;
    int GetClaimDailyGiftNextResetTimestamp() const;
    int GetPowerUpClaimCount(PowerUpTypes powerUpType) const;
    int GetClaimPowerUpNextResetTimestamp() const;
    // These two wait for the next save.
    void SetClaimDailyGiftNextResetTimestamp(int timestamp);
    void SetClaimPowerUpNextResetTimestamp(int timestamp);

    // Signing in: UserSignIn.cpp. Each callback tells whether it went well.
    // Registers a player without an account, and signs any other in. Without the setting "onlineMode"
    // nothing happens, and no answer comes.
    virtual void StartUserAuthFlow(Callback<bool> onCompleteUserAuthFlow);
    void SignInAtOnce(); // for a player who waits, however many attempts have failed; unless signed in already
    void StartUserLoginFlow(Callback<bool> onCompleteUserLoginFlow);
    void StartUserRegisterFlow(Callback<bool> onCompleteUserRegisterFlow);
    void RegisterUser(const std::string& email, const SecretText& password, Callback<bool> onRegisterUser);
    void LoginUser(Callback<bool> onLoginUser);
    void RenewThirdPartyJwt(); // the lobby's token

    // Identity: UserIdentity.cpp.
    std::string GetUserId() const; // "" until the player has signed in
    bool IsUserHaveEmailPassword() const { return GetAccountKeys().AreWhole(); }
    std::string GetUserEmail() const { return GetAccountKeys().CreateAndReturnUserEmailFromKeys(); }
    SecretText GetUserPassword() const { return GetAccountKeys().CreateAndReturnUserPasswordFromKeys(); }
    AccountKeys GetAccountKeys() const;
    void SetUserEmailPassword(const AccountKeys& keys);
    bool IsOnlineOperationsAvailable() const;
    bool IsNicknameSet() const { return !GetNickname().empty(); }
    bool IsNicknameChanged() const; // the player has chosen it
    void SetNickname(const std::string& nickname);
    void SetNicknameWithCustomRandom(int64_t generatePetCustomSeed); // without the event
    void SetCountryCode(const std::string& countryCode);
    void SetCurrentRegionId(const std::string& currentRegionId);
    void SetIsUserBlocked(bool isUserBlocked);

    // Balances and sums: UserCurrency.cpp. They are never negative: what would make them so changes
    // nothing. Earning and consuming ignore amounts of 0 or less.
    int GetCrystal() const { return _localUserData.CrystalAmount; }
    void SetCrystal(int crystalAmount);
    void EarnCrystal(int earnCrystalAmount);
    void ConsumeCrystal(int consumeCrystalAmount);
    int GetCollectedCrystalAmount() const { return _localUserData.CollectedCrystalAmount; } // towards the daily cap
    void SetCollectedCrystalAmount(int collectedCrystalAmount);
    void IncreaseCollectedCrystalAmount(int amount);
    void DecreaseCollectedCrystalAmount(int amount);
    // In this half day, without the back end's knowledge.
    int GetWaitingCollectedCrystalAmount() const { return GetWaitingCrystals(0).collected.earned; }
    int GetGold() const { return _localUserData.GoldAmount; }
    void SetGold(int goldAmount);
    void EarnGold(int earnGoldAmount);
    void ConsumeGold(int consumeGoldAmount);
    void SetLastRedezoCrystalCollectAmount(int amount);
    void IncreaseLastRedezoCrystalCollectAmount(int amount);
    void SetMinigameSolitaireBestTime(int bestTime);
    void SetMinigameSolitaireBestMoveCount(int bestMoveCount);
    void SetTotalPaymentInUsd(float usd);
    void IncreaseTotalPaymentInUsd(float usd);
    void AddTotalLifeTimeValue(float usd);
    void AddTotalAdLifeTimeValue(float usd);
    void AddCurrentAdLifeTimeValue(float usd);
    void ResetTotalLifeTimeValue();
    void ResetTotalAdLifeTimeValue();
    void ResetCurrentAdLifeTimeValue();

    // Best scores and weekly prizes: UserScores.cpp. A lower score changes nothing.
    int GetAllTimeMinigameLeaderboardHighScore(MinigameTypes minigameType) const;
    void SetAllTimeMinigameLeaderboardHighScore(MinigameTypes minigameType, int minigameHighScore);
    int GetWeeklyMinigameLeaderboardHighScore(MinigameTypes minigameType) const;
    int GetWeeklyMinigameLeaderboardHighScoreWithResetIfNecessary(MinigameTypes minigameType);
    void SetWeeklyMinigameLeaderboardHighScore(MinigameTypes minigameType, int weeklyMinigameLeaderboardHighScore);
    std::optional<WeeklyMinigameLeaderboardRewardDTO>
    GetRewardByRewardIdFromWeeklyMinigameLeaderboardRewards(const std::string& rewardId) const;
    void RemoveRewardFromWeeklyMinigameLeaderboardRewards(const WeeklyMinigameLeaderboardRewardDTO& reward);
    void AddClaimWeeklyMinigameLeaderboardRewardId(const std::string& rewardId);
    void ResetClaimWeeklyMinigameLeaderboardRewardIdList();

    // Power-ups: UserPowerUps.cpp. What the player has, the change since the back end was told, and
    // how many were ever used. A type that is missing from a list is added when it is needed.
    bool IsPowerUpsEmpty() const { return GetPowerUps().empty(); }
    bool IsPowerUpsChangeAmountsEmpty() const { return GetPowerUpsChangeAmounts().empty(); }
    bool IsPowerUpsUsageAmountsEmpty() const { return GetPowerUpsUsageAmounts().empty(); }
    void SetDefaultPowerUps();
    void SetDefaultPowerUpsChangeAmounts();
    void SetDefaultPowerUpsUsageAmounts();
    void ResetPowerUpsChangeAmounts() { SetDefaultPowerUpsChangeAmounts(); }
    void ResetPowerUpsUsageAmounts() { SetDefaultPowerUpsUsageAmounts(); }
    void AddPowerUpToPowerUps(const PowerUpData& powerUp);
    void AddPowerUpChangeAmountToPowerUpsChangeAmounts(const PowerUpData& changeAmount);
    void AddPowerUpUsageAmountToPowerUpsUsageAmounts(const PowerUpUsageData& usageAmount);
    // For a request that tells the back end of the changes, or asks it for a gift. Its answer may be lost: then the
    // player keeps what is shown, and no more is told, until later answers say what has become of it.
    std::vector<PowerUpData> TellPowerUpsChanges();
    int AskForPowerUp(PowerUpTypes powerUpType, int amount); // on which day
    void OnPowerUpsChangesAnswered(const std::vector<PowerUpData>& toldChanges, ReturnCodes returnCode);
    void OnPowerUpAnswered(PowerUpTypes powerUpType, int day, ReturnCodes returnCode);
    void SetPowerUpAmount(PowerUpTypes powerUpType, int amount);
    void IncreasePowerUpAmount(PowerUpTypes powerUpType, int amount);
    void DecreasePowerUpAmount(PowerUpTypes powerUpType, int amount);
    void IncreasePowerUpChangeAmount(PowerUpTypes powerUpType, int amount);
    void DecreasePowerUpChangeAmount(PowerUpTypes powerUpType, int amount);
    void IncreasePowerUpUsageAmount(PowerUpTypes powerUpType, int amount);
    void DecreasePowerUpUsageAmount(PowerUpTypes powerUpType, int amount);
    int GetPowerUpUsageAmount(PowerUpTypes powerUpType) const;

    // Pets: UserPets.cpp.
    void SetPetInventory(std::vector<SharedPet> petInventory);
    void AddPetToPetInventory(const SharedPet& pet);
    void RemovePetFromPetInventory(const SharedPet& pet);
    void ChangePetNameOnPetInventory(const SharedPet& pet, const std::string& petName);
    SharedPet GetPetByPetIdFromPetInventory(const std::string& petId) const; // null: none
    SharedPet GetOneStarPetFromPetInventory() const;
    SharedPet GetEquippedPet() const { return GetPetByPetIdFromPetInventory(GetEquippedPetId()); }
    float GetEquippedPetStar() const;
    void SetEquippedPet(const SharedPet& pet);
    void SetEquippedPetId(const std::string& equippedPetId);
    void CreateDefaultPet();
    void SetIsFreeBronzeEggClaimable(bool isFreeBronzeEggClaimable);

    // The games page and the store: UserMinigames.cpp.
    bool IsMinigameInstalled(MinigameTypes minigameType) const;
    void AddMinigameToInstalledMinigames(MinigameTypes minigameType);
    void RemoveMinigameFromInstalledMinigames(MinigameTypes minigameType);
    void UpdateInstalledMinigameLastPlayedTimestamp(MinigameTypes minigameType);
    void AddPurchasedProductType(ProductTypes productType);

    // What waits for the back end: UserSyncItems.cpp. Oldest first; an id comes once in a queue.
    void AddCrystalTransactionServerSyncItem(const CrystalTransactionServerSyncItem& item);
    void AddGoldTransactionServerSyncItem(const GoldTransactionServerSyncItem& item);
    void AddLevelEndServerSyncItem(const LevelEndServerSyncItem& item);
    std::optional<CrystalTransactionServerSyncItem>
    GetCrystalTransactionServerSyncItemWithId(const std::string& id) const;
    std::optional<GoldTransactionServerSyncItem> GetGoldTransactionServerSyncItemWithId(const std::string& id) const;
    std::optional<LevelEndServerSyncItem> GetLevelEndServerSyncItemWithId(const std::string& id) const;
    // The newest, newest first.
    std::vector<CrystalTransactionServerSyncItem> GetCrystalTransactionServerSyncItemsWithCount(int getCount) const;
    std::vector<GoldTransactionServerSyncItem> GetGoldTransactionServerSyncItemsWithCount(int getCount) const;
    std::vector<LevelEndServerSyncItem> GetLevelEndServerSyncItemsWithCount(int getCount) const;
    void RemoveCrystalTransactionServerSyncItemsWithCount(int removeCount);
    void RemoveGoldTransactionServerSyncItemsWithCount(int removeCount);
    void RemoveLevelEndServerSyncItemsWithCount(int removeCount);
    void RemoveCrystalTransactionServerSyncItemsWithIdList(const std::vector<std::string>& ids);
    void RemoveGoldTransactionServerSyncItemsWithIdList(const std::vector<std::string>& ids);
    void RemoveLevelEndServerSyncItemsWithIdList(const std::vector<std::string>& ids);

    // What the player has after an answer of the back end, whichever it is: UserServerAmounts.cpp. What still
    // waits to be told counts too, so an item leaves its queue just before its own result is taken over.
    void TakeOverServerAmounts(const ServerAmounts& server);
    void AssignMiniGamesHighScoresToLocalUserData(const std::optional<MinigameHighScoresDTO>& allTime);
    void TakeOverWeek(const std::optional<MinigameHighScoresDTO>& bests,
                      const std::optional<account::WeeklyMinigameLeaderboardDataDTO>& week);
    int GetCollectCrystalLimit() const; // in half a day, from games
    static int CollectCrystalLimitWith(float petStar);

    // Parts of the back end's answers, taken as they come and without events: UserAssignments.cpp.
    // What an answer lacks stays as it is. The first four are saved by their callers.
    void AssignAccountDataToLocalUserData(const AccountDataDTO& accountData);
    void AssignCoinDataToLocalUserData(const CoinDataDTO& coinData);
    void AssignPetDataToLocalUserData(const PetDataDTO& petData);
    void AssignSessionDataToLocalUserData(const SessionDataDTO& sessionData);
    void AssignDailyGiftDataToLocalUserData(const std::optional<DailyGiftDataDTO>& dailyGiftData);
    void AssignPowerUpLimitDataToLocalUserData(const std::optional<PowerUpLimitDataDTO>& powerUpLimitData);
    void AssignWeeklyMinigameLeaderboardRewardsToLocalUserData(
        const std::optional<std::vector<WeeklyMinigameLeaderboardRewardDTO>>& rewards);

private:
    // What the back end has yet to hear about one amount.
    struct WaitingChange
    {
        int earned = 0;
        int paid = 0;

        void Add(int change);
        int On(int serverAmount, int shownAmount) const; // how much the player has
    };
    struct WaitingCrystals
    {
        WaitingChange balance;
        WaitingChange collected; // towards the daily cap
    };

    void ReadStoredRecord();
    void StartNewRecord();
    void LeaveAccount();
    Routine RegisterOncePetExists(Callback<bool> onEnd);
    void RegisterWithNewKeys(const Callback<bool>& onEnd);
    void NoteAdvertisingIdentifier();
    void TakeOver(const LoginResponseDTO& answer);
    void TakeOverServerAmountsSilently(ServerAmounts server);
    WaitingCrystals GetWaitingCrystals(int collected) const;
    WaitingChange GetWaitingGold() const;
    WaitingChange GetWaitingPowerUps(PowerUpTypes powerUpType) const;
    ToldPowerUpData GetToldPowerUps() const;
    void SetToldPowerUps(const ToldPowerUpData& told);
    bool IsOfToday(const AskedPowerUpData& gift) const;
    void EndTellingPowerUps(bool isBooked);
    bool SettleToldPowerUps(const std::vector<PowerUpDataDTO>& serverAmounts, bool knowsClaims);
    void SettleGiftsOfToday(bool mayBeAnswered);
    bool AreBooked(const ToldPowerUpData& told, const std::vector<PowerUpDataDTO>& serverAmounts) const;
    void InvokeActionAfterGivenTime(float waitTime, Callback<> actionToInvoke);
    bool PassReset(int resetTimestamp, int now, int32_t& lastResetTimestamp, std::string_view logText);
    void SetBalance(int32_t& balance, int amount, Event<int, int>& updated);
    void Earn(int32_t& balance, int amount, Event<int, int>& updated);
    void Consume(int32_t& balance, int amount, Event<int, int>& updated);
    template <class Entry>
    void ChangeAmount(std::vector<Entry>& list, int firstAmount, PowerUpTypes powerUpType, int amount, int direction,
                      std::string_view logText);
    void LogInfo(std::string_view text) const;

    bool _isFirstOpening = false;
    bool _isUserAuthFlowCompleted = false;
    KivoLogController _logController{KivoLogLevels::Log, "UserController"};

    Ref<TimeController> _timeController;
    Ref<SupportLogController> _supportLogController;
    Ref<NetworkController> _networkController;
    Ref<AuthenticationController> _authenticationController;
    Ref<FirebaseController> _firebaseController;
    Ref<SessionDataController> _sessionDataController;
};
