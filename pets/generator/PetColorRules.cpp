/*
 * Computes the colours of a generated pet in a chain: the main colour bounds the second one, and
 * the second one gives the outline. The eyes stand apart. Random numbers come only through the
 * Draw passed in, so the same rules serve seeded and unseeded pets.
 */
#include "pets/generator/PetColorRules.h"

#include <cmath>

namespace
{
constexpr uint8_t Opaque = 255;

uint8_t Darkened(uint8_t channel)
{
    // Halves go to the even number.
    return static_cast<uint8_t>(std::nearbyint(channel * 0.64f));
}
}

// Each channel is a statement of its own: the order of the draws decides what a seed looks like.

MainBodyColorDTO PetColorRules::Main(const Draw& draw)
{
    // Channels run from 30 to 254. The lower bound also keeps the range in Secondary from being
    // empty.
    PetColor color{0, 0, 0, Opaque};
    color.r = static_cast<uint8_t>(draw(30, 255));
    color.g = static_cast<uint8_t>(draw(30, 255));
    color.b = static_cast<uint8_t>(draw(30, 255));
    return {"Main Color", 0, color};
}

SecondaryBodyColorDTO PetColorRules::Secondary(const MainBodyColorDTO& main, const Draw& draw)
{
    PetColor color{0, 0, 0, Opaque};
    // Each channel ends at least 11 below that of the main colour: a main red of 30 allows 0 to
    // 19.
    color.r = static_cast<uint8_t>(draw(0, main.color.r - 10));
    color.g = static_cast<uint8_t>(draw(0, main.color.g - 10));
    color.b = static_cast<uint8_t>(draw(0, main.color.b - 10));
    return {"Secondary Color", 0, color};
}

LineBodyColorDTO PetColorRules::Line(const SecondaryBodyColorDTO& secondary)
{
    // Takes no draws: a channel of 255 becomes 163, and 100 becomes 64.
    const auto& from = secondary.color;
    return {"Line Color", 0, {Darkened(from.r), Darkened(from.g), Darkened(from.b), Opaque}};
}

EyeBodyColorDTO PetColorRules::Eye(const Draw& draw)
{
    // Channels stop at 75, so eyes are always dark.
    PetColor color{0, 0, 0, Opaque};
    color.r = static_cast<uint8_t>(draw(0, 76));
    color.g = static_cast<uint8_t>(draw(0, 76));
    color.b = static_cast<uint8_t>(draw(0, 76));
    return {"Eye Color", 0, color};
}
