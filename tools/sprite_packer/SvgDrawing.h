#pragma once
#include <filesystem>
#include <string>

#include "tools/sprite_packer/Picture.h"

struct SvgDrawing
{
    double width = 0; // in units: of the viewBox, or of a layer's part of it
    double height = 0;
    double originX = 0; // where the drawing's (0, 0) lies: 0 to 1 from the lower left corner, or beyond
    double originY = 0;
    Picture picture;
};

SvgDrawing DrawSvg(const std::filesystem::path& file, double scale);

// Only what the element with this id shows, with a clear edge around it. All layers of a drawing share one pixel grid.
SvgDrawing DrawSvgLayer(const std::filesystem::path& file, double scale, const std::string& id);

// Takes the drawing from the cache when neither the file nor the scale has changed. The whole of it without a layer.
SvgDrawing DrawSvgOnce(const std::filesystem::path& file, double scale, const std::string& layer,
                       const std::filesystem::path& cache);
