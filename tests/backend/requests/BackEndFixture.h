#pragma once
#include "backend/crypto/Secrets.h"
#include "backend/requests/ConnectivityProbe.h"
#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "tests/engine/net/NetFixture.h"

// The client of the back end, with what it needs, and a responder in the back end's place.
class BackEndFixture : public NetFixture
{
protected:
    void SetUp() override
    {
        NetFixture::SetUp();
        UseBackEnd();
        Secrets::Reload();
        ConnectivityProbe::Set(true); // also where tests run without a network
        StartControllers();
    }

    void TearDown() override
    {
        ConnectivityProbe::UseSystem();
        NetFixture::TearDown();
    }

    virtual void UseBackEnd()
    {
        UseSettings(R"({"onlineMode":true,"allowLoopbackHttp":true,"serverUrl":")" + _responder.Address() + R"(",
            "backEndCipherKey":"000102030405060708090a0b0c0d0e0f101112131415161718191a1b1c1d1e1f",
            "backEndCipherIv":"000102030405060708090a0b0c0d0e0f","backEndHashConstant":"ABCDEFGH12345678",
            "legacySettingsPassword":"pass phras","legacySettingsSalt":"00112233445566778899aabbcc"})");
    }

    // Also once more, for a restart.
    void StartControllers()
    {
        if (ControllerManager::Instance)
            ControllerManager::Instance->Object().Destroy();
        Frame();
        auto& object = Scenes::PersistentRoot().AddChild("ControllerManager");
        object.SetActive(false);
        AddControllers(*object.Add<ControllerManager>());
        object.SetActive(true);
        _network->Init();
    }

    virtual void AddControllers(ControllerManager& registry)
    {
        _time = registry.Add(&ControllerManager::TimeController);
        _firebase = registry.Add(&ControllerManager::FirebaseController);
        _network = registry.Add(&ControllerManager::NetworkController);
    }

    Ref<TimeController> _time;
    Ref<FirebaseController> _firebase;
    Ref<NetworkController> _network;
};
