/*
 * Plays the particles of one cleared line, a glow and three kinds of scraps, over a box as long as
 * the line. Play takes a pooled object, InitializeParticle fits its layers to the line's direction
 * and color, and only then does the spawner start. The layers are built once by the template, so
 * whatever differs from line to line has to be set again on each use.
 */
#include "minigames/blast/board/MinigameBlastClearMatchParticleController.h"

#include "engine/pool/ObjectPool.h"
#include "minigames/blast/board/BlastColors.h"

namespace
{
constexpr int EffectOrder = 40;
constexpr float Length = 9.6f; // of a line
constexpr float Width = 0.9f;

ParticleSettings Scraps(const char* picture, int count)
{
    // Area and colors are left out here, since InitializeParticle fills them in for the line at
    // hand.
    return {.Picture = picture,
            .Burst = count,
            .IsAreaBox = true,
            .Speed = {1.5f, 4.5f},
            .Gravity = 4,
            .Drag = 0.8f,
            .Life = {0.6f, 1.3f},
            .Size = {0.14f, 0.36f},
            .Rotation = {0, 360},
            .Spin = {-200, 200}};
}

ParticleSettings Glow()
{
    return {.Picture = "effects/fx_glow",
            .Burst = BlastGame::Size,
            .IsAreaBox = true,
            .Speed = 0,
            .Life = {0.35f, 0.6f},
            .Size = {1.6f, 2.2f},
            .FadeOut = 0.8f};
}

const Template ClearTemplate{"MinigameBlastClearMatchParticle", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("ClearMatchParticle");
    const auto particle = object.Add<MinigameBlastClearMatchParticleController>();
    // The glow has to come first, because InitializeParticle finds it as the front layer.
    for (const auto& settings : {Glow(), Scraps("effects/fx_chip", 18), Scraps("effects/fx_dot", 10), Scraps("effects/fx_spark", 14)})
    {
        const auto layer = object.AddChild("Layer").Add<ParticleEffect>();
        layer->Settings = settings;
        layer->SetOrder(EffectOrder);
        particle->_layers.push_back(layer);
    }
    particle->_particleSpawner = object.Add<ParticleSpawner>();
    particle->_particleSpawner->ParticleSystem = object.Add<ParticleEffect>(); // plays those below it
    return particle;
}};
} // namespace

void MinigameBlastClearMatchParticleController::Play(SceneObject& board, Vector2 middle, bool isStanding,
                                                     MinigameBlastBlockTypes color)
{
    const auto particle = ObjectPool::Take<MinigameBlastClearMatchParticleController>(ClearTemplate, board, middle);
    // This must come before playing, or the object would burst with the box and colors of its last
    // line.
    particle->InitializeParticle(isStanding, color);
    particle->_particleSpawner->PlayParticle(1.5f);
}

void MinigameBlastClearMatchParticleController::InitializeParticle(bool isStanding, MinigameBlastBlockTypes color)
{
    const Color chips = BlastColors::ChipsOf(color);
    for (const auto& layer : _layers)
    {
        // A standing line is a column, so its box is 0.9 wide and 9.6 high; a row has the two
        // swapped.
        layer->Settings.Area = isStanding ? Vector2{Width, Length} : Vector2{Length, Width};
        layer->Settings.Colors = {chips, chips, Color::White()};
    }
    // Replaces what the loop has just given the glow: it gets the chips' color alone, half
    // transparent and without white.
    _layers.front()->Settings.Colors = {chips.WithAlpha(0.5f)};
}
