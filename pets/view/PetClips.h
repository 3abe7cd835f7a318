#pragma once
#include "engine/clips/Clip.h"

// How pets move by themselves, on the objects of a pet view.
class PetClips
{
public:
    static constexpr float FeetDepth = 3; // below the middle of a pet view

    // Endless: it breathes, blinks, and wags its tail now and then.
    static const Clip& Idle();
};
