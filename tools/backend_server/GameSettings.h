#pragma once
#include <map>
#include <string>
#include <variant>

#include "tools/backend_server/wire/Envelope.h"

// The settings file of a game that is to play with this server.
class GameSettings
{
public:
    // Throws when the file can't be read. Without one there are just the server's own settings.
    explicit GameSettings(const std::string& file);

    // New ones when the file has none.
    EnvelopeSecrets Secrets() const;

    void UseServer(const std::string& address);
    void TrustCertificate(const std::string& file);
    void UseNoServer();
    void UseSecrets(const EnvelopeSecrets& secrets);
    void Write(const std::string& file) const; // throws

private:
    std::string Text(const std::string& name) const;

    std::map<std::string, std::variant<bool, int, std::string>> _all;
};
