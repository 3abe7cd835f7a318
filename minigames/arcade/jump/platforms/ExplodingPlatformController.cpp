#include "minigames/arcade/jump/platforms/ExplodingPlatformController.h"

#include "engine/pool/ObjectPool.h"
#include "foundation/view/ParticleSpawner.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
constexpr const char* Cold = "jump/platform_exploding";
constexpr const char* Hot = "jump/platform_exploding_hot";

const Clip ChargeClip{{.Name = "Charge", .Length = 0.36f, .Tracks = {
    {.Part = "Picture", .Sprite = {{0, Hot}, {0.12f, Cold}, {0.24f, Hot}}},
}}};
const Clip GlowClip{{.Name = "Glow", .Length = 0.2f, .IsLooping = true, .Tracks = {
    {.Part = "Picture", .Scale = {{0.1f, {1.04f, 1.06f}}, {0.2f, {1, 1}}}, .Sprite = {{0, Cold}, {0.08f, Hot}}},
}}};
const Clip ExplodeClip{{.Name = "Explode", .Length = 0.12f, .Tracks = {
    {.Part = "Picture", .Scale = {{0.12f, {1.3f, 1.8f}}}, .Alpha = {{0, 1}, {0.12f, 0}}, .Sprite = {{0, Hot}}},
}}};

const Template BlastTemplate{"JumpBlast", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("JumpBlast");
    const auto spawner = object.Add<ParticleSpawner>();
    spawner->ParticleSystem = object.Add<ParticleEffect>();
    spawner->ParticleSystem->Settings = {.Picture = "effects/fx_spark", .Burst = 14, .Area = {3.5f, 0.5f}, .Speed = {4, 9}, .Gravity = 14,
                                         .Life = {0.35f, 0.6f}, .Size = {0.4f, 0.8f}, .EndSize = 0.2f,
                                         .Colors = {Color::FromHex(0xFFCB47), Color::FromHex(0xFF9A3D), Color::FromHex(0xF25C62)}};
    return spawner;
}};
} // namespace

void ExplodingPlatformController::StartChargingTimer(float seconds)
{
    if (!_chargingTimerRoutine.IsRunning())
        _chargingTimerRoutine = After(seconds, [this] { Charge(); });
}

void ExplodingPlatformController::Push(Body& pet)
{
    PlatformController::Push(pet);
    if (!_chargingTimerRoutine.IsRunning())
        return;
    _chargingTimerRoutine.Stop();
    Charge();
}

void ExplodingPlatformController::Charge()
{
    _animator->Play(ChargeClip, [this] { OnChargingFinished(); });
}

void ExplodingPlatformController::OnChargingFinished()
{
    _animator->Play(GlowClip);
    _explosionTimerRoutine = After(_explosionTimerDuration, [this] { Explode(); });
}

void ExplodingPlatformController::Explode()
{
    PlaySound("toy_bang");
    ObjectPool::Take<ParticleSpawner>(BlastTemplate, *Object().Parent(), Object().Position())->PlayParticle(1);
    _animator->Play(ExplodeClip, [this] { OnExplosionFinished(); });
}

void ExplodingPlatformController::OnExplosionFinished()
{
    SafeInvoke(std::exchange(_onExplosionFinished, {}));
    Object().SetActive(false);
}

void ExplodingPlatformController::InitializeVariables()
{
    PlatformController::InitializeVariables();
    _onExplosionFinished = {};
}

void ExplodingPlatformController::ResetPlatform()
{
    PlatformController::ResetPlatform();
    _chargingTimerRoutine.Stop();
    _explosionTimerRoutine.Stop();
    _animator->Stop();
}
