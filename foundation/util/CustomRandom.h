#pragma once
#include <cstdint>

// A small generator that gives the same sequence for the same seed, for ever: seeded pets and names
// come from it.
class CustomRandom
{
public:
    CustomRandom(); // seeded by the clock
    explicit CustomRandom(int64_t seed) : _seed(seed) {}

    int64_t Next();
    // From `start` on. The 21 highest states, about one draw in two million, give `end` itself;
    // all others stay below it.
    int NextRange(int start, int end);

private:
    int64_t _seed;
};
