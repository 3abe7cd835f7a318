#pragma once
#include <optional>

#include "tools/backend_server/lobby/Chat.h"
#include "tools/backend_server/lobby/DatagramDoor.h"
#include "tools/backend_server/lobby/RequestDoor.h"

// The island and its three doors: datagrams, requests and the chat. They listen from the beginning; Open
// lets players in.
class Lobby : public Listener
{
public:
    // Its certificate is written to this file, for the game to trust.
    explicit Lobby(const std::string& certificateFile);

    int DatagramPort() const { return _datagrams.Port(); }
    int RequestPort() const { return _https.Port(); }
    int ChatPort() const { return _chatServer.Port(); }

    void Open(const EnvelopeSecrets& secrets, TokenReader whoIs, FaultFinder findFault);

    void WaitFor(std::vector<pollfd>& sockets) const override;
    double NextStepAt() const override;
    void Step() override;

private:
    bool IsSomebodyThere() const { return !_island.Visitors().empty() || _datagrams.ListenerCount() > 0; }

    Certificate _certificate;
    HttpServer _https;
    DatagramDoor _datagrams;
    SocketIoServer _chatServer{"/lobbychat"};
    Island _island{SteadyNow()};
    std::optional<Envelope> _envelope;
    std::optional<RequestDoor> _requests;
    std::optional<Chat> _chat;
    double _nextStepAt = 0;
};
