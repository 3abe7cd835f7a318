#pragma once
#include <map>

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "lobby/chat/ChatMessages.h"

class ChatSocketController;

// The player's presence in the chat, and who else is there. Each step is told by an event.
class ChatUserController : public Component
{
public:
    // Set by the scene.
    Ref<ChatSocketController> _chatSocketController;

    Event<> OnConnectChatStart;
    Event<bool> OnConnectChatComplete;
    Event<> OnDisconnectChatStart;
    Event<bool> OnDisconnectChatComplete;
    Event<> OnReconnectChatStart;
    Event<> OnReconnectChatComplete;
    Event<> OnReconnectChatFail;
    Event<> OnJoinChatStart;
    Event<bool> OnJoinChatComplete;
    Event<> OnLeaveChatStart;
    Event<bool> OnLeaveChatComplete;
    Event<const std::string&> OnUpdateChatStart;
    Event<bool, const UpdateChatResponseMessageDTO*> OnUpdateChatComplete; // null when it went wrong

    std::string ChatUserSessionId; // the player's own; "" until joined

    void ConnectChat();
    void DisconnectChat();
    void SendJoinChatRequest(const std::string& petName);
    void SendLeaveChatRequest();
    bool IsSendMessageAvailable() const;
    void SendSendMessageRequest(const std::string& message);

    void SetChatUserStatus(bool status) { _chatUserStatus = status; }
    bool HasJoined() const { return _chatUserStatus; }
    const std::map<std::string, ChatUser>& Others() const { return _chatUsersDict; }

protected:
    void OnCreate() override;
    void OnDisable() override { SendLeaveChatRequest(); }

private:
    void OnJoinChatSelf(const JoinChatSelfResponseMessageDTO& answer);
    void OnJoinChatOther(const JoinChatOtherResponseMessageDTO& message);
    void OnLeaveChatSelf(const LeaveChatSelfResponseMessageDTO& answer);
    void OnLeaveChatOther(const LeaveChatOtherResponseMessageDTO& message);
    void OnUpdateChat(const UpdateChatResponseMessageDTO& message);

    bool _chatUserStatus = false;
    std::map<std::string, ChatUser> _chatUsersDict; // the others, by their ids
};
