/*
 * Renders an SVG file, or one element of it, with librsvg and cairo, and keeps the results on
 * disk. DrawSvgOnce tries the cache first and otherwise goes through DrawSvg or DrawSvgLayer; both
 * use Draw, and Crop then trims a layer. Size and origin travel with the pixels, and Crop works
 * them out anew so that a trimmed layer still knows where the drawing's (0, 0) lies. A failed
 * cache read is no error, it only means drawing again.
 */
#include "tools/sprite_packer/SvgDrawing.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <functional>
#include <memory>
#include <stdexcept>

#include <cairo.h>
#include <librsvg/rsvg.h>

#include "tools/common/Files.h"

namespace fs = std::filesystem;

namespace
{
using Handle = std::unique_ptr<RsvgHandle, decltype(&g_object_unref)>;
using Surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;
using Context = std::unique_ptr<cairo_t, decltype(&cairo_destroy)>;

// Cairo's pixels are numbers 0xAARRGGBB.
std::uint32_t ToRgba(std::uint32_t argb)
{
    // Red and blue change places, alpha and green stay: 0xFF112233 becomes 0xFF332211. Colours
    // remain multiplied by alpha, as cairo keeps them.
    return (argb & 0xFF00FF00) | (argb >> 16 & 0xFF) | (argb & 0xFF) << 16;
}

Picture TakePicture(cairo_surface_t* surface)
{
    // Cairo may hold drawing back until a flush, so the pixels must not be read before it.
    cairo_surface_flush(surface);
    Picture picture(cairo_image_surface_get_width(surface), cairo_image_surface_get_height(surface));
    const auto* data = cairo_image_surface_get_data(surface);
    const int stride = cairo_image_surface_get_stride(surface);
    for (int y = 0; y < picture.height; y++)
    {
        const auto* row = reinterpret_cast<const std::uint32_t*>(data + std::size_t(y) * stride);
        for (int x = 0; x < picture.width; x++)
            picture.At(x, y) = ToRgba(row[x]);
    }
    return picture;
}

bool ReadDrawing(const fs::path& path, SvgDrawing& drawing)
{
    std::ifstream file(path, std::ios::binary);
    auto read = [&file](auto* data, std::size_t count)
    { file.read(reinterpret_cast<char*>(data), static_cast<std::streamsize>(count * sizeof *data)); };

    int size[2] = {};
    read(&drawing.width, 1);
    read(&drawing.height, 1);
    read(&drawing.originX, 1);
    read(&drawing.originY, 1);
    read(size, 2);
    // A missing or short file ends here, before its size is used to make the picture.
    if (!file)
        return false;
    drawing.picture = Picture(size[0], size[1]);
    read(drawing.picture.pixels.data(), drawing.picture.pixels.size());
    return bool(file);
}

void WriteDrawing(const fs::path& path, const SvgDrawing& drawing)
{
    // Raw values in the very order in which ReadDrawing takes them; the two must change together.
    std::string bytes;
    auto write = [&bytes](const auto* data, std::size_t count)
    { bytes.append(reinterpret_cast<const char*>(data), count * sizeof *data); };

    const auto& picture = drawing.picture;
    write(&drawing.width, 1);
    write(&drawing.height, 1);
    write(&drawing.originX, 1);
    write(&drawing.originY, 1);
    write(&picture.width, 1);
    write(&picture.height, 1);
    write(picture.pixels.data(), picture.pixels.size());
    WriteFile(path, bytes);
}

SvgDrawing Draw(const fs::path& file, double scale, const std::string& element)
{
    GError* error = nullptr;
    const Handle handle(rsvg_handle_new_from_file(file.c_str(), &error), g_object_unref);
    if (!handle)
        throw std::runtime_error(error->message);

    gboolean hasWidth, hasHeight, hasViewBox;
    RsvgLength width, height;
    RsvgRectangle viewBox;
    rsvg_handle_get_intrinsic_dimensions(handle.get(), &hasWidth, &width, &hasHeight, &height, &hasViewBox, &viewBox);
    if (!hasViewBox)
        throw std::runtime_error("it has no viewBox");

    // Whole pixels, which the drawing fills up to its edges.
    const int columns = static_cast<int>(std::ceil(viewBox.width * scale - 0.001));
    // Taking off 0.001, as for the columns, keeps rounding errors from adding a pixel: 100 * 1.1
    // is slightly over 110 as a double and would become 111.
    const int rows = static_cast<int>(std::ceil(viewBox.height * scale - 0.001));
    const Surface surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, columns, rows), cairo_surface_destroy);
    const Context context(cairo_create(surface.get()), cairo_destroy);
    // Stretches the drawing to the rounded size: 33.5 units at scale 1 fill all 34 columns.
    cairo_scale(context.get(), columns / viewBox.width, rows / viewBox.height);
    const RsvgRectangle viewport{0, 0, viewBox.width, viewBox.height};
    const char* id = element.empty() ? nullptr : element.c_str();
    if (!rsvg_handle_render_layer(handle.get(), context.get(), id, &viewport, &error))
        throw std::runtime_error(error->message);
    // The viewBox counts y downwards and the origin upwards, hence the 1 +. With y from -30 and a
    // height of 100, (0, 0) lies 30 below the top, at 0.7.
    return {viewBox.width, viewBox.height, -viewBox.x / viewBox.width, 1 + viewBox.y / viewBox.height,
            TakePicture(surface.get())};
}

