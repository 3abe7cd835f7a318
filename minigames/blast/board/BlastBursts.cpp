/*
 * Throws a small puff of particles at each given place, tinted with the light shade of a block
 * color. Each place takes its own spawner from the object pool, and its settings are written anew
 * before it plays, so nothing left over from an earlier use shows.
 */
#include "minigames/blast/board/BlastBursts.h"

#include "engine/pool/ObjectPool.h"
#include "foundation/view/ParticleSpawner.h"
#include "minigames/blast/board/BlastColors.h"

namespace
{
constexpr int EffectOrder = 40;

const Template ClearTemplate{"MinigameBlastClearMatchParticle", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("Clear");
    const auto spawner = object.Add<ParticleSpawner>();
    // The effect sits on the same object as its spawner, so one pooled object carries both.
    spawner->ParticleSystem = object.Add<ParticleEffect>();
    spawner->ParticleSystem->SetOrder(EffectOrder);
    return spawner;
}};
} // namespace

void BlastBursts::Burst(const std::vector<Vector2>& places, MinigameBlastBlockTypes color)
{
    static constexpr std::array pictures{"effects/fx_chip", "effects/fx_dot", "effects/fx_spark"};
    for (std::size_t i = 0; i < places.size(); ++i)
    {
        const auto burst = ObjectPool::Take<ParticleSpawner>(ClearTemplate, Object(), places[i]);
        // The picture goes round with the index, so places 0 to 3 get chip, dot, spark and chip
        // again, and neighbors in the list differ.
        burst->ParticleSystem->Settings = {.Picture = pictures[i % pictures.size()],
                                           .Burst = 5,
                                           .Area = {0.9f, 0.9f},
                                           .Speed = {1.5f, 4.5f},
                                           .Gravity = 7,
                                           .Drag = 0.8f,
                                           .Life = {0.4f, 0.8f},
                                           .Size = {0.14f, 0.36f},
                                           .Colors = {BlastColors::LightOf(color), BlastColors::LightOf(color), Color::White()},
                                           .Rotation = {0, 360},
                                           .Spin = {-200, 200}};
        burst->PlayParticle(1.5f);
    }
}
