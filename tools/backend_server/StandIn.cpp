#include "tools/backend_server/StandIn.h"

#include <filesystem>

#include "tools/backend_server/BackendServer.h"
#include "tools/backend_server/GameSettings.h"

namespace
{
std::string CertificateIn(const std::string& folder)
{
    return std::filesystem::absolute(folder) / "certificate.pem";
}
}

StandIn::StandIn(const std::string& folder, int port) : _folder(folder), _http(port), _lobby(CertificateIn(folder))
{
}

void StandIn::AddTo(GameSettings& settings) const
{
    settings.UseServer(Address());
    settings.TrustCertificate(CertificateIn(_folder));
}

void StandIn::Run(const EnvelopeSecrets& secrets)
{
    BackendServer server(_folder, secrets);
    _http.OnRequest = [&](const HttpRequest& request) { return server.Answer(request); };
    _lobby.Open(secrets, [&](const std::string& token) { return server.PlayerWithLobbyToken(token); },
                [&](const std::string& path) { return server.TakeFaultFor(path); });
    TheLobby = {_lobby.DatagramPort(), _lobby.RequestPort(), _lobby.ChatPort()};
    Listener::RunAll({&_http, &_lobby});
}
