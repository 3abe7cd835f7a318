#pragma once
#include "engine/scene/Component.h"

// Decides when a mark draws the player's eye to the eggs. Nothing shows it yet.
class ExclamationMarkController : public Component
{
};
