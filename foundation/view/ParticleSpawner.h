#pragma once
#include "engine/particles/ParticleEffect.h"

// An effect from the pool that goes back there by itself.
class ParticleSpawner : public Component
{
public:
    // Set by the template.
    Ref<ParticleEffect> ParticleSystem;

    void PlayParticle(float destroyTime); // back to the pool after so many seconds
    void StopParticle();                  // back to the pool at once

    void StartDespawnCoroutine(float destroyTime);
    void StopDespawnCoroutine();

private:
    RoutineHandle _despawnCoroutine;
};
