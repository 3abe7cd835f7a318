#pragma once
#include <cstdint>
#include <string>
#include <vector>

// A picture in memory: 4 bytes a pixel, the uppermost row first.
struct Picture
{
    int width = 0;
    int height = 0;
    std::vector<uint8_t> pixels;
};

// Both tell the console what went wrong. Pixels are taken as they are: nothing is premultiplied.
bool ReadPng(const std::string& file, Picture& into);
bool WritePng(const std::string& file, const Picture& picture);
