#pragma once
#include <cstdint>
#include <vector>

// Rows from top to bottom; a pixel is R, G, B, A in memory, premultiplied.
struct Picture
{
    int width = 0;
    int height = 0;
    std::vector<std::uint32_t> pixels;

    Picture() = default;
    Picture(int width, int height) : width(width), height(height), pixels(std::size_t(width) * height) {}

    std::uint32_t& At(int x, int y) { return pixels[std::size_t(y) * width + x]; }
    std::uint32_t At(int x, int y) const { return pixels[std::size_t(y) * width + x]; }
};
