#pragma once
#include "pets/view/AnimatedPetController.h"

// Builds the objects of a pet view on `pet`, which still has to be told which pet it shows. One unit
// of it is as long as 50 of the drawings: on a canvas it wants a scale of 50 or so.
void BuildPetView(BasePetController& pet);

// For templates: a pet view of any kind.
template <class Pet>
Ref<Pet> AddPet(SceneObject& parent, const char* name)
{
    const auto pet = parent.AddChild(name).Add<Pet>();
    BuildPetView(*pet);
    return pet;
}

// One that breathes, blinks and wags its tail.
Ref<AnimatedPetController> AddAnimatedPet(SceneObject& parent, const char* name);

extern const Template PetInventoryPetTemplate;
