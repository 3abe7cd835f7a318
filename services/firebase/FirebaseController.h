#pragma once
#include "engine/core/Event.h"
#include "engine/data/RecordFields.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"
#include "services/firebase/AnalyticsService.h"

// Starts the analytics service and hands it the game's events. It also keeps the player's sign-in token.
class FirebaseController : public Component
{
public:
    std::unique_ptr<AnalyticsService> _service = AnalyticsService::Create();

    Event<bool> OnInitialize; // every attempt to start, and whether the service runs
    // For whoever signs the player in; nobody does yet.
    Event<const std::string&> OnGetToken;
    Event<const std::string&> OnUpdateToken;
    SecretText Token;

    virtual bool IsInitialized() const { return _isInitialized; }
    // Tells whether the service runs, which may be known at once. A failed start can be tried again.
    virtual void InitializeFirebase(Callback<bool> onInitialize);

    // Dropped as long as the service doesn't run.
    void CustomEvent(const std::string& name, const ServiceValues& parameters = {});

    std::string GetFirebaseUserId() const { return ""; }

protected:
    void OnCreate() override;

private:
    void StartInitializeFirebaseFlow(Callback<bool> onEnd);
    void CheckAndFixDependencies(Callback<bool> onEnd);
    bool OnDependenciesChecked(AnalyticsService::Dependencies dependencies, const std::string& error);

    bool _isInitialized = false;
    KivoLogController _logController{KivoLogLevels::Log, "FirebaseController"};
};
