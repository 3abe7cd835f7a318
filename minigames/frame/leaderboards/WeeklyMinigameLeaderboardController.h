#pragma once
#include "engine/scene/Component.h"

// Keeps the weekly leaderboards of the mini-games. Nothing fetches them yet.
class WeeklyMinigameLeaderboardController : public Component
{
};
