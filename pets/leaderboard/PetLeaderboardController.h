#pragma once
#include "backend/messages/PetMessages.h"
#include "backend/records/ReturnCodes.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "pets/leaderboard/PetBoard.h"
#include "plugins/kivo/KivoLogController.h"

class NetworkController;
class SupportLogController;
class TimeController;

// Knows the strongest pets of all players. What the back end answered counts for an hour, also after a restart,
// or until the player hatches a pet that belongs among them.
// One caller waits for the board: a second call takes the place of the first.
class PetLeaderboardController : public Component
{
public:
    using BoardCallback = Callback<ReturnCodes, const PetBoard&>; // empty after a failure

    Event<> OnPetLeaderboardLoaded; // from what was stored

    void GetPetLeaderboard(BoardCallback onGetPetLeaderboard);
    bool ShouldRequestPetLeaderboard(); // there is none, or it is too old

protected:
    void OnStart() override;

private:
    void InitializePetLeaderboard();
    void LoadPetLeaderboard();
    void RequestPetLeaderboard(BoardCallback onGetPetLeaderboard);
    void OnRequestPetLeaderboardFinished(const GetPetLeaderboardResponseDTO* answer);
    ReturnCodes TakeOver(const GetPetLeaderboardResponseDTO& answer);
    void SavePetLeaderboard(const std::string& base64Leaderboard);
    void ResetPetLeaderboard();
    void OnOpenEgg(const SharedPet& pet);
    void ForgetPlayer();

    Ref<TimeController> _timeController;
    Ref<NetworkController> _networkController;
    Ref<SupportLogController> _supportLogController;
    KivoLogController _logController{KivoLogLevels::Log, "PetLeaderboardController"};

    bool _isInitialized = false;
    PetBoard _petLeaderboard;
    BoardCallback _onGetPetLeaderboard;
};
