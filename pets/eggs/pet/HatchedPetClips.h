#pragma once
#include "engine/clips/Clip.h"

// How a pet comes out of its egg, on the objects of a pet view.
class HatchedPetClips
{
public:
    // Its events: the silhouette shows, and turns into the pet.
    static constexpr const char* AppearStart = "OnAppearFromEggAnimationStart";
    static constexpr const char* RevealStart = "OnAppearFromEggAnimationPetRevealStart";

    static const Clip& AppearFromEgg();
};
