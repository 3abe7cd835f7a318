#pragma once
#include <cstdint>
#include <string>

// The engine's one random generator. It can be seeded, so that a run can be repeated.
class Random
{
public:
    static void Seed(uint32_t seed);
    // With --seed the game's own seeding is skipped.
    static void LockSeed(uint32_t seed);

    static int Range(int from, int below);      // without the upper bound; equal bounds give it
    static float Range(float from, float upTo); // with both bounds
    static float Value();                       // 0 to 1, with both bounds
};

// For ids and secrets: from the system's entropy, never repeatable.
class Entropy
{
public:
    static uint64_t Next();
    static std::string NewGuid(); // "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx", lower case
};
