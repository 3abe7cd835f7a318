#pragma once
#include <string>

#include "foundation/types/PetRarityTitles.h"

// A pet's stars in the words and pictures of the game.

// The badge that a star value earns: Legendary from 5 stars, Epic from 4, Rare from 3, Uncommon from 2.
PetRarityTitles RarityBadgeOf(float star);

// "Common" to "Legendary", also for numbers beyond these.
std::string NameOf(PetRarityTitles rarity);

// "badge_" and Epic: "badge_epic". So are all sprites named that exist for each rarity.
std::string RaritySprite(const std::string& beginning, PetRarityTitles rarity);

// "Rarity: 2.3"
std::string RarityText(float star);
