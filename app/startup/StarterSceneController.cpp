#include "app/startup/StarterSceneController.h"

#include "app/startup/sequence/GameInitializationController.h"
#include "foundation/registry/ControllerManager.h"

void StarterSceneController::OnStart()
{
    ControllerManager::Instance->GameInitializationController->InitializeGame();
}
