#pragma once
#include <cstdint>
#include <string>
#include <vector>

// A recording with 16-bit samples, in one channel or two.
struct WavFile
{
    int Channels = 1;
    int Rate = 44100;
    std::vector<int16_t> Samples; // of both channels in turn

    // False when there is no such file, or it holds something else.
    bool Load(const std::string& path);
    float Seconds() const { return static_cast<float>(Samples.size()) / static_cast<float>(Rate * Channels); }
};
