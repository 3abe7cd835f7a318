#include "backend/account/UserController.h"

#include "backend/requests/NetworkController.h"
#include "engine/core/Format.h"
#include "foundation/util/CustomRandom.h"
#include "foundation/util/Utf8.h"

namespace
{
constexpr std::string_view GeneratedNicknameStart = "Pet";
constexpr size_t GeneratedNicknameLength = 8;
}

void UserController::SetUserAuthFlowCompleted()
{
    _isUserAuthFlowCompleted = true;
    OnUserAuthFlowCompleted.Raise();
}

bool UserController::IsUserHaveEmailPassword() const
{
    return !_localUserData.Key1.empty() && !_localUserData.Key2.empty() && !_localUserData.Key3.empty();
}

std::string UserController::GetUserEmail() const
{
    return CreateAndReturnUserEmailFromKeys(_localUserData.Key1, _localUserData.Key2);
}

SecretText UserController::GetUserPassword() const
{
    return CreateAndReturnUserPasswordFromKeys(_localUserData.Key3);
}

void UserController::SetUserEmailPassword(const std::string& key1, const std::string& key2, const std::string& key3)
{
    _localUserData.Key1 = key1;
    _localUserData.Key2 = key2;
    _localUserData.Key3 = key3;
    SaveUserDataToLocal();
}

std::string UserController::CreateAndReturnUserEmailFromKeys(const std::string& key1, const std::string& key2)
{
    return Format("{0}@{1}.com", key1, key2);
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
