#include "lobby/link/LobbyUdpController.h"

#include "backend/crypto/Cipher.h"
#include "backend/crypto/Secrets.h"
#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"

namespace
{
Serializer Reader(std::string& datagram)
{
    return {SerializationMode::Read, {reinterpret_cast<uint8_t*>(datagram.data()), datagram.size()}};
}
} // namespace

void LobbyUdpController::OnCreate()
{
    _networkController = ControllerManager::Instance->NetworkController;
}

void LobbyUdpController::InitializeLobbyUdp(const std::string& lobbyUdpAddress, int lobbyUdpPort)
{
    _lobbyUdpServerAddress = lobbyUdpAddress;
    _lobbyUdpServerPort = lobbyUdpPort;
    _isInitialized = true;
}

bool LobbyUdpController::IsConnectToLobbyUdpServerAvailable() const
{
    return _isInitialized && _networkController->IsNetworkConnectionAvailable();
}

void LobbyUdpController::ConnectToLobbyUdpServer()
{
    if (!IsConnectToLobbyUdpServerAvailable())
        return;
    if (!_lobbyUdpClient.Open(_lobbyUdpServerAddress, _lobbyUdpServerPort))
        return OnErrorOnUdp.Raise("There is no way to the game server.");
    SendInitialPingsToAppropriateServers();
    OnConnectToUdp.Raise();
}

// Any of them may get lost.
void LobbyUdpController::SendInitialPingsToAppropriateServers()
{
    for (int i = 0; i < 3; ++i)
        SendUdpSocketMessageWithoutConnect(PingLobbyRequestMessageDTO());
}

void LobbyUdpController::DisconnectFromLobbyUdpServer()
{
    if (!IsDisconnectFromLobbyUdpServerAvailable())
        return;
    _lobbyUdpClient.Close();
    OnDisconnectFromUdp.Raise();
}

bool LobbyUdpController::IsSendUdpSocketMessageAvailable() const
{
    return _lobbyUdpClient.IsOpen() && _networkController->IsNetworkConnectionAvailable();
}

void LobbyUdpController::SendGuarded(const Callback<>& write, const std::string& datagram)
{
    if (!IsSendUdpSocketMessageAvailable())
        return;
    try
    {
        write();
    }
    catch (const std::exception& failure)
    {
        return OnErrorOnUdp.Raise(failure.what());
    }
    if (!_lobbyUdpClient.Send(datagram))
        OnErrorOnUdp.Raise("The message can't be sent.");
}

void LobbyUdpController::SendEnciphered(const std::string& json)
{
    const auto& secrets = Secrets::Get();
    if (const auto text = Cipher::Encrypt(json, secrets.cipherIv, secrets.cipherKey))
        SendGuarded([] {}, *text);
}

// What came while the app was away tells of places that have long been left.
void LobbyUdpController::OnAppPause(bool isPaused)
{
    if (!isPaused)
        _lobbyUdpClient.DropWaiting();
}

void LobbyUdpController::ReceiveUdpSocketMessage()
{
    if (!IsReceiveUdpSocketMessageAvailable())
        return;
    auto datagram = _lobbyUdpClient.Receive();
    if (!datagram)
        return;
    try
    {
        DecryptAndParseLobbyMessage(*datagram);
    }
    catch (const std::exception& failure)
    {
        OnErrorOnUdp.Raise(failure.what());
    }
}

void LobbyUdpController::DecryptAndParseLobbyMessage(std::string& datagram)
{
    Serializer reader = Reader(datagram);
    switch (BaseLobbyResponseMessageDTO::Deserialize(reader).lobbyMessageType)
    {
    case ServerLobbyMessageTypes::JoinSelf: return Tell(OnJoinLobbySelfMessageReceive, datagram);
    case ServerLobbyMessageTypes::JoinOther: return Tell(OnJoinLobbyOtherMessageReceive, datagram);
    case ServerLobbyMessageTypes::LeaveSelf: return Tell(OnLeaveLobbySelfMessageReceive, datagram);
    case ServerLobbyMessageTypes::LeaveOther: return Tell(OnLeaveLobbyOtherMessageReceive, datagram);
    case ServerLobbyMessageTypes::ChangePetSelf: return Tell(OnChangePetLobbySelfMessageReceive, datagram);
    case ServerLobbyMessageTypes::ChangePetOther: return Tell(OnChangePetLobbyOtherMessageReceive, datagram);
    case ServerLobbyMessageTypes::UpdateClientState: return Tell(OnUpdateLobbyClientStateMessageReceive, datagram);
    case ServerLobbyMessageTypes::UpdateWorldState: return Tell(OnUpdateLobbyWorldStateMessageReceive, datagram);
    default: return;
    }
}

template <class Message>
void LobbyUdpController::Tell(Event<const Message&>& event, std::string& datagram)
{
    Serializer reader = Reader(datagram);
    event.Raise(Message::Deserialize(reader));
}
