#include "tools/backend_server/GameSettings.h"

#include <stdexcept>

#include "engine/data/Files.h"
#include "engine/data/Record.h"

GameSettings::GameSettings(const std::string& file)
{
    std::string text;
    std::string error = "it can't be opened";
    if (!file.empty() && (!ReadFile(file, text) || !FromJson(text, _all, &error)))
        throw std::runtime_error(file + ": " + error);
}

EnvelopeSecrets GameSettings::Secrets() const
{
    const auto secrets =
        EnvelopeSecrets::Read(Text("backEndCipherKey"), Text("backEndCipherIv"), Text("backEndHashConstant"));
    return secrets ? *secrets : EnvelopeSecrets::New();
}

void GameSettings::UseServer(const std::string& address)
{
    _all["onlineMode"] = true;
    _all["serverUrl"] = address;
    _all["allowLoopbackHttp"] = true;
}

void GameSettings::TrustCertificate(const std::string& file)
{
    _all["extraCertificatesFile"] = file;
}

void GameSettings::UseNoServer()
{
    _all["onlineMode"] = false;
}

void GameSettings::UseSecrets(const EnvelopeSecrets& secrets)
{
    _all["backEndCipherKey"] = secrets.HexKey();
    _all["backEndCipherIv"] = secrets.HexIv();
    _all["backEndHashConstant"] = secrets.HashConstant;
}

void GameSettings::Write(const std::string& file) const
{
    if (!ReplaceFile(file, ToJson(_all)))
        throw std::runtime_error(file + " can't be written");
}

std::string GameSettings::Text(const std::string& name) const
{
    const auto found = _all.find(name);
    const auto* const text = found == _all.end() ? nullptr : std::get_if<std::string>(&found->second);
    return text ? *text : "";
}
