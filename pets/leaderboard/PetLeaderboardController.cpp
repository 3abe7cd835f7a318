#include "pets/leaderboard/PetLeaderboardController.h"

#include "backend/requests/NetworkController.h"
#include "backend/requests/Result.h"
#include "engine/data/Preferences.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "pets/inventory/PetDataController.h"

namespace
{
constexpr const char* StoredBoard = "pet_leaderboard_menu_data";
constexpr const char* StoredTime = "pet_leaderboard_menu_timestamp";
constexpr int Lifetime = 3600; // seconds
} // namespace

void PetLeaderboardController::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    _timeController = controllers.TimeController;
    _networkController = controllers.NetworkController;
    _supportLogController = controllers.SupportLogController;
    _networkController->OnRequestsCancelled.Subscribe(this, &PetLeaderboardController::ForgetPlayer);
    controllers.PetDataController->OnOpenEgg.Subscribe(this, [this](PetEggTypes, const SharedPet& pet) { OnOpenEgg(pet); });
}

void PetLeaderboardController::InitializePetLeaderboard()
{
    if (!std::exchange(_isInitialized, true))
        LoadPetLeaderboard();
}

void PetLeaderboardController::LoadPetLeaderboard()
{
    if (Preferences::Has(StoredBoard))
    {
        _logController.Log(KivoLogLevels::Log, "Loading pet leaderboard local!");
        if (auto stored = ReadPetBoard(Preferences::GetText(StoredBoard)))
            _petLeaderboard = std::move(*stored);
        else
            ResetPetLeaderboard();
    }
    else
        _logController.Log(KivoLogLevels::Log, "There is no pet leaderboard in local!");
    OnPetLeaderboardLoaded.Raise();
}

bool PetLeaderboardController::ShouldRequestPetLeaderboard()
{
    InitializePetLeaderboard();
    if (_petLeaderboard.empty())
        return true;
    const int64_t now = _timeController->GetClientTimestampInSeconds();
    return now - Preferences::GetInt(StoredTime) >= Lifetime;
}

void PetLeaderboardController::GetPetLeaderboard(BoardCallback onGetPetLeaderboard)
{
    if (ShouldRequestPetLeaderboard())
        return RequestPetLeaderboard(std::move(onGetPetLeaderboard));
    SafeInvoke(onGetPetLeaderboard, ReturnCodes::OK, _petLeaderboard);
}

void PetLeaderboardController::RequestPetLeaderboard(BoardCallback onGetPetLeaderboard)
{
    _supportLogController->Log("RequestPetLeaderboard Started!", typeid(*this), SupportLogType::INFO);
    _onGetPetLeaderboard = std::move(onGetPetLeaderboard);
    _networkController->GetPetLeaderboardRequest(
        Guard(this, [this](const auto* answer) { OnRequestPetLeaderboardFinished(answer); }));
}

void PetLeaderboardController::OnRequestPetLeaderboardFinished(const GetPetLeaderboardResponseDTO* answer)
{
    const std::string text = CodeText("OnRequestPetLeaderboardFinished", answer);
    _logController.Log(KivoLogLevels::Warning, text);
    _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);

    ReturnCodes code = CodeOf(answer);
    if (code == ReturnCodes::OK)
        code = TakeOver(*answer);
    const bool hasBoard = code == ReturnCodes::OK || code == ReturnCodes::AllPetLeaderboardAlreadyReturned;
    SafeInvoke(std::exchange(_onGetPetLeaderboard, {}), code, hasBoard ? _petLeaderboard : PetBoard());
}

ReturnCodes PetLeaderboardController::TakeOver(const GetPetLeaderboardResponseDTO& answer)
{
    auto board = ReadPetBoard(answer.base64Leaderboard);
    if (!board)
        return ReturnCodes::InvalidResponse;
    _petLeaderboard = std::move(*board);
    SavePetLeaderboard(answer.base64Leaderboard);
    return ReturnCodes::OK;
}

void PetLeaderboardController::SavePetLeaderboard(const std::string& base64Leaderboard)
{
    Preferences::SetText(StoredBoard, base64Leaderboard);
    Preferences::SetInt(StoredTime, _timeController->GetClientTimestampInSeconds());
}

void PetLeaderboardController::ResetPetLeaderboard()
{
    _petLeaderboard.clear();
    Preferences::Delete(StoredBoard);
    Preferences::Delete(StoredTime);
}

void PetLeaderboardController::OnOpenEgg(const SharedPet& pet)
{
    if (pet && !_petLeaderboard.empty() && _petLeaderboard.back()->star < pet->star)
        ResetPetLeaderboard();
}

// The account has gone, and no request will be answered.
void PetLeaderboardController::ForgetPlayer()
{
    _onGetPetLeaderboard = {};
    ResetPetLeaderboard();
}
