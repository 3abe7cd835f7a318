#pragma once
#include <string>

#include "tools/common/Json.h"
#include "tools/sound_renderer/Samples.h"

Samples RenderSound(const rapidjson::Value& recipes, const std::string& name);
