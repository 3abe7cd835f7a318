#pragma once
#include "engine/scene/Template.h"

// Sends out a wave at its own place every now and then.
class LobbyWaveSpawnerController : public Component
{
public:
    // Set by the scene.
    Template _waveTemplate;
    Ref<SceneObject> _waveContainer;
    float _waveSpawnStartDelay = 0; // seconds
    float _waveSpawnInterval = 7;

protected:
    void OnStart() override { StartRoutine(SpawnWave()); }

private:
    Routine SpawnWave();
};
