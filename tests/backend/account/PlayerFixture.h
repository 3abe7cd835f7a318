#pragma once

#include "backend/account/UserController.h"
#include "backend/requests/ConnectivityProbe.h"
#include "backend/requests/NetworkController.h"
#include "backend/session/SessionDataController.h"
#include "engine/core/Time.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/testing/EngineFixture.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "tests/backend/account/FirstPet.h"

// The player record and what it needs, without the rest of the game.
class PlayerFixture : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        Scenes::Register("PlayerScene", [this](SceneObject& scene)
        {
            AddControllers(*scene.AddChild("ControllerManager").Add<ControllerManager>());
        });
    }

    virtual void AddControllers(ControllerManager& registry)
    {
        registry.Add(&ControllerManager::TimeController);
        registry.Add(&ControllerManager::SupportLogController);
        AddNetwork(registry);
        _user = registry.Add(&ControllerManager::UserController);
        GiveFirstPet(*_user);
    }

    virtual void AddNetwork(ControllerManager& registry) { registry.Add(&ControllerManager::NetworkController); }

    // A start of the app, up to the frame in which the record is loaded.
    void Start()
    {
        if (ControllerManager::Instance)
            ControllerManager::Instance->Object().Destroy();
        Open("PlayerScene");
        _user->InitUser({});
    }

    // With a whole start behind it: the first pet has come.
    void StartAndPlay()
    {
        Start();
        Frames(2);
    }

    static User Stored()
    {
        User user;
        EXPECT_TRUE(FromJson(Preferences::GetText("current_user"), user));
        return user;
    }

    std::string SupportLog()
    {
        FrameLoop::LoseFocus();
        FrameLoop::RegainFocus();
        std::string text;
        ReadFile(DataFolder() + "/support.log", text);
        return text;
    }

    Ref<UserController> _user;
};
