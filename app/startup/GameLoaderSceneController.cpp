#include "app/startup/GameLoaderSceneController.h"

#include "engine/core/Console.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"

void GameLoaderSceneController::OnCreate()
{
    Console::Log("Starter Scene Loading!");
    AfterFrame(&LoadStarterScene);
}

void GameLoaderSceneController::LoadStarterScene()
{
    // When it is loaded, this scene has gone: nobody owns the subscription.
    static Subscription loading;
    loading.End();
    loading = Scenes::SceneLoaded().Subscribe([](const std::string& name)
    {
        if (name != GameConstants::TOKEN_SCENE_NAME_STARTER)
            return;
        loading.End();
        Console::Warning("Starter Scene Loaded!");
    });
    Scenes::Load(GameConstants::TOKEN_SCENE_NAME_STARTER);
}
