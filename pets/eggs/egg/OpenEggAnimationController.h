#pragma once
#include "foundation/types/PetEggTypes.h"
#include "pets/eggs/egg/BaseEggController.h"

// The egg of the open-egg page: bronze, silver or gold.
class OpenEggAnimationController : public BaseEggController
{
public:
    PetEggTypes _petEggType = PetEggTypes::Bronze;

    OpenEggAnimationController() : BaseEggController(0.5f) {}

    void PrepareEgg(); // its look; a kind that isn't known keeps the one it has
    void InitializeEgg(PetEggTypes petEggType, SharedPet pet);
};
