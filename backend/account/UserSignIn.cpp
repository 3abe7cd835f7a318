#include "backend/account/UserController.h"
#include "backend/firebase/FirebaseController.h"
#include "backend/session/SessionDataController.h"
#include "backend/signin/AuthenticationController.h"
#include "engine/app/Device.h"
#include "engine/data/AppSettings.h"
#include "engine/data/Preferences.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/util/CommonUtil.h"
#include "plugins/kivo/KivoActionExtension.h"

void UserController::StartUserAuthFlow(Callback<bool> onCompleteUserAuthFlow)
{
    if (!AppSettings::Bool("onlineMode"))
        return;
    const auto onSignedIn = [this, onComplete = std::move(onCompleteUserAuthFlow)](bool isSuccess)
    {
        if (isSuccess)
        {
            _isUserAuthFlowCompleted = true;
            OnUserAuthFlowCompleted.Raise();
        }
        SafeInvoke(onComplete, isSuccess);
    };
    if (IsUserHaveEmailPassword())
        StartUserLoginFlow(onSignedIn);
    else
        StartUserRegisterFlow(onSignedIn);
}

void UserController::SignInAtOnce()
{
    if (!_isUserAuthFlowCompleted)
        OnUserAuthFlowAwaited.Raise();
}

void UserController::StartUserLoginFlow(Callback<bool> onCompleteUserLoginFlow)
{
    const auto onSignedIn = [this, onComplete = std::move(onCompleteUserLoginFlow)](bool isSignedIn)
    {
        isSignedIn ? LoginUser(onComplete) : SafeInvoke(onComplete, false);
    };
    _firebaseController->SignIn(GetUserEmail(), GetUserPassword(), Guard(this, onSignedIn));
}

void UserController::StartUserRegisterFlow(Callback<bool> onCompleteUserRegisterFlow)
{
    StartRoutine(RegisterOncePetExists(std::move(onCompleteUserRegisterFlow)));
}

// The back end makes the same pet, from the seed that the device has drawn for it.
Routine UserController::RegisterOncePetExists(Callback<bool> onEnd)
{
    co_await While([this] { return GetShouldCreateDefaultPet(); });
    RegisterWithNewKeys(onEnd);
}

void UserController::RegisterWithNewKeys(const Callback<bool>& onEnd)
{
    const auto keys = AccountKeys::GenerateAndReturnRandomKeys();
    const auto onRegistered = [this, keys, onEnd](bool isRegistered)
    {
        if (isRegistered)
        {
            // Nothing else leads back to the account.
            SetUserEmailPassword(keys);
            Preferences::Save();
        }
        SafeInvoke(onEnd, isRegistered);
    };
    const auto email = keys.CreateAndReturnUserEmailFromKeys();
    const auto password = keys.CreateAndReturnUserPasswordFromKeys();
    const auto onSignedUp = [this, email, password, onRegistered, onEnd](bool isSignedUp)
    {
        isSignedUp ? RegisterUser(email, password, onRegistered) : SafeInvoke(onEnd, false);
    };
    _firebaseController->SignUp(email, password, Guard(this, onSignedUp));
}

void UserController::RegisterUser(const std::string& email, const SecretText& password, Callback<bool> onRegisterUser)
{
    NoteAdvertisingIdentifier();
    RegisterRequestDTO user;
    user.email = email;
    user.password = password;
    user.advertisementId = GetAdvertisementId();
    user.platform = CommonUtil::GetCurrentPlatform();
    user.osVersion = Device::System();
    user.firstApplicationVersion = user.currentApplicationVersion = AppSettings::Text("appVersion");
    user.generatePetCustomSeed = GetGeneratePetSeed();

    const auto onAnswer = [this, onEnd = std::move(onRegisterUser)](ReturnCodes, const LoginResponseDTO* answer)
    {
        if (answer)
            TakeOver(*answer);
        SafeInvoke(onEnd, answer != nullptr);
    };
    _authenticationController->RegisterUserRequest(user, Guard(this, onAnswer));
}

void UserController::LoginUser(Callback<bool> onLoginUser)
{
    NoteAdvertisingIdentifier();
    const auto changes = TellPowerUpsChanges();
    const auto onAnswer = [this, changes, onEnd = std::move(onLoginUser)](ReturnCodes code, const LoginResponseDTO* answer)
    {
        if (code == ReturnCodes::UserNotExist)
        {
            // The account has been deleted, maybe on another device. The next start registers a new player; the
            // running game still holds the old one's scores.
            ClearUser();
            return ControllerManager::Instance->RestartGame();
        }
        OnPowerUpsChangesAnswered(changes, code);
        if (answer)
            TakeOver(*answer);
        SafeInvoke(onEnd, answer != nullptr);
    };
    _authenticationController->LoginUserRequest(GetAdvertisementId(), AppSettings::Text("appVersion"), changes,
                                                Guard(this, onAnswer));
}

// Only the sign-in's answer brings one. All else in it stays out: it may be older than what the player does meanwhile.
void UserController::RenewThirdPartyJwt()
{
    const auto onAnswer = [this](ReturnCodes, const LoginResponseDTO* answer)
    {
        if (answer && answer->accountData)
            SetThirdPartyJwt(answer->accountData->thirdPartyJwt);
    };
    _authenticationController->LoginUserRequest(GetAdvertisementId(), AppSettings::Text("appVersion"), {},
                                                Guard(this, onAnswer));
}

void UserController::NoteAdvertisingIdentifier()
{
    if (_sessionDataController->HasAdvertisingIdentifier())
        SetAdvertisementId(_sessionDataController->AdvertisingIdentifier);
}

void UserController::TakeOver(const LoginResponseDTO& answer)
{
    if (answer.accountData)
        AssignAccountDataToLocalUserData(*answer.accountData);
    if (answer.petData)
        AssignPetDataToLocalUserData(*answer.petData);
    if (answer.coinData) // after the pet, which sets the daily cap
        AssignCoinDataToLocalUserData(*answer.coinData);
    if (answer.sessionData)
        AssignSessionDataToLocalUserData(*answer.sessionData);
    SetIsServerFirstSyncCompleted(true);
}
