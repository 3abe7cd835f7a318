#pragma once
#include "backend/records/SyncItems.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

class TimeController;
class UserController;

// Notes what the player earns, pays and achieves, so that the back end can be told later. What is
// noted stays in the player record; nothing sends it yet.
class ServerSyncController : public Component
{
public:
    Event<> OnLevelEndServerSyncSuccess;
    Event<> OnServerFullSyncSuccess; // nothing waits any more

    void AddCrystalTransactionServerSyncItem(CoinTransactionTypes crystalTransactionType, int crystalAmount);
    void AddGoldTransactionServerSyncItem(CoinTransactionTypes goldTransactionType, int goldAmount);
    // Takes the claimed weekly prizes and the changes of the power-ups along.
    void AddLevelEndServerSyncItem(MinigameTypes minigameType, int crystalAmount, int score, int weeklyScore);

    void AddCrystalTransactionServerSyncItem(const CrystalTransactionServerSyncItem& item);
    void AddGoldTransactionServerSyncItem(const GoldTransactionServerSyncItem& item);
    void AddLevelEndServerSyncItem(const LevelEndServerSyncItem& item);

protected:
    void OnStart() override;

private:
    BaseServerSyncItem NewItem(ServerSyncTypes serverSyncType) const;

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
};
