#include "lobby/link/LobbyConnectionController.h"

#include "app/loading/SceneLoadingController.h"
#include "backend/requests/NetworkController.h"
#include "economy/purchases/PurchaseController.h"
#include "engine/core/Time.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/time/TimeController.h"
#include "foundation/ui/screens/AnyScreen.h"
#include "foundation/ui/screens/WarningController.h"
#include "lobby/link/LobbyUdpController.h"
#include "plugins/kivo/KivoActionExtension.h"

void LobbyConnectionController::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _networkController = controllers.NetworkController;
    _timeController = controllers.TimeController;

    const auto store = controllers.PurchaseController;
    if (!store)
        return;
    store->OnPurchaseItemStarted.Subscribe(this, [this](ProductTypes) { OnPurchaseItemStarted(); });
    store->OnPurchaseItemFailed.Subscribe(this, [this](PurchaseFailureReason) { OnPurchaseEnded(); });
    store->OnPurchaseItemSucceed.Subscribe(this, [this](const CompletedPurchase&) { OnPurchaseEnded(); });
}

void LobbyConnectionController::StartHeartbeat()
{
    StopHeartbeat();
    _udpMessageHeartbeat = StartRoutine(WatchMessages());
}

void LobbyConnectionController::StopHeartbeat()
{
    _udpMessageHeartbeat.Stop();
}

Routine LobbyConnectionController::WatchMessages()
{
    while (ReasonForSilence().empty())
        co_await Seconds(0.5f);
    ControllerManager::Instance->SupportLogController->Log("The game server isn't heard any more: " + ReasonForSilence(),
                                                           typeid(*this), SupportLogType::INFO);
    ReconnectAfter(_messageFailures);
}

std::string LobbyConnectionController::ReasonForSilence() const
{
    constexpr int longestSilence = 4;
    if (!_networkController->IsNetworkConnectionAvailable())
        return "there is no network";
    if (!_lobbyUdpController->IsConnectedToLobbyUdpServer())
        return "there is no link";
    const int silence = _timeController->GetClientTimestampInSeconds() - _udpLastMessageReceiveTimestamp;
    return silence < longestSilence ? "" : "it says nothing";
}

void LobbyConnectionController::ReconnectAfter(BackOff& failures)
{
    failures.OnFailed();
    if (!_searchForLink.IsRunning())
        _searchForLink = After(failures.BeginWait(), [this] { ReconnectToUdp(); });
}

void LobbyConnectionController::ReconnectToUdp()
{
    StopHeartbeat();
    _lobbyUdpController->DestroyUdpClient();
    SafeInvoke(LookForServerAgain);
}

void LobbyConnectionController::RestartGame()
{
    if (!_isRestartGameActive)
        return;
    StopHeartbeat();
    ControllerManager::Instance->RestartGame();
}

// What else was to begin a search has it now; later it would end the new link.
void LobbyConnectionController::OnConnectLobbyStart()
{
    _searchForLink.Stop();
    _searchForChat.Stop();
}

void LobbyConnectionController::OnJoinLobbyComplete(bool isSuccess)
{
    if (!isSuccess)
        return ReconnectAfter(_joinFailures);
    _joinFailures.Reset();
    _udpLastMessageReceiveTimestamp = _timeController->GetClientTimestampInSeconds();
    StartHeartbeat();
}

void LobbyConnectionController::OnUpdateLobbyWorldStateComplete(bool isSuccess)
{
    _udpLastMessageReceiveTimestamp = _timeController->GetClientTimestampInSeconds();
    if (isSuccess)
        _messageFailures.Reset();
}

// Whoever is let in only to be sent away again would otherwise come back every second.
void LobbyConnectionController::OnConnectChatComplete()
{
    constexpr float lasting = 10;
    _untilChatLasts.Stop();
    _untilChatLasts = After(lasting, [this] { _chatFailures.Reset(); });
}

void LobbyConnectionController::OnReconnectChatFail()
{
    constexpr float longestWait = 8; // nobody has to be silent for longer than ten seconds
    _untilChatLasts.Stop();
    _chatFailures.OnFailed();
    _searchForChat = After(std::min(_chatFailures.BeginWait(), longestWait), [this] { SafeInvoke(LookForServerAgain); });
}

void LobbyConnectionController::OnAppPause(bool isPaused)
{
    constexpr double longestAbsence = 60;
    if (isPaused)
    {
        _lastApplicationPauseTimestamp = Time::SinceStart();
        return;
    }
    // Nothing could be heard meanwhile: that was no silence.
    _udpLastMessageReceiveTimestamp = _timeController->GetClientTimestampInSeconds();
    if (Time::SinceStart() - _lastApplicationPauseTimestamp > longestAbsence)
        RestartGame();
}

void LobbyConnectionController::OnPurchaseItemStarted()
{
    _isRestartGameActive = false;
    StopHeartbeat();
}

void LobbyConnectionController::OnPurchaseEnded()
{
    _isRestartGameActive = true;
    StartHeartbeat();
}

void LobbyConnectionController::ShowReconnectPage()
{
    StopHeartbeat();
    StartRoutine(WarnOnceScreenIsFree([]
    {
        ControllerManager::Instance->SceneLoadingController->OpenScene(GameConstants::TOKEN_SCENE_NAME_LOBBY, false);
    }));
}

void LobbyConnectionController::ShowRestartPage()
{
    StopHeartbeat();
    StartRoutine(WarnOnceScreenIsFree([self = Ref<LobbyConnectionController>(this)]
    {
        if (self)
            self->RestartGame();
    }));
}

bool LobbyConnectionController::IsScreenFree()
{
    return !IsAnyScreenShown();
}

Routine LobbyConnectionController::WarnOnceScreenIsFree(Callback<> action)
{
    co_await While([] { return !IsScreenFree(); });
    NoConnectionWarningArgs args;
    args.OnWarningClose = action;
    ControllerManager::Instance->WarningController->ShowNoConnectionWarning(std::move(args));
}
