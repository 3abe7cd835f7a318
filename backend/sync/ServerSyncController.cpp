#include "backend/sync/ServerSyncController.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "engine/core/Random.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"

void ServerSyncController::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _timeController = controllers.TimeController;
    _networkController = controllers.NetworkController;
    _supportLogController = controllers.SupportLogController;
    _userController->OnUserAuthFlowCompleted.Subscribe(this, &ServerSyncController::InitializeServerSync);
    _networkController->OnRequestsCancelled.Subscribe(this, &ServerSyncController::ForgetRequest);
}

void ServerSyncController::AddCrystalTransactionServerSyncItem(CoinTransactionTypes crystalTransactionType,
                                                               int crystalAmount)
{
    AddCrystalTransactionServerSyncItem(
        {NewItem(ServerSyncTypes::CrystalTransaction), crystalTransactionType, crystalAmount});
}

void ServerSyncController::AddGoldTransactionServerSyncItem(CoinTransactionTypes goldTransactionType, int goldAmount)
{
    AddGoldTransactionServerSyncItem({NewItem(ServerSyncTypes::GoldTransaction), goldTransactionType, goldAmount});
}

void ServerSyncController::AddLevelEndServerSyncItem(MinigameTypes minigameType, int crystalAmount, int score,
                                                     int weeklyScore)
{
    AddLevelEndServerSyncItem({NewItem(ServerSyncTypes::LevelEnd), minigameType, crystalAmount, score, weeklyScore,
                               _userController->GetClaimWeeklyMinigameLeaderboardRewardIdList(),
                               _userController->GetPowerUpsChangeAmounts()});
    _userController->ResetPowerUpsChangeAmounts();
}

void ServerSyncController::AddCrystalTransactionServerSyncItem(const CrystalTransactionServerSyncItem& item)
{
    _userController->AddCrystalTransactionServerSyncItem(item);
}

void ServerSyncController::AddGoldTransactionServerSyncItem(const GoldTransactionServerSyncItem& item)
{
    _userController->AddGoldTransactionServerSyncItem(item);
}

void ServerSyncController::AddLevelEndServerSyncItem(const LevelEndServerSyncItem& item)
{
    _userController->AddLevelEndServerSyncItem(item);
}

BaseServerSyncItem ServerSyncController::NewItem(ServerSyncTypes serverSyncType) const
{
    return {serverSyncType, Entropy::NewGuid(), _timeController->GetClientUTCTimestampInSeconds()};
}
