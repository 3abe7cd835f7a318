#pragma once
#include <optional>

#include "engine/core/Callback.h"
#include "engine/scene/Component.h"
#include "foundation/util/BackOff.h"

class LobbyUdpController;
class NetworkController;
class PurchaseController;
class TimeController;

// Watches whether the game server is still heard, and has the way to it built anew when it isn't, or when it has
// closed the chat. After more than a minute away the game starts anew. While something is being bought, both wait.
class LobbyConnectionController : public Component
{
public:
    // Set by the scene.
    Ref<LobbyUdpController> _lobbyUdpController;
    Callback<> LookForServerAgain;

    void StartHeartbeat(); // instead of one that runs
    void StopHeartbeat();
    bool IsHeartbeatRunning() const { return _udpMessageHeartbeat.IsRunning(); }
    void ReconnectToUdp();
    void RestartGame();

    // What happens on the way to the server and back.
    void OnConnectLobbyStart();
    void OnConnectLobbyComplete(bool) {}
    void OnJoinLobbyStart() {}
    void OnJoinLobbyComplete(bool isSuccess);
    void OnChangePetLobbyStart() {}
    void OnChangePetLobbyComplete(bool) {}
    void OnUpdateLobbyWorldStateComplete(bool isSuccess);
    void OnConnectChatComplete();
    void OnReconnectChatFail();

    // Unused: both wait for a free screen; what they offer happens when the player closes them.
    void ShowReconnectPage();
    void ShowRestartPage();
    bool IsShowReconnectPageAvailable() const { return IsScreenFree(); }
    bool IsShowRestartPageAvailable() const { return IsScreenFree(); }

protected:
    void OnCreate() override;
    void OnAppPause(bool isPaused) override;

private:
    Routine WatchMessages();
    std::string ReasonForSilence() const; // "": the server is heard
    void ReconnectAfter(BackOff& failures);
    void OnPurchaseItemStarted();
    void OnPurchaseEnded();
    static bool IsScreenFree();
    Routine WarnOnceScreenIsFree(Callback<> action);

    Ref<NetworkController> _networkController;
    Ref<TimeController> _timeController;
    bool _isRestartGameActive = true;
    BackOff _joinFailures;
    BackOff _messageFailures;
    BackOff _chatFailures;
    RoutineHandle _untilChatLasts;
    RoutineHandle _searchForLink;
    RoutineHandle _searchForChat;
    int _udpLastMessageReceiveTimestamp = 0;
    double _lastApplicationPauseTimestamp = 0; // real seconds since the app started
    RoutineHandle _udpMessageHeartbeat;
};
