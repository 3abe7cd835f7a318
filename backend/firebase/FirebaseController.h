#pragma once
#include "backend/firebase/AnalyticsService.h"
#include "backend/firebase/IdentityService.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "foundation/util/BackOff.h"
#include "plugins/kivo/KivoLogController.h"

// Starts the analytics service and hands it the game's events. It also signs the player in.
class FirebaseController : public Component
{
public:
    std::unique_ptr<AnalyticsService> _service = AnalyticsService::Create();
    // Set by the start-up scene; without one nobody can sign in.
    std::shared_ptr<IdentityService> _identityService;

    Event<bool> OnInitialize; // every attempt to start, and whether the service runs

    virtual bool IsInitialized() const { return _isInitialized; }
    // Tells whether the service runs, which may be known at once. A failed start can be tried again.
    virtual void InitializeFirebase(Callback<bool> onInitialize);

    // Dropped as long as the service doesn't run.
    void CustomEvent(const std::string& name, const ServiceValues& parameters = {});

    // Who plays: SignedInPlayer.cpp. Token and user id are empty until the player has signed in.
    SecretText Token;
    const std::string& GetFirebaseUserId() const { return _userId; }
    Event<const std::string&> OnGetToken;
    Event<const std::string&> OnUpdateToken; // a token doesn't last; the next one comes in time

    // The callback tells whether it went well.
    void SignUp(const std::string& email, const SecretText& password, Callback<bool> onEnd);
    void SignIn(const std::string& email, const SecretText& password, Callback<bool> onEnd);
    void SignOut();
    void OnTokenRefused(const SecretText& token); // by the back end: the next one comes at once

protected:
    void OnCreate() override;
    void OnAppPause(bool) override { _tokenFailures.Reset(); } // the network may be another one then

private:
    void StartInitializeFirebaseFlow(Callback<bool> onEnd);
    void CheckAndFixDependencies(Callback<bool> onEnd);
    bool OnDependenciesChecked(AnalyticsService::Dependencies dependencies, const std::string& error);

    using IdentityRequest = void (IdentityService::*)(const std::string&, const SecretText&, IdentityService::Answer);
    void Identify(IdentityRequest request, const std::string& email, const SecretText& password, Callback<bool> onEnd);
    void TakeIdentity(const Identity& identity, Event<const std::string&>& event);
    Routine UpdateToken(std::string email, SecretText password);

    bool _isInitialized = false;
    std::string _userId;

    RoutineHandle _updateTokenCoroutine;
    int _lastTokenUpdateTimestampInMinutes = 0;
    bool _isTokenRefused = false;
    bool _hasLastTryFailed = false; // to get the next one
    BackOff _tokenFailures;
    float _secondsUntilNextToken = 0; // from one try to the next
    KivoLogController _logController{KivoLogLevels::Log, "FirebaseController"};
};
