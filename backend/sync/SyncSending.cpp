#include "backend/account/OnlineStage.h"
#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "backend/requests/Result.h"
#include "backend/sync/ServerSyncController.h"
#include "backend/sync/SyncResults.h"
#include "engine/core/Time.h"
#include "foundation/log/SupportLogController.h"

namespace
{
constexpr int MostItemsInRequest = 40;
}

void ServerSyncController::StartCheckWaitingServerSyncItemQueueTask()
{
    StopCheckWaitingServerSyncItemQueueTask();
    _checkWaitingServerSyncItemQueueCoroutine = StartRoutine(CheckWaitingServerSyncItemQueue());
}

Routine ServerSyncController::CheckWaitingServerSyncItemQueue()
{
    while (true)
    {
        co_await UntilReached(OnlineStage::SignedIn);
        co_await While([this] { return _isServerSyncItemRequestInProgress || IsServerSyncItemsEmpty(); });
        co_await Seconds(_backOff.BeginWait());
        ProcessWaitingServerSyncItemQueue();
    }
}

bool ServerSyncController::IsServerSyncItemsEmpty() const
{
    return _userController->GetCrystalTransactionServerSyncItems().empty() &&
           _userController->GetGoldTransactionServerSyncItems().empty() &&
           _userController->GetLevelEndServerSyncItems().empty();
}

bool ServerSyncController::IsServerFullySynced() const
{
    return _userController->IsOnlineOperationsAvailable() && !_isServerSyncItemRequestInProgress &&
           IsServerSyncItemsEmpty();
}

void ServerSyncController::AfterSync(const Referable* owner, Callback<> action)
{
    _backOff.Reset(); // it may be there again in a moment, and the player waits
    SendAtOnce();
    if (!IsSyncAwaited())
        return action();
    StartRoutine(RunAfterSync(Guard(owner, std::move(action))));
}

void ServerSyncController::SendAtOnce()
{
    _userController->SignInAtOnce(); // which starts the queue
    if (!IsSyncAwaited())
        return;
    _backOff.EndWait();
    StartCheckWaitingServerSyncItemQueueTask();
}

bool ServerSyncController::IsSyncAwaited() const
{
    return _userController->IsOnlineOperationsAvailable() && !IsServerSyncItemsEmpty();
}

Routine ServerSyncController::RunAfterSync(Callback<> action)
{
    const double end = Time::UnscaledNow() + _networkController->GetTimeOuts().whole;
    co_await While([this, end] { return IsSyncAwaited() && Time::UnscaledNow() < end; });
    action();
}

void ServerSyncController::ProcessWaitingServerSyncItemQueue()
{
    if (_isServerSyncItemRequestInProgress)
        return;
    try
    {
        SendNewestItems();
    }
    catch (const std::exception& exception)
    {
        const auto text = Format("ProcessWaitingServerSyncItemQueue error: {0}", exception.what());
        _logController.Log(KivoLogLevels::Error, text);
        _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);
        _isServerSyncItemRequestInProgress = false;
    }
}

void ServerSyncController::SendNewestItems()
{
    if (IsServerSyncItemsEmpty())
        return;
    _isServerSyncItemRequestInProgress = true;
    if (!_userController->GetCrystalTransactionServerSyncItems().empty())
        SendCrystalTransactions();
    else if (!_userController->GetGoldTransactionServerSyncItems().empty())
        SendGoldTransactions();
    else
        SendLevelEnds();
}

void ServerSyncController::SendCrystalTransactions()
{
    _networkController->SyncCrystalTransactionItemListRequest(
        _userController->GetCrystalTransactionServerSyncItemsWithCount(MostItemsInRequest),
        Guard(this, [this](const auto* answer) { OnSendCrystalTransactionServerSyncItemsRequestFinished(answer); }));
}

void ServerSyncController::SendGoldTransactions()
{
    _networkController->SyncGoldTransactionItemListRequest(
        _userController->GetGoldTransactionServerSyncItemsWithCount(MostItemsInRequest),
        Guard(this, [this](const auto* answer) { OnSendGoldTransactionServerSyncItemsRequestFinished(answer); }));
}

