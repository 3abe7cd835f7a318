#include "backend/account/OnlineStage.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"

bool IsReached(OnlineStage stage)
{
    const auto& controllers = *ControllerManager::Instance;
    if (!controllers.NetworkController->IsNetworkConnectionAvailable())
        return false;
    switch (stage)
    {
    case OnlineStage::Network: return true;
    case OnlineStage::Services: return controllers.FirebaseController->IsInitialized();
    case OnlineStage::Token: return !controllers.FirebaseController->Token.empty();
    case OnlineStage::SignedIn:
        return !controllers.FirebaseController->Token.empty() && controllers.UserController->IsUserAuthFlowCompleted();
    }
    return false;
}

Wait UntilReached(OnlineStage stage)
{
    return Until([stage] { return IsReached(stage); });
}
