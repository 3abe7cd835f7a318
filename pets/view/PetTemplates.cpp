#include "pets/view/PetTemplates.h"

#include "engine/render/Sorting.h"
#include "pets/parts/PartTemplates.h"
#include "pets/view/PetClips.h"

void BuildPetView(BasePetController& pet)
{
    // One pet is one thing among others, however many sprites it has.
    pet.Object().Add<SortingGroup>();
    pet.PetShadow = &Build(PartTemplates::Shadow(), pet.Object());
    pet.PetShadow->SetLocalPosition({0, -PetClips::FeetDepth});
    pet.PetParent = &pet.Object().AddChild("Pet");

    const auto addSlot = [&pet]<class Slot>(const char* name, Ref<Slot>& slot)
    { slot = pet.PetParent->AddChild(name).Add<Slot>(); };
    addSlot("Body", pet.BodyShapeItemController);
    addSlot("EarLeft", pet.EarLeftBodyPartItemController);
    addSlot("EarRight", pet.EarRightBodyPartItemController);
    addSlot("EyeLeft", pet.EyeLeftBodyPartItemController);
    addSlot("EyeRight", pet.EyeRightBodyPartItemController);
    addSlot("FootLeftFront", pet.FootLeftFrontBodyPartItemController);
    addSlot("FootLeftBack", pet.FootLeftBackBodyPartItemController);
    addSlot("FootRightFront", pet.FootRightFrontBodyPartItemController);
    addSlot("FootRightBack", pet.FootRightBackBodyPartItemController);
    addSlot("Hair", pet.HairBodyPartItemController);
    addSlot("Mouth", pet.MouthBodyPartItemController);
    addSlot("Tail", pet.TailBodyPartItemController);
    addSlot("Pattern", pet.PatternBodyPartItemController);
}

Ref<AnimatedPetController> AddAnimatedPet(SceneObject& parent, const char* name)
{
    const auto pet = AddPet<AnimatedPetController>(parent, name);
    pet->_petAnimator = pet->Object().Add<ClipPlayer>();
    pet->_petAnimator->PlaysWhenShown = PetClips::Idle();
    // Each a little slower or faster, so that the pets of a list don't blink all at once.
    static int count = 0;
    pet->_petAnimator->Speed = 0.8f + 0.07f * static_cast<float>(count++ % 7);
    return pet;
}

const Template PetInventoryPetTemplate{"PetInventoryPet", [](SceneObject& parent)
{
    return AddAnimatedPet(parent, "PetInventoryPet");
}};
