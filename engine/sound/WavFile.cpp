#include "engine/sound/WavFile.h"

#include <algorithm>
#include <cstring>
#include <fstream>
#include <iterator>

namespace
{
template <class T>
T ReadNumber(const std::string& bytes, std::size_t at)
{
    T number = 0;
    std::memcpy(&number, bytes.data() + at, sizeof number);
    return number;
}
} // namespace

bool WavFile::Load(const std::string& path)
{
    std::ifstream file(path, std::ios::binary);
    const std::string bytes{std::istreambuf_iterator<char>(file), {}};
    if (bytes.size() < 12 || bytes.compare(0, 4, "RIFF") != 0 || bytes.compare(8, 4, "WAVE") != 0)
        return false;

    // Chunks follow each other: a name of four letters, a length, and as many bytes.
    bool hasFormat = false;
    for (std::size_t at = 12; at + 8 <= bytes.size();)
    {
        const std::size_t start = at + 8;
        const std::size_t length = std::min<std::size_t>(ReadNumber<uint32_t>(bytes, at + 4), bytes.size() - start);
        if (bytes.compare(at, 4, "fmt ") == 0 && length >= 16)
        {
            const auto kind = ReadNumber<uint16_t>(bytes, start);
            const auto bitsPerSample = ReadNumber<uint16_t>(bytes, start + 14);
            Channels = ReadNumber<uint16_t>(bytes, start + 2);
            Rate = ReadNumber<int32_t>(bytes, start + 4);
            hasFormat = kind == 1 && bitsPerSample == 16 && (Channels == 1 || Channels == 2) && Rate > 0;
        }
        if (bytes.compare(at, 4, "data") == 0)
        {
            Samples.resize(length / sizeof(int16_t));
            std::memcpy(Samples.data(), bytes.data() + start, Samples.size() * sizeof(int16_t));
            return hasFormat && !Samples.empty();
        }
        at = start + length + length % 2;
    }
    return false;
}
