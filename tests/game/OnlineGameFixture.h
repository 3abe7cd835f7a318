#pragma once
#include <unistd.h>

#include "backend/requests/ConnectivityProbe.h"
#include "backend/requests/NetworkController.h"
#include "engine/data/Preferences.h"
#include "tests/backend/requests/BackendServerProcess.h"
#include "tests/game/StartUpFixture.h"

// The whole game, and the stand-in server.
class OnlineGameFixture : public StartUpFixture
{
protected:
    void SetUp() override
    {
        StartUpFixture::SetUp();
        ConnectivityProbe::Set(true);
        ASSERT_TRUE(AppSettings::Load(_server.SettingsFile()));
        Preferences::Open(DataFolder());
        Replace([](ControllerManager& registry)
        {
            registry.NetworkController->GetTimeOuts = [] { return NetworkController::TimeOuts{100, 100}; };
        });
    }

    void TearDown() override
    {
        ConnectivityProbe::UseSystem();
        StartUpFixture::TearDown();
    }

    // Frames that leave the server time to answer.
    template <class Condition>
    bool WaitFor(Condition isReached, double seconds = 90)
    {
        for (const double end = Now() + seconds; !isReached() && Now() < end;)
        {
            Frame();
            usleep(200);
        }
        return isReached();
    }

    // On a device where the game has never run.
    void StartOnNewDevice()
    {
        Preferences::DeleteAll();
        StartAndSignIn();
    }

    void StartAndSignIn()
    {
        Start();
        ASSERT_TRUE(WaitFor([] { return Player().IsUserAuthFlowCompleted(); }));
        ASSERT_TRUE(WaitFor([] { return Scenes::ActiveName() == "MinigameSolitaireScene"; }));
        Advance(1);
    }

    BackendServerProcess _server;
};
