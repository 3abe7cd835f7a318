#pragma once
#include "engine/clips/Clip.h"

// How plants and waves move. Each moves its own picture, about its foot.
class SceneryClips
{
public:
    static const Clip& TreeSways();       // "idle_01"
    static const Clip& TreeSwaysSlowly(); // "idle_02"
    static const Clip& PlantSways();      // "idle_01"
    static const Clip& PlantIsPushed();   // "impact_02"
    static const Clip& WaveRolls();       // "wave_continuous_idle02"
    static const Clip& WavePasses();      // once, from nothing to nothing
};
