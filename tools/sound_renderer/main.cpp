// Renders the sounds of a recipe file to WAV files.
// sound_renderer RECIPES OUTPUT

#include <cstdio>

#include "tools/common/Errors.h"
#include "tools/common/Files.h"
#include "tools/common/Parallel.h"
#include "tools/sound_renderer/Sound.h"
#include "tools/sound_renderer/WavFile.h"

namespace fs = std::filesystem;

int main(int argc, char** argv)
try
{
    if (argc != 3)
        throw std::runtime_error("sound_renderer RECIPES OUTPUT");
    const auto recipes = ReadJson(argv[1]);
    const fs::path output = argv[2];
    fs::remove_all(output);
    fs::create_directories(output);

    std::vector<std::string> names;
    for (const auto& sound : recipes["sounds"].GetObject())
        names.push_back(sound.name.GetString());
    ForEachInParallel(names.size(), [&](std::size_t i)
    {
        WorkAt(names[i], [&] { WriteWav(output / (names[i] + ".wav"), RenderSound(recipes, names[i])); });
    });
}
catch (const std::exception& error)
{
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
