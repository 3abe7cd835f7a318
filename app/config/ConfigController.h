#pragma once
#include <memory>

#include "app/config/RemoteConfiguration.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"

class AnalyticsController;
class UserController;

// What is decided outside the app: time-outs and the group for comparisons of two versions.
class ConfigController : public Component
{
public:
    // Set by the start-up scene where there is such a service.
    std::shared_ptr<RemoteConfiguration> _service = std::make_shared<RemoteConfiguration>();

    Event<> OnRemoteConfigFetched; // the fetched values hold
    Event<int> OnEnterABTestCompleted;

    bool IsRemoteFetchedSuccessfully = false;
    int DeviceUniqueSegment = 0; // 0 to 999, drawn once for each device
    int AbTestValue = 1;
    int Timeout = 15;           // seconds for a whole request
    int ConnectionTimeout = 10; // seconds to connect

    void Init();
    void InitRemoteConfig(); // once the analytics services have started

    // The steps of the service. The callback tells whether it could do it.
    void SetRemoteDataDefaultsAsync(Callback<bool> onEnd);
    void FetchRemoteDataAsync(Callback<RemoteConfiguration::Outcome> onEnd);
    void ActivateRemoteDataAsync(Callback<bool> onEnd);

    void FireOnEnterABTestCompleted(int remoteAbStatus) { OnEnterABTestCompleted.Raise(remoteAbStatus); }

protected:
    void OnStart() override;

private:
    void OnRemoteSettingsUpdated();
    void ReportFirstOpening();
    void FetchRemoteData();
    void OnFetched(RemoteConfiguration::Outcome outcome);
    void ActivateRemoteData();
    void OnActivated();
    void RetryLater();

    Ref<UserController> _userController;
    Ref<AnalyticsController> _analyticsController;
    RoutineHandle _retry;
    KivoLogController _logController{KivoLogLevels::Log, "ConfigController"};
};
