#pragma once
#include "engine/particles/ParticleEffect.h"
#include "engine/tween/TweenSlot.h"
#include "foundation/ui/kit/Area.h"

// Celebrates a new best: a large badge appears in the middle, with confetti, and flies to where it belongs.
class NewBestBadgeUI : public Component
{
public:
    // Set by the template.
    Ref<Image> _badgeImage;
    Ref<ParticleEffect> _confetti;
    Ref<ParticleEffect> _landingStars;

    void FlyTo(Vector3 place, Callback<> onLanded); // 1.6 s; a place in the world
    bool IsFlying() const { return _flight.IsRunning(); }
    void Stop(); // it doesn't land

private:
    void Land(Vector3 place, const Callback<>& onLanded);

    TweenSlot _flight{this};
};

namespace ui
{
Ref<NewBestBadgeUI> NewBestBadge(const Area& screen);
} // namespace ui
