#pragma once
#include "tools/sound_renderer/Samples.h"
#include "tools/sound_renderer/Settings.h"

// One single tone or noise of a recipe.
struct Tone
{
    Settings settings;
    double start;   // ms
    double hertz;   // 0 without a pitch
    double level;
    double factor;  // on all frequencies
    double stretch; // of all times
};

Samples RenderTone(const Tone& tone, NoiseSource& noise);
