#pragma once
#include "engine/net/SocketIoClient.h"
#include "engine/scene/Component.h"
#include "lobby/chat/ChatMessages.h"
#include "plugins/kivo/KivoLogController.h"

class NetworkController;
class UserController;

// The chat's connection to the game server: carries enciphered messages, and raises an event for each that
// comes. What can't be read is dropped. After a drop it comes back by itself, but not when the server has closed it.
class ChatSocketController : public Component
{
public:
    Event<> OnConnectToSocket;
    Event<> OnDisconnectFromSocket;
    Event<> OnReconnectAttemptToSocket;
    Event<> OnReconnectToSocket;
    Event<> OnReconnectFailToSocket; // the server has closed or refused it, and isn't asked again
    Event<const std::string&> OnErrorOnSocket;
    Event<const JoinChatSelfResponseMessageDTO&> OnJoinChatSelfMessageReceive;
    Event<const JoinChatOtherResponseMessageDTO&> OnJoinChatOtherMessageReceive;
    Event<const LeaveChatSelfResponseMessageDTO&> OnLeaveChatSelfMessageReceive;
    Event<const LeaveChatOtherResponseMessageDTO&> OnLeaveChatOtherMessageReceive;
    Event<const UpdateChatResponseMessageDTO&> OnUpdateChatMessageReceive;

    void InitializeChatSocket(const std::string& chatSocketAddress, int chatSocketPort);
    bool IsConnectToChatSocketServerAvailable() const;
    void ConnectToChatSocketServer(); // instead of an older connection, with the player's present token
    bool IsConnectedToChatSocketServer() const { return _chatSocket.IsConnected(); }
    bool IsDisconnectFromChatSocketServerAvailable() const { return IsSendSocketMessageAvailable(); }
    void DisconnectFromChatSocketServer();
    void DestroyChatSocket() { _chatSocket.Close(); }

    bool IsSendSocketMessageAvailable() const;
    template <std::derived_from<BaseChatRequestMessageDTO> Message>
    void SendSocketMessage(const Message& lobbyRequestMessage)
    {
        SendEnciphered(ToJson(lobbyRequestMessage));
    }

protected:
    void OnCreate() override;
    void OnUpdate() override { _chatSocket.Step(); }
    void OnDestroy() override { DestroyChatSocket(); }

private:
    void OnEnded(const std::string& what);
    void SendEnciphered(const std::string& json);
    void DecryptAndParseChatMessage(const std::string& text);

    Ref<UserController> _userController;
    Ref<NetworkController> _networkController;
    KivoLogController _logController{KivoLogLevels::Log, "ChatSocketController"};
    std::string _chatSocketServerAddress = "127.0.0.1";
    int _chatSocketServerPort = 8080;
    bool _isInitialized = false;
    SocketIoClient _chatSocket;
    std::string _lastEnd; // as it stands in the log
};
