#pragma once
#include "engine/clips/ClipPlayer.h"
#include "pets/view/BasePetController.h"

// A pet that moves a little while it waits.
class AnimatedPetController : public BasePetController
{
public:
    // Set by the template.
    Ref<ClipPlayer> _petAnimator;
};

using PetInventoryPetController = AnimatedPetController;
using MinigameResultPetController = AnimatedPetController;
using PetLeaderboardPetController = AnimatedPetController;
using GeneratorTestPetController = AnimatedPetController;
