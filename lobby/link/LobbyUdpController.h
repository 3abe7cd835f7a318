#pragma once
#include "engine/core/Event.h"
#include "engine/net/UdpSocket.h"
#include "engine/scene/Component.h"
#include "lobby/link/LobbyUdpMessages.h"
#include "plugins/kivo/KivoLogController.h"

class NetworkController;

// The datagrams of the lobby: says hello to the game server, and raises an event for each message that it
// sends, one a frame. What can't be read is told as an error, and nothing else changes.
class LobbyUdpController : public Component
{
public:
    Event<> OnConnectToUdp;
    Event<> OnDisconnectFromUdp;
    Event<const std::string&> OnErrorOnUdp;
    Event<const JoinLobbySelfResponseMessageDTO&> OnJoinLobbySelfMessageReceive;
    Event<const JoinLobbyOtherResponseMessageDTO&> OnJoinLobbyOtherMessageReceive;
    Event<const LeaveLobbySelfResponseMessageDTO&> OnLeaveLobbySelfMessageReceive;
    Event<const LeaveLobbyOtherResponseMessageDTO&> OnLeaveLobbyOtherMessageReceive;
    Event<const ChangePetLobbySelfResponseMessageDTO&> OnChangePetLobbySelfMessageReceive;
    Event<const ChangePetLobbyOtherResponseMessageDTO&> OnChangePetLobbyOtherMessageReceive;
    Event<const UpdateLobbyClientStateResponseMessageDTO&> OnUpdateLobbyClientStateMessageReceive;
    Event<const UpdateLobbyWorldStateResponseMessageDTO&> OnUpdateLobbyWorldStateMessageReceive;
    // Unused: no server sends these.
    Event<const StartEventCrystalRushResponseMessageDTO&> OnStartEventCrystalRushMessageReceive;
    Event<const FinishEventCrystalRushResponseMessageDTO&> OnFinishEventCrystalRushMessageReceive;
    Event<const UpdateEventCrystalRushResponseMessageDTO&> OnUpdateEventCrystalRushMessageReceive;

    void InitializeLobbyUdp(const std::string& lobbyUdpAddress, int lobbyUdpPort); // a numeric address
    bool IsConnectToLobbyUdpServerAvailable() const;
    void ConnectToLobbyUdpServer(); // instead of an older connection
    void SendInitialPingsToAppropriateServers();

    bool IsConnectedToLobbyUdpServer() const { return _lobbyUdpClient.IsOpen(); }
    void DisconnectFromLobbyUdpServer();
    void DestroyUdpClient() { _lobbyUdpClient.Close(); } // silently, and without a network too

    // All alike: there is a socket, and a network.
    bool IsSendUdpSocketMessageAvailable() const;
    bool IsSendUdpSocketMessageWithoutConnectAvailable() const { return IsSendUdpSocketMessageAvailable(); }
    bool IsReceiveUdpSocketMessageAvailable() const { return IsSendUdpSocketMessageAvailable(); }
    bool IsDisconnectFromLobbyUdpServerAvailable() const { return IsSendUdpSocketMessageAvailable(); }

    template <std::derived_from<BaseLobbyRequestMessageDTO> Message>
    void SendUdpSocketMessageWithoutConnect(const Message& message)
    {
        std::string datagram;
        SendGuarded([&]
        {
            datagram.resize(static_cast<size_t>(message.GetTotalBufferSize()) + 1); // fails on a text that is too long
            Serializer serializer(SerializationMode::Write, {reinterpret_cast<uint8_t*>(datagram.data()), datagram.size()});
            message.Serialize(serializer);
        }, datagram);
    }
    // As enciphered text.
    template <std::derived_from<BaseLobbyRequestMessageDTO> Message>
    void SendUdpSocketMessage(const Message& message)
    {
        SendEnciphered(ToJson(message));
    }

    void ReceiveUdpSocketMessage();

protected:
    void OnCreate() override;
    void OnUpdate() override { ReceiveUdpSocketMessage(); }
    void OnAppPause(bool isPaused) override;
    void OnDestroy() override { DestroyUdpClient(); }

private:
    void SendGuarded(const Callback<>& write, const std::string& datagram);
    void SendEnciphered(const std::string& json);
    void DecryptAndParseLobbyMessage(std::string& datagram);
    template <class Message>
    void Tell(Event<const Message&>& event, std::string& datagram);

    Ref<NetworkController> _networkController;
    KivoLogController _logController{KivoLogLevels::Log, "LobbyUdpController"};
    std::string _lobbyUdpServerAddress = "127.0.0.1";
    int _lobbyUdpServerPort = 9000;
    bool _isInitialized = false;
    UdpSocket _lobbyUdpClient;
};
