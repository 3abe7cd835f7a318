#pragma once
#include "backend/messages/LeaderboardMessages.h"
#include "foundation/ui/screens/BoardInput.h"
#include "foundation/util/BackOff.h"
#include "foundation/view/CameraFollowController.h"
#include "lobby/hud/LobbyGameplayUI.h"
#include "lobby/scenery/LobbySpineSkeletonController.h"
#include "plugins/kivo/KivoLogController.h"

class AudioSource;
class ChatSocketController;
class ChatUserController;
class LobbyCrystalBarUI;
class LobbyHttpController;
class LobbyUdpController;
class TutorialController;

// The lobby: an island where the player's pet meets others. Prepares the world, looks for a game server, and
// does what the buttons ask for.
class LobbySceneController : public Component, public LobbyActions
{
public:
    // Set by the scene.
    Ref<::LobbyHttpController> LobbyHttpController;
    Ref<::LobbyUdpController> LobbyUdpController;
    Ref<::ChatSocketController> ChatSocketController;
    Ref<::ChatUserController> ChatUserController;
    Ref<::LobbySpineSkeletonController> LobbySpineSkeletonController;
    Ref<::CameraFollowController> CameraFollowController;
    Ref<BoardInput> InputController; // of the island
    Ref<::LobbyGameplayUI> LobbyGameplayUI;
    Ref<::LobbyCrystalBarUI> LobbyCrystalBarUI;
    Ref<TutorialController> EggTutorialController;   // each points at a button
    Ref<TutorialController> GamesTutorialController;
    std::vector<Ref<AudioSource>> _landAudioSources; // in full at 0 dB
    std::vector<Ref<AudioSource>> _additionalAmbienceAudioSources;
    float _delayBetweenAdditionalAmbienceSounds = 20;
    float _setLandAudioMuteStatusFadeDuration = 1;
    Ease _setLandAudioMuteStatusFadeEase = Ease::Linear;

    void SetLandAudioMuteStatus(bool mute, bool withFade);
    void LookForGameServer(); // does nothing while it already looks for one
    void OnJoinLobbyComplete(bool) { StartGame(); }

    // Pages, popups and warnings keep the fingers off the island by themselves.
    void LockInput() { InputController->Lock.Hold(this); }
    void UnlockInput() { InputController->Lock.Release(this); }
    bool IsGamePaused() const { return _isGamePaused; }
    void SetIsGamePaused(bool isPaused); // time stands still meanwhile

    void OpenShopPage() override;
    void ReturnHome() override;
    void ShowBuyPetEggPage() override;
    void OpenGamesPage() override;
    void ShowPetInventoryPage() override;

protected:
    void OnStart() override;

private:
    void RegisterStoreEvents();
    void RegisterEvents();
    void PrepareWorld();
    void PrepareGame(); // again after the free egg
    void StartGame();
    void ShowCrystalsWithoutUnclaimedPrizes();
    void SetLandVolume(float decibels);
    Routine PlayBirdCalls();

    Routine InvokeActionAfterGetAppropriateGameServerAvailable(Callback<> action);
    void PrepareGameServer();
    void OnGetAppropriateGameServerRequestCompleted(const GetAppropriateGameServerResponseDTO& answer);
    void LogLookup(const std::string& result) const;
    static bool IsUsable(const GetAppropriateGameServerResponseDTO& answer);

    KivoLogController _logController{KivoLogLevels::Log, "LobbySceneController"};
    BackOff _getAppropriateGameServerRequestFailures;
    bool _isGamePaused = false;
    bool _isLookingForServer = false;
    bool _isLinked = false;
    RoutineHandle _search;
    float _landVolume = 0; // decibels
    Tween _setLandAudioMuteStatusFadeTween;
    RoutineHandle _birdCalls;
};
