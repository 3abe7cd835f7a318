#include "pets/offers/ExclamationMarkController.h"

#include "backend/account/UserController.h"
#include "foundation/registry/ControllerManager.h"
#include "pets/offers/EggOffer.h"

namespace
{
constexpr int Bronze = EggOffer::Of(PetEggTypes::Bronze).Price;
constexpr int Silver = EggOffer::Of(PetEggTypes::Silver).Price;
constexpr int Gold = EggOffer::Of(PetEggTypes::Gold).Price;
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
