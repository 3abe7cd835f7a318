#pragma once
#include <functional>

#include "tools/sound_renderer/Tone.h"

// Takes a recipe's layers apart into single tones. Each is handed over before the next is made,
// since all draw on the same random numbers.
void ForEachTone(const rapidjson::Value& voices, const Settings& recipe, NoiseSource& noise,
                 const std::function<void(const Tone&)>& play);
