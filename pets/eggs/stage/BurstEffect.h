#pragma once
#include "engine/clips/ClipPlayer.h"
#include "engine/particles/ParticleEffect.h"
#include "pets/eggs/egg/BaseEggController.h"

// One of the things that show when an egg bursts. The egg switches it on at the last tap; it begins when
// the shell gives way. The events of its clip are sounds.
class BurstEffect : public Component
{
public:
    // Set by the template.
    Ref<BaseEggController> _egg;
    Ref<ClipPlayer> _player;
    Clip _clip;
    std::vector<Ref<ParticleEffect>> _particles;

protected:
    void OnEnable() override;

private:
    void Begin();
};
