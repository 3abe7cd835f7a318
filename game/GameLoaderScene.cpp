// The first scene, also after a restart. It looks like the next one already.
#include "app/loading/Splash.h"
#include "app/startup/GameLoaderSceneController.h"
#include "app/startup/NeverDestroyControllerManager.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"

namespace
{
const SceneDefinition GameLoaderScene{GameConstants::TOKEN_SCENE_NAME_GAME_LOADER, [](SceneObject& scene)
{
    scene.AddChild("NeverDestroyControllerManager").Add<NeverDestroyControllerManager>();
    scene.AddChild("GameLoaderSceneController").Add<GameLoaderSceneController>();
    ui::Splash(scene);
}};
} // namespace
