#pragma once
#include "tools/sound_renderer/Samples.h"

// Adds the echo of a small room with soft walls.
void AddRoom(Samples& samples, double level);
