#pragma once
#include <list>
#include <string>

#include "tools/backend_server/players/Player.h"

// Everybody whom the back end knows, in one file. It is read whole and written whole.
class Players
{
public:
    // Throws when the file is there and can't be read: a new one would wipe out everybody.
    explicit Players(std::string file);

    const std::list<Player>& List() const { return _all; }
    Player& Add(const std::string& email);

    // Null when there is none.
    Player* FindByEmail(const std::string& email);
    Player* FindByToken(const std::string& token);
    Player* FindByLobbyToken(const std::string& token);
    template <class Condition>
    Player* Find(Condition fits)
    {
        for (Player& player : _all)
            if (fits(player))
                return &player;
        return nullptr;
    }

    // On the disk itself when it returns. Throws when that failed: the answer must not go out then.
    void Save();

private:
    std::string _file;
    std::string _written;
    std::list<Player> _all; // they stay where they are when others come
};
