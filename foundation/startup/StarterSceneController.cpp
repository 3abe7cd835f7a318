#include "foundation/startup/StarterSceneController.h"

#include "foundation/registry/ControllerManager.h"
#include "foundation/startup/sequence/GameInitializationController.h"

void StarterSceneController::OnStart()
{
    ControllerManager::Instance->GameInitializationController->InitializeGame();
}
