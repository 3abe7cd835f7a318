/*
 * Describes the effects of a game as templates and fills the object pool with copies of them.
 * SetPlainEffects sets the template fields, and OnCreate warms the pool with those that are set by
 * then. A template set later is therefore not warmed here. The helpers in between build the two
 * kinds of template: particle bursts and plain coin pictures.
 */
#include "minigames/frame/hud/GameplayPoolController.h"

#include "engine/particles/ParticleEffect.h"
#include "engine/pool/ObjectPool.h"
#include "engine/ui/UiBuilder.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/view/ParticleSpawner.h"

void GameplayPoolController::OnCreate()
{
    // The counter is static and outlives the component, so a new scene has to start it from zero.
    ActiveLaserCount = 0;
    // The number beside each template is how many copies are asked for: 117 in all when every
    // template is set. Those that aren't set are skipped below.
    const std::pair<Template, int> copies[] = {
        {_greenExplodeParticle, 20},    {_purpleExplodeParticle, 20}, {_redExplodeParticle, 20},
        {_bloodParticle, 20},           {_mergeParticle, 5},          {_confettiParticleFinish, 2},
        {_confettiParticleDiamond, 5},  {_laserEffectParticle, 5},    {_hammerHitParticle, 5},
        {_collectGoldItemMenu, 5},      {_collectGoldItemStore, 5},   {_collectGoldItemPiggyBank, 5},
    };
    for (const auto& [effect, count] : copies)
        if (effect)
            ObjectPool::Warm(effect, count);
}

namespace
{
// Makes a template that builds an object with a particle effect and a spawner that refers to it.
// The settings are copied into the builder, but of the name only the pointer is kept, so it must
// live as long as the template; string literals do.
Template Burst(const char* name, ParticleSettings settings)
{
    return {name, [settings, name](SceneObject& parent)
    {
        SceneObject& object = parent.AddChild(name);
        const auto spawner = object.Add<ParticleSpawner>();
        spawner->ParticleSystem = object.Add<ParticleEffect>();
        spawner->ParticleSystem->Settings = settings;
        return spawner;
    }};
}

// The three explosions differ only in name and colour.
Template Explosion(const char* name, Color color)
{
    return Burst(name, {.Picture = "effects/fx_chip", .Burst = 12, .Speed = {2, 4}, .Gravity = 9, .EndSize = 0, .Colors = {color}});
}

// A picture without particles or a spawner, unlike what Burst builds.
Template FlyingGold(const char* name)
{
    return {name, [](SceneObject& parent) { return ui::Image(parent, ui::Centre(90, 90), "kit/coin"); }};
}
} // namespace

void GameplayPoolController::SetPlainEffects()
{
    // Only the finish confetti uses these four colours; the diamond confetti throws crystal
    // pictures and sets no colours.
    const std::vector<Color> confetti{Palette::Red, Palette::Yellow, Palette::Green, Palette::Blue};
    _greenExplodeParticle = Explosion("GreenExplosion", Palette::Green);
    _purpleExplodeParticle = Explosion("PurpleExplosion", Palette::Purple);
    _redExplodeParticle = Explosion("RedExplosion", Palette::Red);
    _bloodParticle = Burst("Drops", {.Picture = "effects/fx_dot", .Burst = 8, .Speed = {1, 3}, .Gravity = 9, .Colors = {Palette::Pink}});
    _mergeParticle = Burst("Merge", {.Picture = "effects/fx_star", .Burst = 8, .Speed = {1, 2}, .EndSize = 0});
    _confettiParticleFinish = Burst("FinishConfetti", {.Picture = "effects/fx_chip", .Burst = 60, .Speed = {3, 8}, .Gravity = 6, .Life = {1, 2}, .Colors = confetti});
    _confettiParticleDiamond = Burst("DiamondConfetti", {.Picture = "kit/crystal", .Burst = 10, .Speed = {2, 5}, .Gravity = 6});
    // The one effect with a Rate and a Duration instead of a Burst: a stream of sparks rather than
    // a single puff.
    _laserEffectParticle = Burst("Laser", {.Picture = "effects/fx_spark", .Rate = 40, .Duration = 0.4f, .Spread = 10, .Speed = 12, .Colors = {Palette::Cyan}});
    _hammerHitParticle = Burst("HammerHit", {.Picture = "effects/fx_spark", .Burst = 8, .Speed = {3, 5}, .Life = 0.3f});
    _collectGoldItemMenu = FlyingGold("MenuGold");
    _collectGoldItemStore = FlyingGold("StoreGold");
    _collectGoldItemPiggyBank = FlyingGold("PiggyBankGold");
}
