#pragma once
#include "backend/account/UserController.h"

// Stands in for the generator of pets, which lives further up.
inline void GiveFirstPet(UserController& user)
{
    user.MakeFirstPet = [](int64_t seed)
    {
        const auto pet = std::make_shared<PetDTO>();
        pet->petId = "first-" + std::to_string(seed);
        pet->name = "Pet";
        pet->star = 1;
        pet->rarity = PetRarityTitles::Common;
        return pet;
    };
}
