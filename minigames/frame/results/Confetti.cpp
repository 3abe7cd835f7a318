#include "minigames/frame/results/Confetti.h"

#include "foundation/ui/kit/Palette.h"

Ref<ParticleEffect> ui::Confetti(const Area& place, ParticleSettings flight)
{
    flight.Colors = {Palette::Red, Palette::Orange, Palette::Yellow, Palette::Green, Palette::Cyan, Palette::Blue,
                     Palette::Pink, Color::White()};
    flight.Rotation = {0, 360};
    flight.Spin = {-240, 240};
    const auto add = [&flight](Parent parent, const char* picture, float size)
    {
        const auto effect = Box(parent, Centre(), picture)->Object().Add<ParticleEffect>();
        effect->Settings = flight;
        effect->Settings.Picture = picture;
        effect->Settings.Size = {size * 0.8f, size * 1.1f};
        return effect;
    };
    const auto chips = add(place, "effects/fx_chip", 28);
    add(chips, "effects/fx_dot", 28);
    add(chips, "effects/fx_star", 46);
    return chips;
}
