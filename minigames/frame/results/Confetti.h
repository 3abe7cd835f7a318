#pragma once
#include "engine/particles/ParticleEffect.h"
#include "foundation/ui/kit/Area.h"

namespace ui
{
// Chips, dots and stars in all bright colours. The settings say how many of each there are and how they fly.
Ref<ParticleEffect> Confetti(const Area& place, ParticleSettings flight);
} // namespace ui
