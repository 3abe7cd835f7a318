#pragma once
#include <cstdint>
#include <string>
#include <vector>

// A picture on the graphics card, premultiplied. It gets there when it is first drawn, so that it
// can be named and measured without a window.
class Texture
{
public:
    // Loaded from a file of this size, with smaller versions for small screens.
    Texture(std::string file, int width, int height);
    // Of one shade, to be filled bit by bit: two bytes a pixel, light and opacity.
    Texture(int width, int height, uint8_t shade);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return _width; }
    int Height() const { return _height; }

    void Fill(int x, int y, int width, int height, const std::vector<uint8_t>& pixels);
    void Bind();

private:
    void Create();
    void LoadFile();

    std::string _file;
    int _width;
    int _height;
    uint8_t _shade = 0;
    uint32_t _id = 0;
};
