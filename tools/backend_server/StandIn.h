#pragma once
#include "tools/backend_server/lobby/Lobby.h"

class GameSettings;

// All that the game talks to: the back end and the lobby. It listens from the beginning, and answers in Run.
class StandIn
{
public:
    explicit StandIn(const std::string& folder, int port = 0);

    std::string Address() const { return _http.Address(); }
    void AddTo(GameSettings& settings) const; // where it is, and what to trust
    [[noreturn]] void Run(const EnvelopeSecrets& secrets);

private:
    const std::string _folder;
    HttpServer _http;
    Lobby _lobby;
};
