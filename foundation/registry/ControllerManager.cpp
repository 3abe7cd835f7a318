#include "foundation/registry/ControllerManager.h"

#include "engine/core/Console.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"

void ControllerManager::OnCreate()
{
    if (Instance)
        return Console::Error("ControllerManager already exist!");

    Instance = this;
    Object().SurviveSceneLoads();
    OnInitialized.Raise();
}

std::vector<std::string> ControllerManager::EmptyFields() const
{
    std::vector<std::string> names;
#define NAME_IF_EMPTY(Controller) \
    if (!Controller)              \
        names.push_back(#Controller);
    CONTROLLERS(NAME_IF_EMPTY)
    PERSISTENT_CONTROLLERS(NAME_IF_EMPTY)
#undef NAME_IF_EMPTY
    return names;
}

void ControllerManager::OnLateUpdate()
{
    if (!_isRestarting)
        return;
    Restarting.Raise();
    // Only now, when nobody can ask for another scene any more.
    Scenes::Load(GameConstants::TOKEN_SCENE_NAME_GAME_LOADER);
    Object().Destroy();
}
