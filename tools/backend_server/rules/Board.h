#pragma once
#include <string>
#include <vector>

#include "tools/backend_server/players/Player.h"

struct Standing
{
    std::string UserId;
    std::string Nickname;
    std::string CountryCode;
    std::string PetJson;
    int32_t Rank = 0;
    int32_t Score = 0;
};

// The board of a game for one player: the first three, the player, and whoever stands near by. A player
// without a score sees the best.
std::vector<Standing> BoardFor(const Player& player, int32_t minigameType, const std::string& board, int32_t score);
