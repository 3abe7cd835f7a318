#pragma once
#include <cstddef>
#include <cstdint>
#include <vector>

using Samples = std::vector<double>; // -1 to 1

constexpr int SampleRate = 44100;

inline std::size_t SampleCount(double ms)
{
    return static_cast<std::size_t>(ms * SampleRate / 1000 + 0.5);
}

// All layers of a sound draw on the same numbers, in the order in which they are written.
class NoiseSource
{
public:
    explicit NoiseSource(std::uint32_t seed) : _state(seed * 2654435761u) {}

    double Fraction() { return Step() / 4294967296.0; } // 0 to 1
    double Sample() { return Step() / 2147483648.0 - 1; }

private:
    std::uint32_t Step() { return _state = _state * 1664525u + 1013904223u; }

    std::uint32_t _state;
};
