#include "tools/backend_server/lobby/Lobby.h"

#include "engine/data/Record.h"

namespace
{
struct Credentials
{
    std::string token;
    RECORD_FIELDS(token)
};
}

Lobby::Lobby(const std::string& certificateFile) : _certificate(certificateFile), _https(0, _certificate.Context.get())
{
}

void Lobby::Open(const EnvelopeSecrets& secrets, TokenReader whoIs, FaultFinder findFault)
{
    _envelope.emplace(secrets);
    _requests.emplace(_island, *_envelope, whoIs, std::move(findFault));
    _chat.emplace(_island, *_envelope, _chatServer);
    _https.OnRequest = [this](const HttpRequest& request) { return _requests->Answer(request); };
    _chatServer.WhoIs = [whoIs](const std::string& json)
    {
        Credentials credentials;
        FromJson(json, credentials);
        return whoIs(credentials.token);
    };
}

void Lobby::WaitFor(std::vector<pollfd>& sockets) const
{
    _https.WaitFor(sockets);
    _datagrams.WaitFor(sockets);
    _chatServer.WaitFor(sockets);
}

// An island without guests stands still, and takes no time.
double Lobby::NextStepAt() const
{
    return std::min({_https.NextStepAt(), _chatServer.NextStepAt(), IsSomebodyThere() ? _nextStepAt : Never});
}

void Lobby::Step()
{
    _https.Step();
    _datagrams.Step();
    _chatServer.Step();
    const double now = SteadyNow();
    if (!IsSomebodyThere() || now < _nextStepAt)
        return;
    _nextStepAt = std::max(_nextStepAt + Island::StepSeconds, now);
    _island.Step(now);
    _datagrams.Tell(_island);
}
