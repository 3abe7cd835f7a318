#include "backend/account/UserController.h"

#include "backend/firebase/FirebaseController.h"
#include "backend/requests/NetworkController.h"
#include "engine/core/Format.h"
#include "foundation/util/CustomRandom.h"
#include "foundation/util/Utf8.h"

namespace
{
constexpr std::string_view GeneratedNicknameStart = "Pet";
constexpr size_t GeneratedNicknameLength = 8;
}

std::string UserController::GetUserId() const
{
    return _firebaseController ? _firebaseController->GetFirebaseUserId() : "";
}

AccountKeys UserController::GetAccountKeys() const
{
    return {_localUserData.Key1, _localUserData.Key2, _localUserData.Key3};
}

void UserController::SetUserEmailPassword(const AccountKeys& keys)
{
    _localUserData.Key1 = keys.Key1;
    _localUserData.Key2 = keys.Key2;
    _localUserData.Key3 = keys.Key3;
    SaveUserDataToLocal();
}

bool UserController::IsOnlineOperationsAvailable() const
{
    return _networkController->IsNetworkConnectionAvailable() && _isUserAuthFlowCompleted;
}

bool UserController::IsNicknameChanged() const
{
    const bool isGenerated = GetNickname().starts_with(GeneratedNicknameStart) &&
                             DecodeUtf8(GetNickname()).size() == GeneratedNicknameLength;
    return IsNicknameSet() && !isGenerated;
}

void UserController::SetNickname(const std::string& nickname)
{
    Store(_localUserData.Nickname, nickname);
    OnNicknameChanged.Raise(nickname);
}

void UserController::SetNicknameWithCustomRandom(int64_t generatePetCustomSeed)
{
    CustomRandom random(generatePetCustomSeed);
    Store(_localUserData.Nickname, Format("Pet{0}", random.NextRange(10000, 99999)));
}

void UserController::SetCountryCode(const std::string& countryCode)
{
    Store(_localUserData.CountryCode, countryCode);
    OnCountryCodeChanged.Raise(countryCode);
}

void UserController::SetCurrentRegionId(const std::string& currentRegionId)
{
    Store(_localUserData.CurrentRegionId, currentRegionId);
    OnCurrentRegionUpdated.Raise(currentRegionId);
}

void UserController::SetIsUserBlocked(bool isUserBlocked)
{
    if (GetIsUserBlocked() == isUserBlocked)
        return;
    Store(_localUserData.IsUserBlocked, isUserBlocked);
    OnUserBlocked.Raise(isUserBlocked);
}
