#include "lobby/chat/ChatUserController.h"

#include "engine/core/Console.h"
#include "lobby/chat/ChatSocketController.h"

void ChatUserController::OnCreate()
{
    auto& socket = *_chatSocketController;
    socket.OnConnectToSocket.Subscribe(this, [this] { OnConnectChatComplete.Raise(true); });
    socket.OnDisconnectFromSocket.Subscribe(this, [this] { OnDisconnectChatComplete.Raise(true); });
    socket.OnReconnectAttemptToSocket.Subscribe(this, [this] { OnReconnectChatStart.Raise(); });
    socket.OnReconnectToSocket.Subscribe(this, [this] { OnReconnectChatComplete.Raise(); });
    socket.OnReconnectFailToSocket.Subscribe(this, [this] { OnReconnectChatFail.Raise(); });
    socket.OnJoinChatSelfMessageReceive.Subscribe(this, &ChatUserController::OnJoinChatSelf);
    socket.OnJoinChatOtherMessageReceive.Subscribe(this, &ChatUserController::OnJoinChatOther);
    socket.OnLeaveChatSelfMessageReceive.Subscribe(this, &ChatUserController::OnLeaveChatSelf);
    socket.OnLeaveChatOtherMessageReceive.Subscribe(this, &ChatUserController::OnLeaveChatOther);
    socket.OnUpdateChatMessageReceive.Subscribe(this, &ChatUserController::OnUpdateChat);
}

void ChatUserController::ConnectChat()
{
    Console::Log("Sending Connect Chat Request!");
    OnConnectChatStart.Raise();
    _chatSocketController->ConnectToChatSocketServer();
}

void ChatUserController::DisconnectChat()
{
    Console::Log("Sending Disconnect Chat Request!");
    OnDisconnectChatStart.Raise();
    _chatSocketController->DisconnectFromChatSocketServer();
}

void ChatUserController::SendJoinChatRequest(const std::string& petName)
{
    OnJoinChatStart.Raise();
    _chatSocketController->SendSocketMessage(JoinChatRequestMessageDTO{{ClientChatMessageTypes::Join}, "", petName});
}

void ChatUserController::SendLeaveChatRequest()
{
    Console::Log("Sending Leave Chat Request!");
    OnLeaveChatStart.Raise();
    _chatSocketController->SendSocketMessage(LeaveChatRequestMessageDTO{{ClientChatMessageTypes::Leave}, ""});
}

bool ChatUserController::IsSendMessageAvailable() const
{
    return _chatSocketController->IsSendSocketMessageAvailable();
}

void ChatUserController::SendSendMessageRequest(const std::string& message)
{
    OnUpdateChatStart.Raise(message);
    _chatSocketController->SendSocketMessage(
        SendMessageChatRequestMessageDTO{{ClientChatMessageTypes::SendMessage}, "", message});
}

void ChatUserController::OnJoinChatSelf(const JoinChatSelfResponseMessageDTO& answer)
{
    if (!answer.isSuccess)
        return OnJoinChatComplete.Raise(false);
    ChatUserSessionId = answer.selfChatUser.id;
    _chatUsersDict.clear();
    for (const ChatUser& user : answer.otherChatUsers)
        if (user.id != ChatUserSessionId)
            _chatUsersDict[user.id] = user;
    SetChatUserStatus(true);
    OnJoinChatComplete.Raise(true);
}

void ChatUserController::OnJoinChatOther(const JoinChatOtherResponseMessageDTO& message)
{
    if (message.isSuccess && message.chatUser.id != ChatUserSessionId)
        _chatUsersDict[message.chatUser.id] = message.chatUser;
}

void ChatUserController::OnLeaveChatSelf(const LeaveChatSelfResponseMessageDTO& answer)
{
    if (answer.isSuccess)
        SetChatUserStatus(false);
    OnLeaveChatComplete.Raise(answer.isSuccess);
}

void ChatUserController::OnLeaveChatOther(const LeaveChatOtherResponseMessageDTO& message)
{
    if (message.isSuccess)
        _chatUsersDict.erase(message.id);
}

void ChatUserController::OnUpdateChat(const UpdateChatResponseMessageDTO& message)
{
    OnUpdateChatComplete.Raise(message.isSuccess, message.isSuccess ? &message : nullptr);
}
