#include "pets/eggs/stage/BurstEffect.h"

#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"

void BurstEffect::OnEnable()
{
    _egg->OnEggExploded.Subscribe(this, &BurstEffect::Begin);
}

void BurstEffect::Begin()
{
    for (const auto& particles : _particles)
        particles->Play();
    _player->Play(_clip, {}, [](const std::string& sound)
    {
        ControllerManager::Instance->AudioController->PlaySoundOneShot(sound);
    });
}
