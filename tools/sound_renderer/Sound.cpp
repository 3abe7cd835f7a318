#include "tools/sound_renderer/Sound.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "tools/sound_renderer/Filter.h"
#include "tools/sound_renderer/Room.h"
#include "tools/sound_renderer/Score.h"

namespace
{
constexpr double RoomTail = 350; // ms
constexpr double FadeOut = 10;   // ms
constexpr double Unheard = 0.003;

// With all that it takes over through "like".
Settings FindRecipe(const rapidjson::Value& sounds, const std::string& name)
{
    const auto* recipe = &sounds[name.c_str()];
    Settings settings{recipe};
    while (recipe->HasMember("like"))
    {
        recipe = &sounds[(*recipe)["like"].GetString()];
        settings.FallBackOn(*recipe);
    }
    return settings;
}

Samples MixTones(const rapidjson::Value& voices, const Settings& recipe, std::size_t loop)
{
    NoiseSource noise(static_cast<std::uint32_t>(recipe.Number("seed", 1)));
    Samples mix(loop);
    ForEachTone(voices, recipe, noise, [&](const Tone& tone)
    {
        const Samples samples = RenderTone(tone, noise);
        const std::size_t start = SampleCount(tone.start);
        if (loop == 0)
            mix.resize(std::max(mix.size(), start + samples.size()));
        // What runs over the end of a loop goes on at its beginning.
        for (std::size_t i = 0; i < samples.size(); i++)
            mix[(start + i) % mix.size()] += samples[i];
    });
    return mix;
}

void EndSoftly(Samples& samples)
{
    double peak = 0;
    for (double sample : samples)
        peak = std::max(peak, std::abs(sample));
    while (!samples.empty() && std::abs(samples.back()) < Unheard * peak)
        samples.pop_back();

    const std::size_t fade = std::min(SampleCount(FadeOut), samples.size());
    for (std::size_t i = 0; i < fade; i++)
        samples[samples.size() - 1 - i] *= 0.5 - 0.5 * std::cos(std::numbers::pi * i / fade);
}
}

Samples RenderSound(const rapidjson::Value& recipes, const std::string& name)
{
    const Settings recipe = FindRecipe(recipes["sounds"], name);
    const std::size_t loop = SampleCount(recipe.Number("loop", 0));
    const double room = recipe.Number("room", 0);
    Samples mix = MixTones(recipes["voices"], recipe, loop);

    // Room and filter run twice over a loop, so that they are settled at its seam.
    if (loop != 0)
    {
        mix.resize(2 * loop);
        std::copy_n(mix.begin(), loop, mix.begin() + loop);
    }
    else if (room != 0)
        mix.resize(mix.size() + SampleCount(RoomTail));

    if (room != 0)
        AddRoom(mix, room);
    ApplyFilter(mix, FilterKind::Low, recipes["tone"].GetDouble(), SoftQ);

    if (loop != 0)
        mix.erase(mix.begin(), mix.begin() + loop);
    else
        EndSoftly(mix);

    const double gain = std::pow(10, recipe.Number("db", 0) / 20);
    for (double& sample : mix)
        sample *= gain;
    return mix;
}
