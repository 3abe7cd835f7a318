#pragma once
#include <filesystem>

#include "tools/sprite_packer/Picture.h"

// Written for quick loading rather than for size.
void WritePng(const std::filesystem::path& path, const Picture& picture);
