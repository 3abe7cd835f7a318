#pragma once

#include "backend/account/UserController.h"
#include "engine/data/AppSettings.h"
#include "engine/data/Assets.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/render/Screen.h"
#include "engine/testing/UiFixture.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "game/StarterScene.h"

// The whole game, from its first scene on.
class StartUpFixture : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        LoadSettingsWithoutWeb();
    }

    void TearDown() override
    {
        UiFixture::TearDown();
        Scenes::Register(GameConstants::TOKEN_SCENE_NAME_STARTER, &StarterScene::Fill);
        Screen::SetResolution(static_cast<int>(Screen::NativeSize().x), static_cast<int>(Screen::NativeSize().y));
    }

    // The sample, but no browser opens: each try is an error in the console.
    void LoadSettingsWithoutWeb() const
    {
        std::string settings;
        ASSERT_TRUE(ReadFile(Assets::Path("settings.sample.json"), settings));
        const std::string web = "https:";
        settings.replace(settings.find(web), web.size(), "nowhere:");
        const std::string file = DataFolder() + "/settings.json";
        ASSERT_TRUE(ReplaceFile(file, settings));
        ASSERT_TRUE(AppSettings::Load(file));
    }

    // For example: Set(R"("analyticsFailures":3)")
    void Set(const std::string& setting) const
    {
        std::string settings;
        const std::string file = DataFolder() + "/settings.json";
        ASSERT_TRUE(ReadFile(file, settings));
        ASSERT_TRUE(ReplaceFile(file, "{" + setting + "," + settings.substr(1)));
        ASSERT_TRUE(AppSettings::Load(file));
    }

    // Up to the frame in which the player record has been loaded; the outside services start in the next.
    void Start()
    {
        if (ControllerManager::Instance)
        {
            ControllerManager::Instance->RestartGame();
            Frame();
        }
        Open(GameConstants::TOKEN_SCENE_NAME_GAME_LOADER);
        Frames(2);
    }

    // Until the first game is open, or a warning is up.
    void StartAndArrive()
    {
        Start();
        Advance(1.2);
    }

    // Without warning: the next start finds only what was saved. The test has opened the store in its folder.
    void Kill()
    {
        ControllerManager::Instance->RestartGame();
        Frame();
        Preferences::Open(DataFolder());
    }

    // Changes the start-up scene: `change` gets the registry before anything in it has been created.
    static void Replace(const std::function<void(ControllerManager&)>& change)
    {
        Scenes::Register(GameConstants::TOKEN_SCENE_NAME_STARTER, [change](SceneObject& scene)
        {
            StarterScene::Fill(scene);
            change(*scene.FindInChildren<ControllerManager>());
        });
    }

    static UserController& Player() { return *ControllerManager::Instance->UserController; }
};
