#pragma once
#include "engine/scene/Component.h"

// Keeps the leaderboard of pets. Nothing fetches it yet.
class PetLeaderboardController : public Component
{
};
