#include "tools/sound_renderer/WavFile.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "tools/common/Files.h"

namespace
{
void AppendNumber(std::string& bytes, std::uint32_t number, int size)
{
    for (int i = 0; i < size; i++)
        bytes += static_cast<char>(number >> 8 * i);
}
}

void WriteWav(const std::filesystem::path& path, const Samples& samples)
{
    constexpr int SampleSize = 2;
    const auto dataSize = static_cast<std::uint32_t>(samples.size() * SampleSize);

    std::string bytes = "RIFF";
    AppendNumber(bytes, 36 + dataSize, 4);
    bytes += "WAVEfmt ";
    AppendNumber(bytes, 16, 4);                      // size of this part
    AppendNumber(bytes, 1, 2);                       // plain samples
    AppendNumber(bytes, 1, 2);                       // channels
    AppendNumber(bytes, SampleRate, 4);
    AppendNumber(bytes, SampleRate * SampleSize, 4); // bytes a second
    AppendNumber(bytes, SampleSize, 2);
    AppendNumber(bytes, 8 * SampleSize, 2);
    bytes += "data";
    AppendNumber(bytes, dataSize, 4);
    for (double sample : samples)
        AppendNumber(bytes, std::clamp<long>(std::lrint(sample * 32767), -32768, 32767), SampleSize);
    WriteFile(path, bytes);
}
