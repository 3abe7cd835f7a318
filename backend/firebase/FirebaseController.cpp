#include "backend/firebase/FirebaseController.h"

#include "engine/core/Format.h"
#include "foundation/log/CrashLog.h"
#include "plugins/kivo/KivoActionExtension.h"

void FirebaseController::OnCreate()
{
    CrashLog::Logged.Subscribe(this, [this](const std::string& line) { _service->LogCrashTrail(line); });
    CrashLog::ExceptionLogged.Subscribe(this, [this](const std::string& text) { _service->LogException(text); });
}

void FirebaseController::InitializeFirebase(Callback<bool> onInitialize)
{
    StartInitializeFirebaseFlow([this, onInitialize = std::move(onInitialize)](bool isSuccess)
    {
        SafeInvoke(onInitialize, isSuccess);
        OnInitialize.Raise(isSuccess);
    });
}

void FirebaseController::StartInitializeFirebaseFlow(Callback<bool> onEnd)
{
    if (_isInitialized)
        return onEnd(true);
    CheckAndFixDependencies(std::move(onEnd));
}

void FirebaseController::CheckAndFixDependencies(Callback<bool> onEnd)
{
    _logController.Log(KivoLogLevels::Warning, "Checking Firebase Dependencies!");
    const auto onChecked = [this, onEnd = std::move(onEnd)](auto dependencies, const std::string& error)
    {
        onEnd(OnDependenciesChecked(dependencies, error));
    };
    _service->CheckAndFixDependencies(Guard(this, onChecked));
}

bool FirebaseController::OnDependenciesChecked(AnalyticsService::Dependencies dependencies, const std::string& error)
{
    switch (dependencies)
    {
    case AnalyticsService::Dependencies::Canceled:
        _logController.Log(KivoLogLevels::Error, "CheckAndFixDependenciesAsync was canceled!");
        return false;
    case AnalyticsService::Dependencies::Faulted:
        _logController.Log(KivoLogLevels::Error,
                           Format("CheckAndFixDependenciesAsync encountered an error: {0}", error));
        return false;
    case AnalyticsService::Dependencies::Unresolved:
        _logController.Log(KivoLogLevels::Error, Format("Could not resolve all Firebase dependencies: {0}", error));
        return false;
    case AnalyticsService::Dependencies::Available: break;
    }
    _logController.Log(KivoLogLevels::Warning, "Check And Fix Dependencies Success!");
    _service->SetCollectionEnabled(true);
    _isInitialized = true;
    return true;
}

void FirebaseController::CustomEvent(const std::string& name, const ServiceValues& parameters)
{
    if (IsInitialized())
        _service->LogEvent(name, parameters);
}
