#pragma once
#include "tools/common/Json.h"
#include "tools/sound_renderer/Samples.h"

// [[ms, semitones], ...]: straight lines between the points, level outside.
double CurveAt(const rapidjson::Value& points, double ms);

enum class FilterKind
{
    Low,
    Band
};

constexpr double SoftQ = 0.7071;

// 12 dB an octave; the band keeps its middle at full level. A sweep moves the frequency, `stretch` its times.
void ApplyFilter(Samples& samples, FilterKind kind, double hertz, double q, const rapidjson::Value* sweep = nullptr,
                 double stretch = 1);
