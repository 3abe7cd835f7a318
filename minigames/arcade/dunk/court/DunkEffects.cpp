/*
 * Describes the particle effects of the court and plays them from a pool. An effect is a list of
 * settings: EffectOf wraps it in a template that builds one object with a spawner and a child for
 * each part. Play takes such an object from the pool, puts it at the place and starts it through
 * the spawner.
 */
#include "minigames/arcade/dunk/court/DunkEffects.h"

#include "engine/pool/ObjectPool.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/view/ParticleSpawner.h"
#include "minigames/arcade/dunk/court/DunkCourt.h"

namespace
{
// Has to stay above the templates: globals of one source file are initialised from top to bottom,
// and Flying copies these colours while the templates are being made.
const std::vector<Color> Confetti{Palette::Yellow, Palette::Orange, Palette::Pink, Color::White()};

Ref<ParticleEffect> AddParticles(SceneObject& parent, ParticleSettings settings)
{
    const auto effect = parent.AddChild("Particles").Add<ParticleEffect>();
    effect->Settings = std::move(settings);
    effect->SetOrder(DunkCourt::Effects);
    return effect;
}

Template EffectOf(const char* name, std::vector<ParticleSettings> parts)
{
    // The list lives in the template, which may build many objects. AddParticles therefore takes
    // its settings by value, and moves from that copy, not from the list.
    return {name, [parts = std::move(parts)](SceneObject& parent)
    {
        SceneObject& object = parent.AddChild("Effect");
        const auto spawner = object.Add<ParticleSpawner>();
        spawner->ParticleSystem = object.Add<ParticleEffect>();
        for (const ParticleSettings& part : parts)
            AddParticles(object, part);
        return spawner;
    }};
}

ParticleSettings Flying(const char* picture, int count)
{
    return {.Picture = picture,
            .Burst = count,
            .Speed = {2, 5},
            .Gravity = 5,
            .Drag = 0.85f,
            .Life = {0.5f, 0.9f},
            .Size = {0.15f, 0.33f},
            .EndSize = 0.5f,
            .Colors = Confetti,
            .Rotation = {0, 360},
            .Spin = {-180, 180}};
}

ParticleSettings Glow(float size)
{
    return {.Picture = "effects/fx_glow",
            .Burst = 1,
            .Speed = 0,
            .Life = 0.45f,
            .Size = size,
            .Colors = {Color::FromHex(0xFFD9A0)},
            .FadeOut = 1};
}
} // namespace

const Template DunkEffects::Sparkle = EffectOf("DunkSparkle", {Glow(2), Flying("effects/fx_spark", 8)});
const Template DunkEffects::Stars = EffectOf("DunkStars", {Flying("effects/fx_star", 9), Flying("effects/fx_dot", 5)});
// One glow and three times six flying pieces: 19 particles, against 9 in Sparkle and 14 in Stars.
const Template DunkEffects::Burst = EffectOf("DunkBurst", {Glow(2.84f), Flying("effects/fx_star", 6),
                                                           Flying("effects/fx_dot", 6), Flying("effects/fx_spark", 6)});

void DunkEffects::Play(const Template& effect, SceneObject& parent, Vector2 place)
{
    ObjectPool::Take<ParticleSpawner>(effect, parent, place)->PlayParticle(1);
}
