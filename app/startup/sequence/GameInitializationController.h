#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/types/ATTStatus.h"
#include "foundation/util/BackOff.h"
#include "plugins/kivo/KivoLogController.h"

class AdvertisementController;
class AnalyticsController;
class AppsFlyerController;
class AudienceNetworkController;
class ConfigController;
class FacebookController;
class FirebaseController;
class GameAnalyticsController;
class IosSupportController;
class NetworkController;
class NotificationController;
class SceneLoadingController;
class SessionDataController;
class SupportLogController;
class TimeController;
class UserController;
class WarningController;

// The way from the start-up scene to the first game: the player record, a frame later the outside
// services, then a warning that stops everything or the game.
class GameInitializationController : public Component
{
public:
    // Set by the start-up scene.
    std::string _firstGameScene = GameConstants::TOKEN_SCENE_NAME_MINIGAME_SOLITAIRE;

    // GameInitializationController.cpp
    void InitializeGame();
    void CompleteGameInitialization();

    // Signing in: SignIn.cpp. Without a back end each of them waits for ever.
    void StartUserAuthFlow();        // the player waits for it
    void StartSilentUserAuthFlow();  // beside the game
    void StartBlockedUserAuthFlow(); // until the account is free again

    // Unused: wait for an outside service, but never long. ServiceStart.cpp
    void InvokeActionAfterRemoteConfigFetchAvailable(Callback<> action); // 2 seconds
    void InvokeActionAfterAppOpenAdAvailable(Callback<> action);         // 6 seconds

private:
    void TakeControllers();
    void NoteVersion();
    void PrepareGameInitialization();
    bool ShowAppropriateWarning();
    bool IsVersionTooOld() const;
    void OpenStorePage();
    void OpenAppropriateGameScene();

    // The outside services: ServiceStart.cpp
    void CheckTracking();
    void WaitForTrackingAnswer();
    void OnTrackingAnswered(ATTStatus status);
    void AllowAdvertiserTracking(ATTStatus status);
    void StartServices();
    Routine InitializeFirebase();
    void OnFirebaseInitialized(bool isSuccess);
    Routine ActWhenAvailable(std::function<bool()> isAvailable, float longestWait, Callback<> action);
    void LogBoth(const std::string& text) const;

    using SignInHandler = void (GameInitializationController::*)(bool isSuccess);
    Routine SignIn(float waitTime, SignInHandler onComplete);
    void OnCompleteUserAuthFlow(bool isSuccess);
    void OnCompleteSilentUserAuthFlow(bool isSuccess);
    void EndWaitForSilentUserAuthFlow();
    void OnCompleteBlockedUserAuthFlow(bool isSuccess);

    Ref<UserController> _userController;
    Ref<FirebaseController> _firebaseController;
    Ref<AnalyticsController> _analyticsController;
    Ref<TimeController> _timeController;
    Ref<ConfigController> _configController;
    Ref<NetworkController> _networkController;
    Ref<SceneLoadingController> _sceneLoadingController;
    Ref<AdvertisementController> _advertisementController;
    Ref<SupportLogController> _supportLogController;
    Ref<IosSupportController> _iosSupportController;
    Ref<FacebookController> _facebookController;
    Ref<AudienceNetworkController> _audienceNetworkController;
    Ref<GameAnalyticsController> _gameAnalyticsController;
    Ref<AppsFlyerController> _appsFlyerController;
    Ref<NotificationController> _notificationController;
    Ref<SessionDataController> _sessionDataController;
    Ref<WarningController> _warningController;
    KivoLogController _logController{KivoLogLevels::Log, "GameInitializationController"};

    BackOff _initializeFirebaseBackOff;
    BackOff _silentUserAuthFlowBackOff;
    RoutineHandle _nextSilentUserAuthFlow;
    float _startBlockedUserAuthFlowWaitTime = 0;
    RoutineHandle _prepareGameInitialization;
};
