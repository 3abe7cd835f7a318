#pragma once
#include "backend/signin/BackEndIdentity.h"
#include "tests/backend/requests/BackEndFixture.h"
#include "tests/backend/requests/BackendServerProcess.h"

// The client of the back end, and the stand-in server, which knows nobody yet.
class ServerFixture : public BackEndFixture
{
protected:
    void UseBackEnd() override { ASSERT_TRUE(AppSettings::Load(_server.SettingsFile())); }

    void AddControllers(ControllerManager& registry) override
    {
        BackEndFixture::AddControllers(registry);
        _network->GetTimeOuts = [] { return NetworkController::TimeOuts{100, 100}; }; // frames pass quickly here
        _firebase->_identityService = std::make_shared<BackEndIdentity>();
    }

    template <class Condition>
    bool WaitFor(Condition isReached)
    {
        return BackEndFixture::WaitFor(isReached, 90);
    }

    // As a new player with an account of this name.
    void SignUp(const std::string& name)
    {
        std::optional<bool> isSignedUp;
        _firebase->SignUp(EmailOf(name), "password of " + name, [&](bool isSuccess) { isSignedUp = isSuccess; });
        ASSERT_TRUE(WaitFor([&] { return isSignedUp.has_value(); }));
        ASSERT_TRUE(*isSignedUp);
    }

    static std::string EmailOf(const std::string& name) { return name + "@example.com"; }

    BackendServerProcess _server;
};
