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
    const int crystals = ControllerManager::Instance->UserController->GetCrystal();
    SetMinCrystalAmount(crystals <= Bronze ? Bronze : crystals <= Silver ? Silver : Gold);
}

void ExclamationMarkController::IncreaseShowEggExclamationMarkMinCrystalAmount()
{
    const int threshold = ControllerManager::Instance->UserController->GetShowEggExclamationMarkMinCrystalAmount();
    if (threshold <= Silver)
        SetMinCrystalAmount(threshold <= Bronze ? Silver : Gold);
}

void ExclamationMarkController::SetMinCrystalAmount(int amount)
{
    ControllerManager::Instance->UserController->SetShowEggExclamationMarkMinCrystalAmount(amount);
    OnMinCrystalAmountChanged.Raise();
}
