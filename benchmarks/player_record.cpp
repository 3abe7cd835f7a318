// What the end of a game costs: it changes the player record thirteen times, and saves it.
#include <cstdio>

#include "backend/account/UserValues.h"
#include "benchmarks/Milliseconds.h"
#include "engine/data/Preferences.h"

namespace
{
constexpr int Games = 2000;
constexpr int ChangesOfAGame = 13;

// Some weeks into the game: pets, boards and a handful of things to tell the back end.
class PlayedRecord : public UserValues
{
public:
    explicit PlayedRecord(int pets)
    {
        _localUserData = User("45", 1'700'000'000);
        _isUserDataLoaded = true;

        PetDTO pet;
        pet.petId = "0b2f6a1e-5a0f-4c39-9d8e-3f2b8f0c1a77";
        pet.name = "Pet98540";
        pet.mainBodyColor = {"Main Color", 0, {128, 201, 231, 255}};
        for (int i = 0; i < pets; i++)
            _localUserData.PetInventory.push_back(std::make_shared<PetDTO>(pet));

        AddBoards(ToJson(pet));

        for (int i = 0; i < 10; i++)
            _localUserData.CrystalTransactionServerSyncItems.push_back(
                {{ServerSyncTypes::CrystalTransaction, pet.petId, 1'700'000'000 + i}, CoinTransactionTypes::Earn, 120});
    }

private:
    // Both boards of five games, with twenty players and their pets on each.
    void AddBoards(const std::string& petJson)
    {
        WeeklyMinigameLeaderboardDTO week;
        AllTimeMinigameLeaderboardDTO allTime;
        for (int i = 0; i < 20; i++)
        {
            week.weeklyMinigameLeaderboardDataArr.push_back({"player", "board", "Somebody", "IT", petJson, i, 1000 - i});
            allTime.leaderboardDataArr.push_back({"player", "Somebody", "IT", petJson, i, 1000 - i});
        }
        _localUserData.WeeklyMinigameLeaderboardList.assign(5, week);
        _localUserData.AllTimeMinigameLeaderboardList.assign(5, allTime);
    }
};
}

int main()
{
    for (const int pets : {11, 300})
    {
        PlayedRecord record(pets);
        int playTime = 0;
        const double changes = Milliseconds(Games, [&]
        {
            for (int i = 0; i < ChangesOfAGame; ++i)
                record.SetTotalPlayTime(++playTime);
        });
        size_t size = 0;
        const double saves = Milliseconds(Games / 10, [&]
        {
            record.SetTotalPlayTime(++playTime);
            size = Preferences::GetText("current_user").size();
        });
        std::printf("%d pets: %.3f ms for the changes of a game, %.3f ms to save a record of %zu bytes\n", pets, changes,
                    saves, size);
    }
}
