#include "menu/marks/ExclamationMarkController.h"

#include "backend/account/UserController.h"
#include "foundation/registry/ControllerManager.h"

namespace
{
constexpr int Bronze = 1000;
constexpr int Silver = 10000;
constexpr int Gold = 100000;
} // namespace

void ExclamationMarkController::SetAppropriateShowEggExclamationMarkMinCrystalAmount()
{
    auto& user = *ControllerManager::Instance->UserController;
    const int crystals = user.GetCrystal();
    user.SetShowEggExclamationMarkMinCrystalAmount(crystals <= Bronze ? Bronze : crystals <= Silver ? Silver : Gold);
}

void ExclamationMarkController::IncreaseShowEggExclamationMarkMinCrystalAmount()
{
    auto& user = *ControllerManager::Instance->UserController;
    const int threshold = user.GetShowEggExclamationMarkMinCrystalAmount();
    if (threshold <= Silver)
        user.SetShowEggExclamationMarkMinCrystalAmount(threshold <= Bronze ? Silver : Gold);
}
