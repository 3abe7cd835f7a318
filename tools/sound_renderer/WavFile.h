#pragma once
#include <filesystem>

#include "tools/sound_renderer/Samples.h"

// 16 bit, mono.
void WriteWav(const std::filesystem::path& path, const Samples& samples);
