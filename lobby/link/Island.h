#pragma once
#include <cmath>

#include "lobby/link/LobbyRecords.h"

// Where pets can be. The middle of the island is the world's.
namespace Island
{
constexpr float HalfWidth = 12;
constexpr float HalfHeight = 15;

inline bool Holds(const LobbyClientPosition& place)
{
    return std::abs(place.x) <= HalfWidth && std::abs(place.y) <= HalfHeight; // false for what is no number, too
}
}
