#include "lobby/link/LobbyHttpController.h"

#include "backend/account/UserController.h"
#include "backend/crypto/Cipher.h"
#include "backend/crypto/Secrets.h"
#include "backend/messages/BaseMessages.h"
#include "backend/requests/NetworkController.h"
#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "engine/net/ServerAddress.h"
#include "foundation/registry/ControllerManager.h"
#include "plugins/kivo/KivoActionExtension.h"

void LobbyHttpController::OnCreate()
{
    _networkController = ControllerManager::Instance->NetworkController;
    _userController = ControllerManager::Instance->UserController;
}

// Only the secure port is ever used.
void LobbyHttpController::InitializeLobbyHttp(const std::string& lobbyHttpAddress, int, int lobbyHttpsPort)
{
    const std::string base = ServerAddress("https", lobbyHttpAddress, lobbyHttpsPort);
    _joinLobbyUrl = base + "/lobby/joinLobby";
    _leaveLobbyUrl = base + "/lobby/leaveLobby";
    _changePetUrl = base + "/lobby/changePet";
    _enterMiniGameUrl = base + "/lobby/enterMiniGame";
    _isInitialized = true;
}

void LobbyHttpController::JoinLobbyRequest(const LobbyPetDTO& pet, const LobbyClientPosition& lobbyClientPosition,
                                           Callback<const JoinLobbyResponseDTO&> onComplete)
{
    Send(_joinLobbyUrl, ToJson(JoinLobbyRequestDTO{pet, lobbyClientPosition}), _onJoinLobbyComplete,
         std::move(onComplete));
}

void LobbyHttpController::LeaveLobbyRequest(Callback<const LeaveLobbyResponseDTO&> onComplete)
{
    Send(_leaveLobbyUrl, ToJson(LeaveLobbyRequestDTO()), _onLeaveLobbyComplete, std::move(onComplete));
}

void LobbyHttpController::ChangePetRequest(const LobbyPetDTO& pet,
                                           Callback<const ChangePetLobbyResponseDTO&> onComplete)
{
    Send(_changePetUrl, ToJson(ChangePetLobbyRequestDTO{pet}), _onChangePetComplete, std::move(onComplete));
}

void LobbyHttpController::EnterMiniGameRequest(Callback<const EnterMiniGameLobbyResponseDTO&> onComplete)
{
    Send(_enterMiniGameUrl, ToJson(EnterMiniGameLobbyRequestDTO()), _onEnterMiniGameComplete, std::move(onComplete));
}

template <class Answer>
void LobbyHttpController::Send(const std::string& url, const std::string& json, Callback<const Answer&>& slot,
                               Callback<const Answer&> onComplete)
{
    if (!_isInitialized)
        return;
    slot = std::move(onComplete);
    PrepareLobbyRequest(url, json, [this, &slot](const HttpResponse& response)
    {
        SafeInvoke(slot, ValidateAndParseResponse<Answer>(response));
    });
}

void LobbyHttpController::PrepareLobbyRequest(const std::string& url, const std::string& json,
                                              Callback<const HttpResponse&> onAnswer)
{
    _logController.Log(Format("PrepareLobbyRequest -> URL: {0} - Data JSON: {1} ", url.substr(url.find("/lobby/")), json));
    const auto& secrets = Secrets::Get();
    const auto enciphered = Cipher::Encrypt(json, secrets.cipherIv, secrets.cipherKey);

    // Without an address nothing leaves, and the caller hears that it failed.
    HttpRequest request{.address = enciphered ? url : "", .connectTimeout = 3, .timeout = 5};
    request.headers = {{"Content-Type", "application/json; charset=UTF-8"},
                       {"Authorization", "Bearer " + _userController->GetThirdPartyJwt()}};
    request.body = ToJson(EncryptedRequestDTO{enciphered.value_or("")});
    const auto onResponse = [this, onAnswer = std::move(onAnswer)](const HttpResponse& response)
    {
        if (response.status == 401)
            RenewToken();
        onAnswer(response);
    };
    _networkController->Post(std::move(request), Guard(this, onResponse));
}

// A game that nobody closes outlives it.
void LobbyHttpController::RenewToken()
{
    constexpr double shortestPause = 60; // a server that refuses everybody would refuse the next one, too
    if (Time::SinceStart() < _nextRenewalAt)
        return;
    _nextRenewalAt = Time::SinceStart() + shortestPause;
    _userController->RenewThirdPartyJwt();
}

template <class Answer>
Answer LobbyHttpController::ValidateAndParseResponse(const HttpResponse& response) const
{
    if (response.status != 200 || response.body.empty())
        return {};

    const auto fail = [this](const std::string& reason)
    {
        _logController.Log(KivoLogLevels::Error, "ValidateAndParseResponse -> Exception: " + reason);
        return Answer();
    };
    EncryptedResponseDTO envelope;
    std::string error;
    if (!FromJson(response.body, envelope, &error))
        return fail(error);
    const auto& secrets = Secrets::Get();
    const auto json = Cipher::Decrypt(envelope.encryptedResponseJson, secrets.cipherIv, secrets.cipherKey);
    Answer answer;
    if (!json || !FromJson(*json, answer, &error))
        return fail(json ? error : "it can't be deciphered");
    return answer;
}
