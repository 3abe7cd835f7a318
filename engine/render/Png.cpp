/*
 * Reads and writes PNG files through libpng's simplified interface, in memory as RGBA with 8 bits
 * a channel, and reports failures to the console.
 */
#include "engine/render/Png.h"

#include <png.h>

#include "engine/core/Console.h"

bool ReadPng(const std::string& file, Picture& into)
{
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (png_image_begin_read_from_file(&image, file.c_str()))
    {
        // Set after the header is read, this makes libpng convert what the file holds;
        // PNG_IMAGE_SIZE depends on it too.
        image.format = PNG_FORMAT_RGBA;
        into.width = static_cast<int>(image.width);
        into.height = static_cast<int>(image.height);
        into.pixels.resize(PNG_IMAGE_SIZE(image));
        // If this fails, `into` already has its new size.
        if (png_image_finish_read(&image, nullptr, into.pixels.data(), 0, nullptr))
            return true;
    }
    Console::Error("The picture \"" + file + "\" can't be read: " + image.message);
    png_image_free(&image);
    return false;
}

bool WritePng(const std::string& file, const Picture& picture)
{
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(picture.width);
    image.height = static_cast<png_uint_32>(picture.height);
    image.format = PNG_FORMAT_RGBA;
    // Quicker compression at the price of larger files.
    image.flags = PNG_IMAGE_FLAG_FAST;
    if (png_image_write_to_file(&image, file.c_str(), 0, picture.pixels.data(), 0, nullptr))
        return true;
    Console::Error("The picture \"" + file + "\" can't be written: " + image.message);
    return false;
}
