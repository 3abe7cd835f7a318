#include "engine/core/Random.h"

#include <cstdio>
#include <limits>
#include <random>
#include <stdexcept>
#include <unistd.h>

namespace
{
bool isSeedLocked = false;

std::mt19937& Generator()
{
    static std::mt19937 generator(static_cast<uint32_t>(Entropy::Next()));
    return generator;
}
} // namespace

void Random::Seed(uint32_t seed)
{
    if (!isSeedLocked)
        Generator().seed(seed);
}

void Random::LockSeed(uint32_t seed)
{
    isSeedLocked = true;
    Generator().seed(seed);
}

// The standard's distributions differ from library to library; these give the same everywhere.

int Random::Range(int from, int below)
{
    if (below <= from)
        return from;
    const uint64_t count = static_cast<uint64_t>(int64_t{below} - from);
    return static_cast<int>(from + static_cast<int64_t>(Generator()() * count >> 32));
}

float Random::Range(float from, float upTo)
{
    const double share = Generator()() / static_cast<double>(std::numeric_limits<uint32_t>::max());
    return static_cast<float>(from + (static_cast<double>(upTo) - from) * share);
}

float Random::Value()
{
    return Range(0.0f, 1.0f);
}

uint64_t Entropy::Next()
{
    uint64_t bits;
    if (getentropy(&bits, sizeof bits) != 0)
        throw std::runtime_error("The system gives no random numbers");
    return bits;
}

std::string Entropy::NewGuid()
{
    // Version 4, variant 1; everything else is random.
    const uint64_t high = (Next() & ~0xF000ull) | 0x4000;
    const uint64_t low = (Next() & ~(3ull << 62)) | 1ull << 63;

    char text[37];
    std::snprintf(text, sizeof text, "%08x-%04x-%04x-%04x-%012llx", static_cast<unsigned>(high >> 32),
                  static_cast<unsigned>(high >> 16 & 0xFFFF), static_cast<unsigned>(high & 0xFFFF),
                  static_cast<unsigned>(low >> 48), static_cast<unsigned long long>(low & 0xFFFFFFFFFFFF));
    return text;
}
