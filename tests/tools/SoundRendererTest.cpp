#include <filesystem>

#include <gtest/gtest.h>
#include <zlib.h>

#include "tools/common/Files.h"
#include "tools/sound_renderer/Sound.h"
#include "tools/sound_renderer/WavFile.h"

namespace
{
unsigned long ChecksumOf(const std::string& bytes)
{
    return crc32(0, reinterpret_cast<const Bytef*>(bytes.data()), static_cast<uInt>(bytes.size()));
}
}

// Recipes say exactly which samples they make: sounds that were tuned by ear must not change with the renderer.
// Between them, these use all that a recipe can say.
TEST(SoundRenderer, MakesTheSameSamplesForEver)
{
    const struct
    {
        const char* name;
        unsigned long checksum;
    } cases[] = {
        {"bush_1", 0xf1ae6b5f},       {"bush_2", 0xd479ce57},  {"flight_shield", 0x0923d646},
        {"match_rocket", 0x24f85d99}, {"air_sea", 0x6e5653ff}, {"ui_reward", 0x47b15250},
    };
    const auto recipes = ReadJson(TEST_FILES "/recipes.json");
    const auto file = std::filesystem::temp_directory_path() / ("sound" + std::to_string(getpid()) + ".wav");
    for (const auto& c : cases)
    {
        WriteWav(file, RenderSound(recipes, c.name));
        EXPECT_EQ(ChecksumOf(ReadFile(file)), c.checksum) << c.name;
    }
    std::filesystem::remove(file);
}
