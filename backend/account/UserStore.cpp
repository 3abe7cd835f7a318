#include "backend/account/UserController.h"

#include "backend/firebase/FirebaseController.h"
#include "backend/requests/NetworkController.h"
#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "engine/data/AppSettings.h"
#include "engine/data/Preferences.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
constexpr const char* UnreadableRecord = "current_user_unreadable";
constexpr int MinCrystalsForEggMark = 1000; // what the cheapest egg costs: EggOffer.h

// Only a text that another program has written can hold null where a list or a pet belongs.
void RemoveNulls(User& user)
{
    std::erase(user.PetInventory, nullptr);
    if (!user.ClaimWeeklyMinigameLeaderboardRewardIdList)
        user.ClaimWeeklyMinigameLeaderboardRewardIdList = std::make_shared<std::vector<std::string>>();
    for (auto& item : user.LevelEndServerSyncItems)
        if (!item.ClaimWeeklyMinigameLeaderboardRewardIdList)
            item.ClaimWeeklyMinigameLeaderboardRewardIdList = std::make_shared<std::vector<std::string>>();
}
}

void UserController::InitUser(const Callback<>& onInitializeUser)
{
    const auto& controllers = *ControllerManager::Instance;
    _timeController = controllers.TimeController;
    _supportLogController = controllers.SupportLogController;
    _networkController = controllers.NetworkController;
    _authenticationController = controllers.AuthenticationController;
    _firebaseController = controllers.FirebaseController;
    _sessionDataController = controllers.SessionDataController;
    _networkController->OnUserLocked.Subscribe(this, [this] { SetIsUserBlocked(true); });

    _isFirstOpening = false;
    _isUserDataLoaded = false;
    _isUserAuthFlowCompleted = false;
    LoadLocalUserData();
    CheckDefaultVariables();
    IncreaseSessionCount();
    SafeInvoke(onInitializeUser);
}

void UserController::LoadLocalUserData()
{
    _isFirstOpening = !Preferences::Has(StoredRecord);
    if (_isFirstOpening)
    {
        _logController.Log(KivoLogLevels::Log, "There is no user data in local!");
        StartNewRecord();
    }
    else
    {
        _logController.Log(KivoLogLevels::Log, "Loading user data from local!");
        ReadStoredRecord();
    }
    _isUserDataLoaded = true;
    OnUserDataLoaded.Raise();
}

void UserController::ReadStoredRecord()
{
    auto text = Preferences::GetText(StoredRecord);
    std::string error;
    User user;
    if (FromJson(text, user, &error))
    {
        RemoveNulls(user);
        _localUserData = std::move(user);
        return;
    }

    // The player can go on, and support can still rescue what was there.
    _supportLogController->Log(Format("The player record can't be read: {0}", error), typeid(*this),
                               SupportLogType::ERROR);
    Preferences::SetText(UnreadableRecord, std::move(text));
    _isFirstOpening = true;
    StartNewRecord();
}

void UserController::StartNewRecord()
{
    _localUserData = User(AppSettings::Text("appVersion"), _timeController->GetClientUTCTimestampInSeconds());
}

void UserController::CheckDefaultVariables()
{
    // Asked again when it is due: another check, or a wipe, may have come in between.
    if (GetShouldCreateDefaultPet())
        InvokeActionAfterGivenTime(Time::Delta(), [this]
        {
            if (GetShouldCreateDefaultPet())
                CreateDefaultPet();
        });

    const int now = _timeController->GetClientUTCTimestampInSeconds();
    if (GetCollectCrystalNextResetTimestamp() < 1)
        SetCollectCrystalNextResetTimestamp(_timeController->GetNextHalfDayTimestampInSeconds());
    if (GetRegisterTimestamp() < 1)
        SetRegisterTimestamp(now);
    if (GetLastLoginTimestamp() < 1)
        SetLastLoginTimestamp(now);
    if (GetShowEggExclamationMarkMinCrystalAmount() < MinCrystalsForEggMark)
        SetShowEggExclamationMarkMinCrystalAmount(MinCrystalsForEggMark);

    if (IsPowerUpsEmpty())
        SetDefaultPowerUps();
    if (IsPowerUpsChangeAmountsEmpty())
        SetDefaultPowerUpsChangeAmounts();
    if (IsPowerUpsUsageAmountsEmpty())
        SetDefaultPowerUpsUsageAmounts();

    ResetWeeklyMinigameLeaderboardHighScoresIfNecessary();
    ResetDailyGiftDataIfNecessary();
    ResetPowerUpLimitDataIfNecessary();
    ResetWeeklyMinigameLeaderboardDataIfNecessary();
}

void UserController::IncreaseSessionCount()
{
    Store(_localUserData.SessionCount, Sum(GetSessionCount(), 1));
}

void UserValues::SaveUserDataToLocal()
{
    if (_isUserDataLoaded)
        _storedRecord.Change();
}

void UserController::InvokeActionAfterGivenTime(float waitTime, Callback<> actionToInvoke)
{
    After(waitTime, [action = std::move(actionToInvoke)] { SafeInvoke(action); });
}

void UserController::LogUserDataSimplify() const
{
    if (!_isUserDataLoaded)
        return;
    const auto pet = GetEquippedPet();
    LogInfo(Format("UserId: {0} /// FacebookId: {1} /// Country: {2} /// Crystal: {3} /// RegisterTimestamp: {4} /// "
                   "EquippedPetId: {5} /// EquippedPetName: {6}",
                   GetUserId(), GetFacebookId(), GetCountry(), GetCrystal(), GetRegisterTimestamp(),
                   pet ? pet->petId : "", pet ? pet->name : ""));
}

void UserController::LogInfo(std::string_view text) const
{
    _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);
}

void UserController::LeaveAccount()
{
    _networkController->CancelRequests();
    if (_firebaseController)
        _firebaseController->SignOut();
    Preferences::DeleteAll();
}

void UserController::ClearUser()
{
    LeaveAccount();
    StartNewRecord();
    CheckDefaultVariables();
    SaveUserDataToLocal();
    Preferences::Save();
}

void UserController::ClearUserForAccountChange()
{
    LeaveAccount();
    StartNewRecord();

    // The other account's player has a pet and knows the game; the rest comes with the first sync.
    SetShouldCreateDefaultPet(false);
    SetIsServerFirstSyncCompleted(false);
    SetIsTutorialCompleted(true);
    SetIsGamesTutorialCompleted(true);
    SetIsFreeBronzeEggClaimable(false);
    CheckDefaultVariables();
    SaveUserDataToLocal();
}
