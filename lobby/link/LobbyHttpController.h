#pragma once
#include "engine/net/HttpMessages.h"
#include "engine/scene/Component.h"
#include "lobby/link/LobbyHttpMessages.h"
#include "plugins/kivo/KivoLogController.h"

class NetworkController;
class UserController;

// Asks the game server to let the player in, out, change the pet or go to play. Each request is answered
// once, on a later frame; a failure is the answer's defaults. Of two requests of a kind both answers go to
// the second caller. Before InitializeLobbyHttp nothing is sent, and no answer comes. When the scene ends
// meanwhile, what was asked still reaches the server.
class LobbyHttpController : public Component
{
public:
    void InitializeLobbyHttp(const std::string& lobbyHttpAddress, int lobbyHttpPort, int lobbyHttpsPort);

    void JoinLobbyRequest(const LobbyPetDTO& pet, const LobbyClientPosition& lobbyClientPosition,
                          Callback<const JoinLobbyResponseDTO&> onComplete);
    void LeaveLobbyRequest(Callback<const LeaveLobbyResponseDTO&> onComplete);
    void ChangePetRequest(const LobbyPetDTO& pet, Callback<const ChangePetLobbyResponseDTO&> onComplete);
    void EnterMiniGameRequest(Callback<const EnterMiniGameLobbyResponseDTO&> onComplete);

protected:
    void OnCreate() override;

private:
    template <class Answer>
    void Send(const std::string& url, const std::string& json, Callback<const Answer&>& slot,
              Callback<const Answer&> onComplete);
    void PrepareLobbyRequest(const std::string& url, const std::string& json, Callback<const HttpResponse&> onAnswer);
    void RenewToken();
    template <class Answer>
    Answer ValidateAndParseResponse(const HttpResponse& response) const;

    Ref<NetworkController> _networkController;
    Ref<UserController> _userController;
    KivoLogController _logController{KivoLogLevels::Log, "LobbyHttpController"};
    std::string _joinLobbyUrl;
    std::string _leaveLobbyUrl;
    std::string _changePetUrl;
    std::string _enterMiniGameUrl;
    bool _isInitialized = false;
    double _nextRenewalAt = 0; // real seconds since the app started

    Callback<const JoinLobbyResponseDTO&> _onJoinLobbyComplete;
    Callback<const LeaveLobbyResponseDTO&> _onLeaveLobbyComplete;
    Callback<const ChangePetLobbyResponseDTO&> _onChangePetComplete;
    Callback<const EnterMiniGameLobbyResponseDTO&> _onEnterMiniGameComplete;
};
