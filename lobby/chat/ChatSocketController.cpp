#include "lobby/chat/ChatSocketController.h"

#include "backend/account/UserController.h"
#include "backend/crypto/Cipher.h"
#include "backend/crypto/Secrets.h"
#include "backend/requests/NetworkController.h"
#include "engine/net/ServerAddress.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"

namespace
{
const std::string Namespace = "/lobbychat";
const std::string MessageEvent = "message";

struct Credentials
{
    SecretText token;

    RECORD_FIELDS(token)
};

// Plain http carries the player's token, so it may only reach this device.
std::string AddressOf(const std::string& host, int port)
{
    const bool isThisDevice = host == "127.0.0.1" || host == "::1";
    return ServerAddress(isThisDevice ? "http" : "https", host, port);
}

template <class Message>
void Tell(Event<const Message&>& event, const std::string& json)
{
    Message message;
    if (FromJson(json, message))
        event.Raise(message);
}
} // namespace

void ChatSocketController::OnCreate()
{
    _userController = ControllerManager::Instance->UserController;
    _networkController = ControllerManager::Instance->NetworkController;

    _chatSocket.Connected.Subscribe(this, [this]
    {
        _lastEnd = "";
        OnConnectToSocket.Raise();
    });
    _chatSocket.Disconnected.Subscribe(this, [this](const std::string& reason)
    {
        OnDisconnectFromSocket.Raise();
        OnEnded("The chat has ended: " + reason);
    });
    _chatSocket.Failed.Subscribe(this, [this](const std::string& reason)
    {
        OnErrorOnSocket.Raise(reason);
        OnEnded("There is no chat: " + reason);
    });
    _chatSocket.ReconnectAttempted.Subscribe(this, [this] { OnReconnectAttemptToSocket.Raise(); });
    _chatSocket.Reconnected.Subscribe(this, [this] { OnReconnectToSocket.Raise(); });
    _chatSocket.Received.Subscribe(this, [this](const std::string& event, const std::string& text)
    {
        if (event == MessageEvent)
            DecryptAndParseChatMessage(text);
    });
}

// Attempts that fail for the same reason are one line in the log.
void ChatSocketController::OnEnded(const std::string& what)
{
    if (std::exchange(_lastEnd, what) != what)
        ControllerManager::Instance->SupportLogController->Log(what, typeid(*this), SupportLogType::INFO);
    if (!_chatSocket.ComesBack())
        OnReconnectFailToSocket.Raise();
}

void ChatSocketController::InitializeChatSocket(const std::string& chatSocketAddress, int chatSocketPort)
{
    _chatSocketServerAddress = chatSocketAddress;
    _chatSocketServerPort = chatSocketPort;
    _isInitialized = true;
}

bool ChatSocketController::IsConnectToChatSocketServerAvailable() const
{
    return _isInitialized && _networkController->IsNetworkConnectionAvailable();
}

void ChatSocketController::ConnectToChatSocketServer()
{
    if (IsConnectToChatSocketServerAvailable())
        _chatSocket.Open(AddressOf(_chatSocketServerAddress, _chatSocketServerPort), Namespace,
                         ToJson(Credentials{_userController->GetThirdPartyJwt()}));
}

void ChatSocketController::DisconnectFromChatSocketServer()
{
    if (!IsDisconnectFromChatSocketServerAvailable())
        return;
    _chatSocket.Close();
    OnDisconnectFromSocket.Raise();
}

// A restart leaves no registry, but the last word still has to go out.
bool ChatSocketController::IsSendSocketMessageAvailable() const
{
    return IsConnectedToChatSocketServer() && (!_networkController || _networkController->IsNetworkConnectionAvailable());
}

void ChatSocketController::SendEnciphered(const std::string& json)
{
    if (!IsSendSocketMessageAvailable())
        return;
    const auto& secrets = Secrets::Get();
    if (const auto text = Cipher::Encrypt(json, secrets.cipherIv, secrets.cipherKey))
        _chatSocket.Send(MessageEvent, *text);
}

void ChatSocketController::DecryptAndParseChatMessage(const std::string& text)
{
    const auto& secrets = Secrets::Get();
    const auto json = Cipher::Decrypt(text, secrets.cipherIv, secrets.cipherKey);
    BaseChatResponseMessageDTO message;
    if (!json || !FromJson(*json, message))
        return;
    switch (message.chatMessageType)
    {
    case ServerChatMessageTypes::JoinSelf: return Tell(OnJoinChatSelfMessageReceive, *json);
    case ServerChatMessageTypes::JoinOther: return Tell(OnJoinChatOtherMessageReceive, *json);
    case ServerChatMessageTypes::LeaveSelf: return Tell(OnLeaveChatSelfMessageReceive, *json);
    case ServerChatMessageTypes::LeaveOther: return Tell(OnLeaveChatOtherMessageReceive, *json);
    case ServerChatMessageTypes::UpdateChat: return Tell(OnUpdateChatMessageReceive, *json);
    default: return;
    }
}
