#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "backend/records/PetDTO.h"

// The others on a board: always the same for the same game and week, the best first.
class InventedPlayers
{
public:
    struct Person
    {
        std::string UserId;
        std::string Nickname;
        std::string CountryCode;
        int32_t Score = 0;
        int64_t PetSeed = 0;

        PetDTO Pet() const;
    };

    InventedPlayers(int32_t minigameType, const std::string& board);

    const std::vector<Person>& All() const { return _all; }
    int RankOf(int32_t score) const; // of somebody else, who stands before those with the same score

    // Whoever is third has at least what stands at 3, whatever the week.
    static int32_t ScoreAt(double place, int32_t minigameType);

    // The best pets of all players in the world.
    static std::vector<PetDTO> BestPets();

private:
    std::vector<Person> _all;
};