void ServerSyncController::SendLevelEnds()
{
    const auto items = _userController->GetLevelEndServerSyncItemsWithCount(MostItemsInRequest);
    _toldClaimIds.clear();
    for (const auto& item : items)
    {
        const auto& ids = *item.ClaimWeeklyMinigameLeaderboardRewardIdList;
        _toldClaimIds.insert(_toldClaimIds.end(), ids.begin(), ids.end());
    }
    _networkController->SyncLevelEndItemListRequest(
        items, Guard(this, [this](const auto* answer) { OnSendLevelEndServerSyncItemsRequestFinished(answer); }));
}

// It will never be answered, and what comes next may belong to another player.
void ServerSyncController::ForgetRequest()
{
    _isServerSyncItemRequestInProgress = false;
    _backOff.Reset();
}

void ServerSyncController::OnSendCrystalTransactionServerSyncItemsRequestFinished(
    const SyncCrystalTransactionItemListResponseDTO* answer)
{
    const auto text = CodeText("OnSendCrystalTransactionServerSyncItemsRequestFinished", answer);
    if (!NoteAnswer(text, CodeOf(answer), OnCrystalTransactionServerSyncFail))
        return;
    TakeOver(answer->crystalTransactionItemResponseList, &UserController::GetCrystalTransactionServerSyncItemWithId,
             &UserController::RemoveCrystalTransactionServerSyncItemsWithIdList);
    TellSuccess(OnCrystalTransactionServerSyncSuccess);
}

void ServerSyncController::OnSendGoldTransactionServerSyncItemsRequestFinished(
    const SyncGoldTransactionItemListResponseDTO* answer)
{
    const auto text = CodeText("OnSendGoldTransactionServerSyncItemsRequestFinished", answer);
    if (!NoteAnswer(text, CodeOf(answer), OnGoldTransactionServerSyncFail))
        return;
    TakeOver(answer->goldTransactionItemResponseList, &UserController::GetGoldTransactionServerSyncItemWithId,
             &UserController::RemoveGoldTransactionServerSyncItemsWithIdList);
    TellSuccess(OnGoldTransactionServerSyncSuccess);
}

void ServerSyncController::OnSendLevelEndServerSyncItemsRequestFinished(const SyncLevelEndItemListResponseDTO* answer)
{
    const auto text = CodeText("OnSendLevelEndServerSyncItemsRequestFinished", answer);
    if (!NoteAnswer(text, CodeOf(answer), OnLevelEndServerSyncFail))
        return;
    TakeOver(answer->levelEndItemResponseList, &UserController::GetLevelEndServerSyncItemWithId,
             &UserController::RemoveLevelEndServerSyncItemsWithIdList);
    TellSuccess(OnLevelEndServerSyncSuccess);
}

// Answers whether it went well.
bool ServerSyncController::NoteAnswer(std::string_view codeText, ReturnCodes code, Event<>& failed)
{
    _isServerSyncItemRequestInProgress = false;
    _logController.Log(KivoLogLevels::Warning, codeText);
    _supportLogController->Log(codeText, typeid(*this), SupportLogType::INFO);
    if (code == ReturnCodes::OK)
    {
        _backOff.Reset();
        return true;
    }
    _backOff.OnFailed();
    failed.Raise();
    OnServerSyncFail.Raise();
    return false;
}

// What the answer names leaves the queue, whether it was accepted or not: one by one, since each result says
// what the player had before the next item.
template <class Result, class Item>
void ServerSyncController::TakeOver(const std::vector<Result>& results,
                                    std::optional<Item> (UserController::*getItem)(const std::string& id) const,
                                    void (UserController::*removeItems)(const std::vector<std::string>& ids))
{
    SyncResults record(*_userController, *_supportLogController, _toldClaimIds);
    for (const Result& result : results)
    {
        if (!(*_userController.*getItem)(result.requestId))
            continue;
        (*_userController.*removeItems)({result.requestId});
        record.TakeOver(result);
    }
}

void ServerSyncController::TellSuccess(Event<>& succeeded)
{
    succeeded.Raise();
    OnServerSyncSuccess.Raise();
    if (IsServerSyncItemsEmpty())
        OnServerFullSyncSuccess.Raise();
}
