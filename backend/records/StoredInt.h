#pragma once
#include <algorithm>
#include <cstdint>
#include <limits>

// Balances, counters and times are stored in 32 bits. Sums and differences are computed wide, and
// what doesn't fit becomes the nearest number that does: a rich player never turns into a poor one.
constexpr int32_t ToStoredInt(int64_t value)
{
    return static_cast<int32_t>(
        std::clamp<int64_t>(value, std::numeric_limits<int32_t>::min(), std::numeric_limits<int32_t>::max()));
}

constexpr int32_t Sum(int32_t a, int32_t b)
{
    return ToStoredInt(int64_t{a} + b);
}

constexpr int32_t Difference(int32_t a, int32_t b)
{
    return ToStoredInt(int64_t{a} - b);
}
