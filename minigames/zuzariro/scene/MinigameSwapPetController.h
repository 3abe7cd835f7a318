#pragma once
#include "engine/scene/Template.h"
#include "pets/view/AnimatedPetController.h"

// The player's pet, which looks over the board's edge.
class MinigameSwapPetController : public AnimatedPetController
{
};

extern const Template MinigameSwapPetTemplate;
