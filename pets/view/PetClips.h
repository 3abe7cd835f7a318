#pragma once
#include "engine/clips/Clip.h"

// How pets move by themselves, on the objects of a pet view.
class PetClips
{
public:
    // Endless: it breathes, blinks, and wags its tail now and then.
    static const Clip& Idle();
};
