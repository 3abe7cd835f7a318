#pragma once
#include <filesystem>

#include "tools/sprite_packer/Picture.h"

struct SvgDrawing
{
    double width = 0; // of the viewBox
    double height = 0;
    Picture picture;
};

SvgDrawing DrawSvg(const std::filesystem::path& file, double scale);

// Takes the drawing from the cache when neither the file nor the scale has changed.
SvgDrawing DrawSvgOnce(const std::filesystem::path& file, double scale, const std::filesystem::path& cache);
