#pragma once
#include "economy/PowerUpController.h"

// What the two power-ups are called and look like in each game.
std::vector<MinigamePowerUpConfig> PowerUpCatalogue();
