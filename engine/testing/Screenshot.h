#pragma once
#include <string>

#include "engine/render/Png.h"

// The open scene as a screen of this size shows it now.
Picture TakeScreenshot(int width, int height);
void SaveScreenshot(const std::string& file, int width = 1080, int height = 1920);
