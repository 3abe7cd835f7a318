#pragma once
#include <map>
#include <vector>

#include "engine/clips/Clip.h"
#include "foundation/types/PetRarityTitles.h"
#include "pets/eggs/egg/EggDamageStates.h"

// How an egg moves. The parts are those that AddEgg builds; an event is the name of a sound, but for Explosion.
class EggClips
{
public:
    static constexpr const char* Explosion = "explosion";

    static std::vector<Clip> Idle();
    static std::map<EggDamageStates, Clip> Cracks(); // LowDamage to HighDamage
    static std::map<PetRarityTitles, Clip> Bursts();

    // In the bursting clip. The glow climbs through the colours of all rarities up to the pet's own, so
    // a rare one takes longer.
    static float MomentOfExplosion(PetRarityTitles rarity);
};
