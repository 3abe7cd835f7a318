// What a change of the player record costs, since every one writes the whole record.
#include <cstdio>

#include "backend/account/UserValues.h"
#include "benchmarks/Milliseconds.h"
#include "engine/data/Preferences.h"

namespace
{
constexpr int Changes = 20000;

// Some weeks into the game: pets, boards and a handful of things to tell the back end.
class PlayedRecord : public UserValues
{
public:
    PlayedRecord()
    {
        _localUserData = User("45", 1'700'000'000);
        _isUserDataLoaded = true;

        PetDTO pet;
        pet.petId = "0b2f6a1e-5a0f-4c39-9d8e-3f2b8f0c1a77";
        pet.name = "Pet98540";
        pet.mainBodyColor = {"Main Color", 0, {128, 201, 231, 255}};
        for (int i = 0; i < 11; i++)
            _localUserData.PetInventory.push_back(std::make_shared<PetDTO>(pet));

        WeeklyMinigameLeaderboardDTO board;
        for (int i = 0; i < 20; i++)
            board.weeklyMinigameLeaderboardDataArr.push_back({pet.petId, "board", "Somebody", "IT", "", i, 1000 - i});
        _localUserData.WeeklyMinigameLeaderboardList = {board};

        for (int i = 0; i < 10; i++)
            _localUserData.CrystalTransactionServerSyncItems.push_back(
                {{ServerSyncTypes::CrystalTransaction, pet.petId, 1'700'000'000 + i}, CoinTransactionTypes::Earn, 120});
    }
};
}

int main()
{
    PlayedRecord record;
    int playTime = 0;
    const double time = Milliseconds(Changes, [&] { record.SetTotalPlayTime(++playTime); });
    std::printf("%.1f µs for a change of a record of %zu bytes\n", time * 1000,
                Preferences::GetText("current_user").size());
}
