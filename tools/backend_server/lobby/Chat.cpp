#include "tools/backend_server/lobby/Chat.h"

#include "engine/data/Record.h"
#include "tools/backend_server/players/ReturnCode.h"

namespace
{
enum Said
{
    Joins = 10,
    Leaves = 20,
    Speaks = 50
};

enum Heard
{
    JoinSelf = 110,
    JoinOther = 120,
    LeaveSelf = 130,
    LeaveOther = 140,
    Update = 200
};

struct Request
{
    int32_t chatMessageType = 0;
    std::string name;
    std::string message;
    RECORD_FIELDS(chatMessageType, name, message)
};

struct User
{
    std::string id;
    std::string name;
    RECORD_FIELDS(id, name)
};

struct Answer
{
    bool isSuccess = true;
    int32_t returnCode = Ok;
    int32_t chatMessageType = 0;
    RECORD_FIELDS(isSuccess, returnCode, chatMessageType)
};

struct JoinSelfAnswer : Answer
{
    User selfChatUser;
    std::vector<User> otherChatUsers;
    RECORD_FIELDS_AFTER(Answer, selfChatUser, otherChatUsers)
};

struct JoinOtherAnswer : Answer
{
    User chatUser;
    RECORD_FIELDS_AFTER(Answer, chatUser)
};

struct LeaveAnswer : Answer
{
    std::string id;
    RECORD_FIELDS_AFTER(Answer, id)
};

struct Words
{
    std::string id;
    std::string lastMessage;
    RECORD_FIELDS(id, lastMessage)
};

struct UpdateAnswer : Answer
{
    Words chatMessagePayload;
    RECORD_FIELDS_AFTER(Answer, chatMessagePayload)
};

constexpr const char* Event = "message";
}

Chat::Chat(Island& island, const Envelope& envelope, SocketIoServer& server)
    : _island(island), _envelope(envelope), _server(server)
{
    _server.OnEvent = [this](SocketIoServer::Guest& guest, const std::string& event, const std::string& text)
    {
        if (event == Event)
            OnMessage(guest, text);
    };
    _server.OnGone = [this](SocketIoServer::Guest& guest)
    {
        if (!_server.IsThere(guest.Id()))
            Leave(guest.Id());
    };
    _island.IsListening = [this](const std::string& id) { return _server.IsThere(id); };
    _island.OnSaid = [this](const std::string& id, const std::string& words)
    {
        SendToAll(UpdateAnswer{{.chatMessageType = Update}, {id, words}});
    };
}

void Chat::OnMessage(SocketIoServer::Guest& guest, const std::string& text)
{
    const auto json = _envelope.Decipher(text);
    Request request;
    if (!json || !FromJson(*json, request))
        return;
    if (request.chatMessageType == Joins)
        Join(guest, request.name);
    else if (request.chatMessageType == Leaves)
    {
        Leave(guest.Id());
        Send(guest, LeaveAnswer{{.chatMessageType = LeaveSelf}, guest.Id()});
    }
    else if (request.chatMessageType == Speaks && _names.contains(guest.Id()))
        _island.Say(guest.Id(), request.message, SteadyNow());
}

void Chat::Join(SocketIoServer::Guest& guest, const std::string& name)
{
    JoinSelfAnswer answer{{.chatMessageType = JoinSelf}, {guest.Id(), name}, {}};
    for (const Stroller& stroller : _island.Strollers())
        answer.otherChatUsers.push_back({stroller.Id, stroller.Pet.name});
    for (const auto& [id, otherName] : _names)
        if (id != guest.Id())
            answer.otherChatUsers.push_back({id, otherName});
    _names[guest.Id()] = name;
    Send(guest, answer);
    SendToAll(JoinOtherAnswer{{.chatMessageType = JoinOther}, {guest.Id(), name}}, guest.Id());
}

void Chat::Leave(const std::string& id)
{
    if (_names.erase(id))
        SendToAll(LeaveAnswer{{.chatMessageType = LeaveOther}, id}, id);
}

template <class Message>
void Chat::Send(SocketIoServer::Guest& guest, const Message& message) const
{
    guest.Send(Event, _envelope.Encipher(ToJson(message)));
}

template <class Message>
void Chat::SendToAll(const Message& message, const std::string& butNotTo)
{
    for (SocketIoServer::Guest& guest : _server.Guests())
        if (_names.contains(guest.Id()) && guest.Id() != butNotTo)
            Send(guest, message);
}
