#include "lobby/scenery/LobbyWaveSpawnerController.h"

#include "engine/clips/ClipPlayer.h"
#include "engine/pool/ObjectPool.h"

Routine LobbyWaveSpawnerController::SpawnWave()
{
    co_await Seconds(_waveSpawnStartDelay);
    while (true)
    {
        const Ref<ClipPlayer> wave = ObjectPool::Take<ClipPlayer>(_waveTemplate, *_waveContainer, Object().Position());
        wave->Play(wave->PlaysWhenShown, [wave] { ObjectPool::Return(wave->Object()); });
        co_await Seconds(_waveSpawnInterval);
    }
}
