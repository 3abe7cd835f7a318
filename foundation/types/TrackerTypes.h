#pragma once
#include <cstdint>

// Where an install came from.
enum class TrackerTypes : uint8_t
{
    None = 0,
    Organic = 1,
    Google = 2,
    Facebook = 3
};
