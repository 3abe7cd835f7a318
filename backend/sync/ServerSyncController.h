#pragma once
#include <string>
#include <vector>

#include "backend/messages/SyncMessages.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "foundation/util/BackOff.h"
#include "plugins/kivo/KivoLogController.h"

class NetworkController;
class SupportLogController;
class TimeController;
class UserController;

// Tells the back end what the player earns, pays and achieves. The games go on at once: what they note
// waits in the player record until an answer names it, across restarts if need be.
class ServerSyncController : public Component
{
public:
    Event<> OnCrystalTransactionServerSyncSuccess;
    Event<> OnCrystalTransactionServerSyncFail;
    Event<> OnGoldTransactionServerSyncSuccess;
    Event<> OnGoldTransactionServerSyncFail;
    Event<> OnLevelEndServerSyncSuccess;
    Event<> OnLevelEndServerSyncFail;
    Event<> OnServerSyncSuccess;     // after any of the three
    Event<> OnServerFullSyncSuccess; // and nothing waits any more
    Event<> OnServerSyncFail;        // after any of the three

    void AddCrystalTransactionServerSyncItem(CoinTransactionTypes crystalTransactionType, int crystalAmount);
    void AddGoldTransactionServerSyncItem(CoinTransactionTypes goldTransactionType, int goldAmount);
    // Takes the claimed weekly prizes and the changes of the power-ups along.
    void AddLevelEndServerSyncItem(MinigameTypes minigameType, int crystalAmount, int score, int weeklyScore);

    void AddCrystalTransactionServerSyncItem(const CrystalTransactionServerSyncItem& item);
    void AddGoldTransactionServerSyncItem(const GoldTransactionServerSyncItem& item);
    void AddLevelEndServerSyncItem(const LevelEndServerSyncItem& item);

    // Sending: SyncSending.cpp. One request at a time, with the newest items of one kind: crystals first,
    // then gold, then level ends. Failures in a row make the next one wait longer and longer.
    void InitializeServerSync() { StartCheckWaitingServerSyncItemQueueTask(); } // as soon as the player signs in
    void StartCheckWaitingServerSyncItemQueueTask();
    void StopCheckWaitingServerSyncItemQueueTask() { _checkWaitingServerSyncItemQueueCoroutine.Stop(); }
    bool IsServerSyncItemsEmpty() const;
    bool IsServerFullySynced() const; // and the player is online
    // For requests that the back end can only judge when it knows all the player has earned: runs the action once
    // nothing waits, but no later than after one request's time-out.
    void AfterSync(const Referable* owner, Callback<> action);
    void SendAtOnce(); // once, however many requests have failed

protected:
    void OnStart() override;

private:
    BaseServerSyncItem NewItem(ServerSyncTypes serverSyncType) const;

    Routine CheckWaitingServerSyncItemQueue();
    bool IsSyncAwaited() const;
    Routine RunAfterSync(Callback<> action);
    void ProcessWaitingServerSyncItemQueue();
    void SendNewestItems();
    void SendCrystalTransactions();
    void SendGoldTransactions();
    void SendLevelEnds();
    void ForgetRequest();

    void
    OnSendCrystalTransactionServerSyncItemsRequestFinished(const SyncCrystalTransactionItemListResponseDTO* answer);
    void OnSendGoldTransactionServerSyncItemsRequestFinished(const SyncGoldTransactionItemListResponseDTO* answer);
    void OnSendLevelEndServerSyncItemsRequestFinished(const SyncLevelEndItemListResponseDTO* answer);
    bool NoteAnswer(std::string_view codeText, ReturnCodes code, Event<>& failed);
    template <class Result, class Item>
    void TakeOver(const std::vector<Result>& results,
                  std::optional<Item> (UserController::*getItem)(const std::string& id) const,
                  void (UserController::*removeItems)(const std::vector<std::string>& ids));
    void TellSuccess(Event<>& succeeded);

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
    Ref<NetworkController> _networkController;
    Ref<SupportLogController> _supportLogController;
    KivoLogController _logController{KivoLogLevels::Log, "ServerSyncController"};

    RoutineHandle _checkWaitingServerSyncItemQueueCoroutine;
    bool _isServerSyncItemRequestInProgress = false;
    BackOff _backOff;
    std::vector<std::string> _toldClaimIds; // weekly prizes that travel with the request under way
};
