#pragma once
#include "engine/scene/Component.h"
#include "minigames/blast/rules/BlastGame.h"

// Chips and sparks fly off a cleared line, in its color.
class BlastBursts : public Component
{
public:
    void Burst(const std::vector<Vector2>& places, MinigameBlastBlockTypes color);
};
