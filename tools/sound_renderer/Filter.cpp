#include "tools/sound_renderer/Filter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace
{
constexpr std::size_t SweepStep = 16; // samples between two looks at a moving frequency
}

double CurveAt(const rapidjson::Value& points, double ms)
{
    if (ms <= points[0][0].GetDouble())
        return points[0][1].GetDouble();
    for (rapidjson::SizeType i = 1; i < points.Size(); i++)
    {
        const double t0 = points[i - 1][0].GetDouble(), v0 = points[i - 1][1].GetDouble();
        const double t1 = points[i][0].GetDouble(), v1 = points[i][1].GetDouble();
        if (ms < t1)
            return v0 + (v1 - v0) * (ms - t0) / (t1 - t0);
    }
    return points[points.Size() - 1][1].GetDouble();
}

void ApplyFilter(Samples& samples, FilterKind kind, double hertz, double q, const rapidjson::Value* sweep,
                 double stretch)
{
    double c1 = 0, c2 = 0;
    const std::size_t step = sweep ? SweepStep : samples.size();
    for (std::size_t start = 0; start < samples.size(); start += step)
    {
        double f = hertz;
        if (sweep)
            f *= std::pow(2, CurveAt(*sweep, start * 1000.0 / SampleRate / stretch) / 12);
        const double g = std::tan(std::numbers::pi * std::min(f, 0.45 * SampleRate) / SampleRate);
        const double a = 1 / (1 + g * (g + 1 / q));
        const std::size_t end = std::min(start + step, samples.size());
        for (std::size_t i = start; i < end; i++)
        {
            const double band = a * (c1 + g * (samples[i] - c2));
            const double low = c2 + g * band;
            c1 = band + band - c1;
            c2 = low + low - c2;
            samples[i] = kind == FilterKind::Band ? band / q : low;
        }
    }
}
