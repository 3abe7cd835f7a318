// Whether the player may be tracked, and the start of the outside services, which depends on it.
#include "app/config/ConfigController.h"
#include "app/startup/sequence/GameInitializationController.h"
#include "backend/firebase/FirebaseController.h"
#include "backend/session/SessionDataController.h"
#include "backend/social/FacebookController.h"
#include "engine/core/Format.h"
#include "foundation/log/SupportLogController.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/advertising/AdvertisementController.h"
#include "services/advertising/AudienceNetworkController.h"
#include "services/analytics/AnalyticsController.h"
#include "services/attribution/AppsFlyerController.h"
#include "services/gameanalytics/GameAnalyticsController.h"
#include "services/notifications/NotificationController.h"
#include "services/tracking/IosSupportController.h"

void GameInitializationController::CheckTracking()
{
    const bool canAsk = _iosSupportController->ShouldRequestAuthorizationTracking();
    if (_sessionDataController->HasAdvertisingIdentifier())
    {
        LogBoth("Initializing Controllers with normal flow with IDFA!");
        _analyticsController->SendIDFAStatusEvent(canAsk ? _iosSupportController->GetCurrentAttStatus()
                                                         : ATTStatus::Authorized);
        return StartServices();
    }
    if (!canAsk)
    {
        LogBoth("Initializing Controllers with normal flow without IDFA!");
        _analyticsController->SendIDFAStatusEvent(ATTStatus::Restricted);
        return StartServices();
    }

    const ATTStatus status = _iosSupportController->GetCurrentAttStatus();
    if (status == ATTStatus::NotDetermined)
        return WaitForTrackingAnswer();
    LogBoth(Format("Initializing Controllers with ATT status -> {0}", NameOf(status)));
    AllowAdvertiserTracking(status);
    StartServices();
    _analyticsController->SendIDFAStatusEvent(status);
}

void GameInitializationController::WaitForTrackingAnswer()
{
    LogBoth("Waiting for ATT Response to initialize Controllers!");
    _iosSupportController->OnATTRequestStarted.Subscribe(this, [this]
    {
        _iosSupportController->OnATTRequestStarted.Unsubscribe(this);
        LogBoth("ATT Request Started!");
    });
    _iosSupportController->OnATTResponseReceived.Subscribe(this, &GameInitializationController::OnTrackingAnswered);
    _iosSupportController->RequestAuthorizationTrackingIfNecessary();
    _analyticsController->SendIDFAStatusEvent(ATTStatus::NotDetermined);
}

void GameInitializationController::OnTrackingAnswered(ATTStatus status)
{
    _iosSupportController->OnATTResponseReceived.Unsubscribe(this);
    LogBoth(Format("ATT Response Received -> {0}", NameOf(status)));
    _analyticsController->SendATTPopupResponseEvent(status);
    AllowAdvertiserTracking(status);
    if (status == ATTStatus::Authorized)
        _sessionDataController->GetAdvertisingIdentifier({});
    StartServices();
}

void GameInitializationController::AllowAdvertiserTracking(ATTStatus status)
{
    if (status == ATTStatus::Authorized)
        _audienceNetworkController->SetAdvertiserTrackingStatus(true);
}

void GameInitializationController::StartServices()
{
    _gameAnalyticsController->InitializeGameAnalytics();
    _facebookController->StartInitializeFacebook();
    _appsFlyerController->StartInitializeAppsFlyer();
    _advertisementController->StartInitializeAdvertisement();
    _notificationController->RegisterNotification();
    StartRoutine(InitializeFirebase());
    CompleteGameInitialization();
}

// Goes on beside everything else until it has succeeded.
Routine GameInitializationController::InitializeFirebase()
{
    co_await Seconds(_initializeFirebaseBackOff.BeginWait());
    _firebaseController->InitializeFirebase(Guard(this, [this](bool isSuccess) { OnFirebaseInitialized(isSuccess); }));
}

void GameInitializationController::OnFirebaseInitialized(bool isSuccess)
{
    if (!isSuccess)
    {
        _initializeFirebaseBackOff.OnFailed();
        StartRoutine(InitializeFirebase());
        return;
    }
    _initializeFirebaseBackOff.Reset();
    _analyticsController->SendFirebaseInitializedEvent();
    _configController->InitRemoteConfig();
}

void GameInitializationController::InvokeActionAfterRemoteConfigFetchAvailable(Callback<> action)
{
    const auto isAvailable = [this] { return _configController->IsRemoteFetchedSuccessfully; };
    StartRoutine(ActWhenAvailable(isAvailable, 2, std::move(action)));
}

void GameInitializationController::InvokeActionAfterAppOpenAdAvailable(Callback<> action)
{
    const auto isAvailable = [this] { return _advertisementController->IsAppOpenLoaded(); };
    StartRoutine(ActWhenAvailable(isAvailable, 6, std::move(action)));
}

Routine GameInitializationController::ActWhenAvailable(std::function<bool()> isAvailable, float longestWait,
                                                       Callback<> action)
{
    constexpr float interval = 0.1f;
    for (float waited = 0; waited <= longestWait && !isAvailable(); waited += interval)
        co_await Seconds(interval);
    SafeInvoke(action);
}

void GameInitializationController::LogBoth(const std::string& text) const
{
    _logController.Log(KivoLogLevels::Warning, text);
    _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);
}
