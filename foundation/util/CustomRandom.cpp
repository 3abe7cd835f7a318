#include "foundation/util/CustomRandom.h"

#include <cmath>

#include "engine/core/Time.h"
#include "foundation/util/CommonUtil.h"

namespace
{
constexpr int64_t Modulus = 42967296;
constexpr uint64_t Multiplier = 16525;
constexpr uint64_t Increment = 10139043;

// From 0001-01-01 to 1970-01-01.
constexpr int64_t SecondsBefore1970 = 62135596800;
constexpr int64_t TicksPerSecond = 10000000;
} // namespace

CustomRandom::CustomRandom()
{
    const double localSeconds = DeviceClock::UtcSeconds() + DeviceClock::UtcOffsetSeconds();
    _seed = (SecondsBefore1970 * TicksPerSecond + static_cast<int64_t>(localSeconds * TicksPerSecond)) % Modulus;
}

int64_t CustomRandom::Next()
{
    // The product may pass 64 bits and wraps; the remainder takes its sign.
    _seed = static_cast<int64_t>(static_cast<uint64_t>(_seed) * Multiplier + Increment) % Modulus;
    return _seed;
}

int CustomRandom::NextRange(int start, int end)
{
    // Single precision throughout: any other would give other pets.
    const float share = CommonUtil::PrecisionRoundFloat(static_cast<float>(Next()) / static_cast<float>(Modulus), 6);
    const float range = static_cast<float>(int64_t{end} - start);
    return start + static_cast<int>(std::floor(share * range));
}
