/*
 * Builds a leaderboard of 20 rows: the first three ranks, then 17 ranks around the player, who is
 * ranked among invented players. Without a score above 0 the player isn't listed, and the rows are
 * ranks 1 to 20.
 */
#include "tools/backend_server/rules/Board.h"

#include <algorithm>

#include "tools/backend_server/rules/InventedPlayers.h"

namespace
{
constexpr int Rows = 20;
constexpr int Podium = 3;

Standing StandingOf(const InventedPlayers::Person& person, int rank)
{
    return {person.UserId, person.Nickname, person.CountryCode, ToJson(person.Pet()), rank, person.Score};
}

Standing StandingOf(const Player& player, int rank, int32_t score)
{
    const PetDTO* const pet = player.EquippedPet();
    return {player.userId, player.nickname, "", pet ? ToJson(*pet) : "", rank, score};
}
}

std::vector<Standing> BoardFor(const Player& player, int32_t minigameType, const std::string& board, int32_t score)
{
    const InventedPlayers invented(minigameType, board);
    const auto& others = invented.All();
    const int myRank = score > 0 ? invented.RankOf(score) : 0;
    const int lastRank = static_cast<int>(others.size()) + (score > 0 ? 1 : 0);
    // With 100 others and rank 50 this gives 40, so ranks 40 to 56 follow the podium; with rank
    // 101 it stops at 85. lastRank must be at least 20, or the bounds would cross.
    const int firstNearMe = std::clamp(myRank - Rows / 2, Podium + 1, lastRank - (Rows - Podium) + 1);

    std::vector<Standing> standings;
    for (int rank = 1; standings.size() < Rows; rank = rank == Podium ? firstNearMe : rank + 1)
    {
        // Leaves the player out of the count: with rank 50, rank 49 takes index 48 and rank 51
        // index 49.
        const int othersBefore = rank - 1 - (myRank > 0 && myRank < rank ? 1 : 0);
        standings.push_back(rank == myRank ? StandingOf(player, rank, score)
                                           : StandingOf(others[static_cast<size_t>(othersBefore)], rank));
    }
    return standings;
}