// Cuts off what is clear, but for an edge that keeps the neighbours away when the sprite is drawn small.
SvgDrawing Crop(const SvgDrawing& whole)
{
    constexpr int Edge = 4;
    const Picture& picture = whole.picture;
    // right and bottom lie one past the last visible pixel. The start values are inside out, so a
    // picture that is all clear leaves left >= right.
    int left = picture.width, right = 0, top = picture.height, bottom = 0;
    for (int y = 0; y < picture.height; y++)
        for (int x = 0; x < picture.width; x++)
            if (picture.At(x, y) != 0)
            {
                left = std::min(left, x);
                right = std::max(right, x + 1);
                top = std::min(top, y);
                bottom = std::max(bottom, y + 1);
            }
    if (left >= right)
        throw std::runtime_error("a layer is empty");

    SvgDrawing part;
    part.picture = Picture(right - left + 2 * Edge, bottom - top + 2 * Edge);
    for (int y = top; y < bottom; y++)
        for (int x = left; x < right; x++)
            part.picture.At(x - left + Edge, y - top + Edge) = picture.At(x, y);
    part.width = whole.width / picture.width * part.picture.width;
    part.height = whole.height / picture.height * part.picture.height;
    // Counted in pixels: origin 0 in a whole 100 wide, with left 40 and a part 28 wide, gives (0 -
    // 40 + 4) / 28, about -1.29, outside the part.
    part.originX = (whole.originX * picture.width - left + Edge) / part.picture.width;
    part.originY = (whole.originY * picture.height - (picture.height - bottom) + Edge) / part.picture.height;
    return part;
}
}

SvgDrawing DrawSvg(const fs::path& file, double scale)
{
    return Draw(file, scale, "");
}

SvgDrawing DrawSvgLayer(const fs::path& file, double scale, const std::string& id)
{
    return Crop(Draw(file, scale, "#" + id));
}

SvgDrawing DrawSvgOnce(const fs::path& file, double scale, const std::string& layer, const fs::path& cache)
{
    // The library's version belongs to the key because another one may draw differently. A change
    // to Draw, Crop or the cached layout leaves the key as it is and needs an emptied cache.
    const auto key = std::hash<std::string>()(ReadFile(file) + std::to_string(scale) + "#" + layer + LIBRSVG_VERSION);
    const fs::path cached = cache / std::to_string(key);
    SvgDrawing drawing;
    if (ReadDrawing(cached, drawing))
        return drawing;
    drawing = layer.empty() ? DrawSvg(file, scale) : DrawSvgLayer(file, scale, layer);
    WriteDrawing(cached, drawing);
    return drawing;
}
