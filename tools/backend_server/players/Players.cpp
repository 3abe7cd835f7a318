/*
 * Keeps all players in memory and mirrors them in a JSON file. The constructor loads the file, the
 * Find methods hand out pointers for changing players in place, and Save writes the result.
 * Changes are lost unless Save follows them.
 */
#include "tools/backend_server/players/Players.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>

#include "engine/core/Random.h"
#include "engine/data/Files.h"
#include "tools/backend_server/wire/Encoding.h"

Players::Players(std::string file) : _file(std::move(file))
{
    std::string error = "it can't be opened";
    // A missing file means a start with no players.
    if (std::filesystem::exists(_file) && (!ReadFile(_file, _written) || !FromJson(_written, _all, &error)))
        throw std::runtime_error(_file + ": " + error);
}

Player& Players::Add(const std::string& email)
{
    // Doesn't look whether the email is taken; that is up to the caller.
    Player& player = _all.emplace_back();
    player.userId = Entropy::NewGuid();
    player.email = email;
    return player;
}

Player* Players::FindByEmail(const std::string& email)
{
    return Find([&](const Player& player) { return player.email == email; });
}

Player* Players::FindByToken(const std::string& token)
{
    const std::string hash = TokenHash(token);
    return token.empty() ? nullptr : Find([&](const Player& player)
    {
        return std::find(player.tokenHashes.begin(), player.tokenHashes.end(), hash) != player.tokenHashes.end();
    });
}

Player* Players::FindByLobbyToken(const std::string& token)
{
    const std::string hash = TokenHash(token);
    return token.empty() ? nullptr : Find([&](const Player& player) { return player.lobbyTokenHash == hash; });
}

void Players::Save()
{
    std::string text = ToJson(_all);
    // Compared with the text last read or written, so requests that changed nothing cost no write.
    if (text == _written)
        return;
    if (!ReplaceFile(_file, text))
        throw std::runtime_error(_file + " can't be written");
    // Only after the write has succeeded: otherwise the next Save would take the text for written
    // and skip it.
    _written = std::move(text);
}
