// The first scene, also after a restart. It looks like the next one already.
#include "engine/scene/Scenes.h"
#include "foundation/loading/Splash.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/startup/GameLoaderSceneController.h"
#include "foundation/startup/NeverDestroyControllerManager.h"

namespace
{
const SceneDefinition GameLoaderScene{GameConstants::TOKEN_SCENE_NAME_GAME_LOADER, [](SceneObject& scene)
{
    scene.AddChild("NeverDestroyControllerManager").Add<NeverDestroyControllerManager>();
    scene.AddChild("GameLoaderSceneController").Add<GameLoaderSceneController>();
    ui::Splash(scene);
}};
} // namespace
