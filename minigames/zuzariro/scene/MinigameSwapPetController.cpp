#include "minigames/zuzariro/scene/MinigameSwapPetController.h"

#include "pets/view/PetClips.h"
#include "pets/view/PetTemplates.h"

const Template MinigameSwapPetTemplate{"MinigameSwapPet", [](SceneObject& parent)
{
    const auto pet = AddPet<MinigameSwapPetController>(parent, "MinigameSwapPet");
    pet->_petAnimator = pet->Object().Add<ClipPlayer>();
    pet->_petAnimator->PlaysWhenShown = PetClips::Idle();
    return pet;
}};
