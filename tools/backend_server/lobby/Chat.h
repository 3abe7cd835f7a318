#pragma once
#include "tools/backend_server/lobby/Island.h"
#include "tools/backend_server/wire/Envelope.h"
#include "tools/backend_server/wire/SocketIoServer.h"

// The island's chat: words go to everybody, also to who said them. A player has one id there and on the island.
class Chat
{
public:
    Chat(Island& island, const Envelope& envelope, SocketIoServer& server);

private:
    void OnMessage(SocketIoServer::Guest& guest, const std::string& text);
    void Join(SocketIoServer::Guest& guest, const std::string& name);
    void Leave(const std::string& id);
    template <class Message>
    void Send(SocketIoServer::Guest& guest, const Message& message) const;
    template <class Message>
    void SendToAll(const Message& message, const std::string& butNotTo = "");

    Island& _island;
    const Envelope& _envelope;
    SocketIoServer& _server;
    std::map<std::string, std::string> _names; // of those who have joined, by their ids
};
