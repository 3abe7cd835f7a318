#include "pets/eggs/egg/OpenEggAnimationController.h"

void OpenEggAnimationController::PrepareEgg()
{
    if (const auto skin = LowerCaseName(_petEggType); !skin.empty())
        SetEggSkeletonSkin(std::string(skin));
    _eggSkeletonGraphic->Stop();
}

void OpenEggAnimationController::InitializeEgg(PetEggTypes petEggType, SharedPet pet)
{
    _petEggType = petEggType;
    _petData = std::move(pet);
    PreparePet();
    PrepareEgg();
}
