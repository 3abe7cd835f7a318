#pragma once
#include "foundation/view/ParticleSpawner.h"
#include "minigames/blast/rules/BlastGame.h"

// What flies off a cleared line.
class MinigameBlastClearMatchParticleController : public Component
{
public:
    // Set by the template.
    Ref<ParticleSpawner> _particleSpawner;
    std::vector<Ref<ParticleEffect>> _layers;

    static void Play(SceneObject& board, Vector2 middle, bool isStanding, MinigameBlastBlockTypes color);

private:
    void InitializeParticle(bool isStanding, MinigameBlastBlockTypes color);
};
