#include "foundation/view/ParticleSpawner.h"

#include "engine/pool/ObjectPool.h"

void ParticleSpawner::PlayParticle(float destroyTime)
{
    ParticleSystem->Play();
    StopDespawnCoroutine();
    StartDespawnCoroutine(destroyTime);
}

void ParticleSpawner::StopParticle()
{
    StopDespawnCoroutine();
    ObjectPool::Return(Object());
}

void ParticleSpawner::StartDespawnCoroutine(float destroyTime)
{
    // It ends with the return to the pool, so it never takes the object from its next user.
    _despawnCoroutine = After(destroyTime, [this] { StopParticle(); });
}

void ParticleSpawner::StopDespawnCoroutine()
{
    _despawnCoroutine.Stop();
    _despawnCoroutine = {};
}
