#pragma once
#include <string>
#include <vector>

#include "backend/records/ReturnCodes.h"
#include "engine/data/Record.h"

// What the chat says and hears, each an enciphered JSON text.

enum class ClientChatMessageTypes
{
    Join = 10,
    Leave = 20,
    SendMessage = 50
};

enum class ServerChatMessageTypes
{
    Welcome = 100,
    JoinSelf = 110,
    JoinOther = 120,
    LeaveSelf = 130,
    LeaveOther = 140,
    Reconnect = 150,
    UpdateChat = 200
};

struct ChatUser
{
    std::string id;
    std::string name;

    RECORD_FIELDS(id, name)
};

struct ChatMessagePayload
{
    std::string id; // of who says it
    std::string lastMessage;

    RECORD_FIELDS(id, lastMessage)
};

// The server knows by itself who speaks: ids stay empty.

struct BaseChatRequestMessageDTO
{
    ClientChatMessageTypes chatMessageType{};

    RECORD_FIELDS(chatMessageType)
};

struct JoinChatRequestMessageDTO : BaseChatRequestMessageDTO
{
    std::string id;
    std::string name; // of the pet

    RECORD_FIELDS_AFTER(BaseChatRequestMessageDTO, id, name)
};

struct LeaveChatRequestMessageDTO : BaseChatRequestMessageDTO
{
    std::string id;

    RECORD_FIELDS_AFTER(BaseChatRequestMessageDTO, id)
};

struct SendMessageChatRequestMessageDTO : BaseChatRequestMessageDTO
{
    std::string id;
    std::string message;

    RECORD_FIELDS_AFTER(BaseChatRequestMessageDTO, id, message)
};

struct BaseChatResponseMessageDTO
{
    bool isSuccess = false;
    ReturnCodes returnCode = ReturnCodes::NotSent;
    ServerChatMessageTypes chatMessageType = ServerChatMessageTypes::Welcome;

    RECORD_FIELDS(isSuccess, returnCode, chatMessageType)
};

struct JoinChatSelfResponseMessageDTO : BaseChatResponseMessageDTO
{
    ChatUser selfChatUser;
    std::vector<ChatUser> otherChatUsers;

    RECORD_FIELDS_AFTER(BaseChatResponseMessageDTO, selfChatUser, otherChatUsers)
};

struct JoinChatOtherResponseMessageDTO : BaseChatResponseMessageDTO
{
    ChatUser chatUser;

    RECORD_FIELDS_AFTER(BaseChatResponseMessageDTO, chatUser)
};

struct LeaveChatSelfResponseMessageDTO : BaseChatResponseMessageDTO
{
    std::string id;

    RECORD_FIELDS_AFTER(BaseChatResponseMessageDTO, id)
};

using LeaveChatOtherResponseMessageDTO = LeaveChatSelfResponseMessageDTO;

struct UpdateChatResponseMessageDTO : BaseChatResponseMessageDTO
{
    ChatMessagePayload chatMessagePayload;

    RECORD_FIELDS_AFTER(BaseChatResponseMessageDTO, chatMessagePayload)
};
