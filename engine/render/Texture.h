#pragma once
#include <cstdint>
#include <string>
#include <vector>

class DrawList;

// A picture on the graphics card, premultiplied. It gets there when it is first drawn, so that it
// can be named and measured without a window.
class Texture
{
public:
    // Flat: sixteen steps of each colour do, in half the memory.
    enum class Depth
    {
        Full,
        Flat
    };

    // Loaded from a file of this size, with smaller versions for small screens.
    Texture(std::string file, int width, int height, Depth depth);
    // Of one shade, to be filled bit by bit: two bytes a pixel, light and opacity.
    Texture(int width, int height, uint8_t shade);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return _width; }
    int Height() const { return _height; }

    void Fill(int x, int y, int width, int height, const std::vector<uint8_t>& pixels);
    void Bind();
    bool IsOnCard() const { return _id != 0; }

    // Takes the files that this list doesn't draw off the graphics card. Whoever draws one of them
    // later loads it again.
    static void ForgetFilesNotIn(const DrawList& list);

private:
    void Create();
    void LoadFile();
    void Forget();

    std::string _file;
    int _width;
    int _height;
    Depth _depth = Depth::Full;
    uint8_t _shade = 0;
    uint32_t _id = 0;
};
