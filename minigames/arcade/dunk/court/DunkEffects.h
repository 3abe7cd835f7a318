#pragma once
#include "engine/scene/Template.h"

// Bursts of particles on the court.
class DunkEffects
{
public:
    static const Template Sparkle; // something appears, or has gone
    static const Template Stars;   // the player has made something
    static const Template Burst;   // the ball has done its work

    static void Play(const Template& effect, SceneObject& parent, Vector2 place);
};
