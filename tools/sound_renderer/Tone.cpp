#include "tools/sound_renderer/Tone.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <numbers>

#include "tools/sound_renderer/Filter.h"

using std::numbers::pi;

namespace
{
constexpr std::size_t BendStep = 16; // samples between two looks at a moving pitch

// Rises, stays and falls like a wave.
Samples Swell(std::size_t rise, std::size_t hold, std::size_t fall)
{
    Samples shape;
    for (std::size_t i = 0; i < rise; i++)
        shape.push_back(0.5 - 0.5 * std::cos(pi * i / rise));
    shape.resize(rise + hold, 1.0);
    for (std::size_t i = 0; i < fall; i++)
        shape.push_back(0.5 + 0.5 * std::cos(pi * i / fall));
    return shape;
}

// Dies away like something struck, down to nought.
Samples Hit(std::size_t rise, std::size_t fall)
{
    Samples shape = Swell(rise, 0, 0);
    const double end = std::exp(-5);
    for (std::size_t i = 0; i < fall; i++)
        shape.push_back((std::exp(-5.0 * i / fall) - end) / (1 - end));
    return shape;
}

Samples Envelope(const Tone& tone)
{
    auto count = [&tone](const rapidjson::Value& ms) { return SampleCount(ms.GetDouble() * tone.stretch); };
    if (const auto* swell = tone.settings.Find("swell"))
        return Swell(count((*swell)[0]), count((*swell)[1]), count((*swell)[2]));
    const auto& hit = *tone.settings.Find("hit");
    return Hit(count(hit[0]), count(hit[1]));
}

void FillWithNoise(Samples& samples, NoiseSource& noise)
{
    for (double& sample : samples)
        sample = noise.Sample();
}

void FillWithSine(Samples& samples, const Tone& tone)
{
    const auto* bend = tone.settings.Find("bend");
    const auto* wobble = tone.settings.Find("wobble");
    const double turn = 2 * pi * tone.hertz * tone.factor / SampleRate;
    const std::size_t step = bend || wobble ? BendStep : samples.size();

    double phase = 0;
    for (std::size_t start = 0; start < samples.size(); start += step)
    {
        const double ms = start * 1000.0 / SampleRate;
        double semitones = bend ? CurveAt(*bend, ms / tone.stretch) : 0;
        if (wobble)
            semitones += (*wobble)[1].GetDouble() * std::sin(2 * pi * (*wobble)[0].GetDouble() * ms / 1000);
        const double move = turn * std::pow(2, semitones / 12);
        const std::size_t count = std::min(step, samples.size() - start);
        for (std::size_t i = 0; i < count; i++)
            samples[start + i] = std::sin(phase + move * i);
        phase += move * step;
    }
}

void FillWithWave(Samples& samples, const Tone& tone, NoiseSource& noise)
{
    const char* wave = tone.settings.Find("wave")->GetString();
    if (std::strcmp(wave, "noise") == 0)
        return FillWithNoise(samples, noise);
    FillWithSine(samples, tone);
    if (std::strcmp(wave, "triangle") == 0)
        for (double& sample : samples)
            sample = std::asin(sample) * (2 / pi);
}

void ApplyFilters(Samples& samples, const Tone& tone)
{
    const auto* sweep = tone.settings.Find("sweep");
    if (const auto* band = tone.settings.Find("band"))
        ApplyFilter(samples, FilterKind::Band, (*band)[0].GetDouble() * tone.factor, (*band)[1].GetDouble(), sweep,
                    tone.stretch);
    if (const auto* low = tone.settings.Find("low"))
        ApplyFilter(samples, FilterKind::Low, low->GetDouble() * tone.factor, SoftQ, sweep, tone.stretch);
}

void ApplyFlutter(Samples& envelope, const Tone& tone)
{
    const auto* flutter = tone.settings.Find("flutter");
    if (!flutter)
        return;
    const double turn = 2 * pi * (*flutter)[0].GetDouble() / SampleRate;
    const double depth = (*flutter)[1].GetDouble();
    for (std::size_t i = 0; i < envelope.size(); i++)
        envelope[i] *= 1 - depth * (0.5 - 0.5 * std::cos(turn * i));
}
}

Samples RenderTone(const Tone& tone, NoiseSource& noise)
{
    Samples envelope = Envelope(tone);
    Samples samples(envelope.size());
    FillWithWave(samples, tone, noise);
    ApplyFilters(samples, tone);
    ApplyFlutter(envelope, tone);
    for (std::size_t i = 0; i < samples.size(); i++)
        samples[i] = samples[i] * envelope[i] * tone.level;
    return samples;
}
