#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/Template.h"

// Unused: fills the pool with effects when its scene opens, so that the first use of each doesn't have to build it.
class GameplayPoolController : public Component
{
public:
    static inline int ActiveLaserCount = 0;

    // Set by the scene.
    Template _greenExplodeParticle;
    Template _purpleExplodeParticle;
    Template _redExplodeParticle;
    Template _bloodParticle;
    Template _mergeParticle;
    Template _confettiParticleFinish;
    Template _confettiParticleDiamond;
    Template _laserEffectParticle;
    Template _hammerHitParticle;
    Template _collectGoldItemMenu;
    Template _collectGoldItemStore;
    Template _collectGoldItemPiggyBank;

    void SetPlainEffects(); // all of them

protected:
    void OnCreate() override;
};
