/*
 * Creates a GL texture lazily: Bind makes it through Create on first use and merely binds it
 * afterwards. Textures from files enter a shared list as they load, from which ForgetFilesNotIn
 * deletes those that no batch uses; their id of 0 sends the next Bind through Create again.
 * Textures of one shade never enter that list, so they stay.
 */
#include "engine/render/Texture.h"

#include <algorithm>

#include <epoxy/gl.h>

#include "engine/render/DrawList.h"
#include "engine/render/Graphics.h"
#include "engine/render/Png.h"

namespace
{
// Never freed, so that a texture destroyed late, among the static objects, can still take itself
// off the list.
std::vector<Texture*>& LoadedFiles()
{
    static std::vector<Texture*>& loaded = *new std::vector<Texture*>;
    return loaded;
}

// Four bits for each channel, rounded.
std::vector<uint16_t> Flatten(const Picture& picture)
{
    const uint8_t* channels = picture.pixels.data();
    // Divides by 17 with rounding, but without a division: 8 gives 255 >> 8 = 0, 9 gives 270 >> 8
    // = 1, and 255 gives 3960 >> 8 = 15.
    const auto step = [](uint8_t channel) { return (channel * 15 + 135) >> 8; };
    std::vector<uint16_t> pixels(static_cast<std::size_t>(picture.width) * picture.height);
    for (uint16_t& pixel : pixels)
    {
        pixel = static_cast<uint16_t>(step(channels[0]) << 12 | step(channels[1]) << 8 | step(channels[2]) << 4 |
                                      step(channels[3]));
        channels += 4;
    }
    return pixels;
}
} // namespace

Texture::Texture(std::string file, int width, int height, Depth depth)
    : _file(std::move(file)), _width(width), _height(height), _depth(depth)
{
}

Texture::Texture(int width, int height, uint8_t shade) : _width(width), _height(height), _shade(shade)
{
}

Texture::~Texture()
{
    Forget();
    // A pointer left behind would make ForgetFilesNotIn call a dead object.
    std::erase(LoadedFiles(), this);
}

void Texture::Fill(int x, int y, int width, int height, const std::vector<uint8_t>& pixels)
{
    if (!Graphics::IsReady())
        return;
    Bind();
    // Rows are tightly packed, while GL expects multiples of four bytes by default; three pixels
    // of two bytes make only six.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_LUMINANCE_ALPHA, GL_UNSIGNED_BYTE, pixels.data());
}

void Texture::Bind()
{
    // Create leaves the new texture bound, so both branches end the same way.
    if (_id == 0)
        Create();
    else
        glBindTexture(GL_TEXTURE_2D, _id);
}

void Texture::ForgetFilesNotIn(const DrawList& list)
{
    const auto isDrawn = [&list](const Texture* file)
    {
        return std::any_of(list.Batches().begin(), list.Batches().end(),
                           [file](const DrawBatch& batch) { return batch.texture == file; });
    };
    // Moves the drawn files to the front; the rest are forgotten before their pointers are erased.
    const auto unseen = std::partition(LoadedFiles().begin(), LoadedFiles().end(), isDrawn);
    std::for_each(unseen, LoadedFiles().end(), [](Texture* file) { file->Forget(); });
    LoadedFiles().erase(unseen, LoadedFiles().end());
}

void Texture::Create()
{
    glGenTextures(1, &_id);
    glBindTexture(GL_TEXTURE_2D, _id);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    if (!_file.empty())
        return LoadFile();

    const std::vector<uint8_t> pixels(static_cast<std::size_t>(_width) * _height * 2, _shade);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_LUMINANCE_ALPHA, _width, _height, 0, GL_LUMINANCE_ALPHA, GL_UNSIGNED_BYTE,
                 pixels.data());
}

void Texture::LoadFile()
{
    // Listed before reading, since the GL name exists even when the file can't be read and has to
    // be deleted too.
    LoadedFiles().push_back(this);
    Picture picture;
    if (!ReadPng(_file, picture))
        return;
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    if (_depth == Depth::Flat)
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, picture.width, picture.height, 0, GL_RGBA, GL_UNSIGNED_SHORT_4_4_4_4,
                     Flatten(picture).data());
    else
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, picture.width, picture.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                     picture.pixels.data());
    if (!Graphics::HasSmallerVersions())
        return;
    glGenerateMipmap(GL_TEXTURE_2D);
    // Set only once the smaller versions exist: with this filter and no such levels the texture
    // would be incomplete.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
}

void Texture::Forget()
{
    if (_id != 0 && Graphics::IsReady())
        glDeleteTextures(1, &_id);
    _id = 0;
}
