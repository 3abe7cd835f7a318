#include "tools/sprite_packer/PngFile.h"

#include <cstdio>
#include <memory>
#include <stdexcept>

#include <png.h>

namespace
{
struct CloseFile
{
    void operator()(std::FILE* file) const { std::fclose(file); }
};
}

void WritePng(const std::filesystem::path& path, const Picture& picture)
{
    const std::unique_ptr<std::FILE, CloseFile> file(std::fopen(path.c_str(), "wb"));
    if (!file)
        throw std::runtime_error("Can't write " + path.string());

    auto fail = [](png_structp, png_const_charp message) { throw std::runtime_error(message); };
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, fail, nullptr);
    png_infop info = png_create_info_struct(png);
    png_init_io(png, file.get());
    png_set_IHDR(png, info, picture.width, picture.height, 8, PNG_COLOR_TYPE_RGBA, PNG_INTERLACE_NONE,
                 PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
    png_set_compression_level(png, 1);
    png_set_filter(png, PNG_FILTER_TYPE_BASE, PNG_FILTER_NONE);
    png_write_info(png, info);
    for (int y = 0; y < picture.height; y++)
        png_write_row(png, reinterpret_cast<png_const_bytep>(&picture.pixels[std::size_t(y) * picture.width]));
    png_write_end(png, info);
    png_destroy_write_struct(&png, &info);
    if (std::fflush(file.get()) != 0)
        throw std::runtime_error("Can't write " + path.string());
}
