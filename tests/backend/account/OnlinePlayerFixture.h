#pragma once
#include "backend/account/UserController.h"
#include "backend/session/SessionDataController.h"
#include "backend/signin/AuthenticationController.h"
#include "engine/data/Preferences.h"
#include "foundation/log/SupportLogController.h"
#include "tests/backend/account/FirstPet.h"
#include "tests/backend/signin/ServerFixture.h"

// A player and the stand-in server. What was saved outlives Restart.
class OnlinePlayerFixture : public ServerFixture
{
protected:
    void SetUp() override
    {
        ServerFixture::SetUp();
        Preferences::Open(DataFolder());
        _user->InitUser({});
    }

    void AddControllers(ControllerManager& registry) override
    {
        ServerFixture::AddControllers(registry);
        registry.Add(&ControllerManager::SupportLogController);
        registry.Add(&ControllerManager::SessionDataController);
        registry.Add(&ControllerManager::AuthenticationController);
        _user = registry.Add(&ControllerManager::UserController);
        GiveFirstPet(*_user);
    }

    // As a start-up does it: registers the player the first time.
    void SignIn() { ASSERT_TRUE(TryToSignIn()); }
    bool TryToSignIn()
    {
        std::optional<bool> isSignedIn;
        _user->StartUserAuthFlow([&](bool isSuccess) { isSignedIn = isSuccess; });
        EXPECT_TRUE(WaitFor([&] { return isSignedIn.has_value(); }));
        return isSignedIn.value_or(false);
    }

    // Killed without warning, then started again: only what was saved is still there.
    void Restart()
    {
        StartControllers();
        Preferences::Open(DataFolder());
        _user->InitUser({});
    }

    Ref<UserController> _user;
};
