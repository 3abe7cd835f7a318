/*
 * Measures letters and draws their coverage masks with SDL_ttf. Measuring uses a face's
 * `measures`, which keeps its size of 1000, while Draw sets the size and outline of `pen` anew for
 * each mask. FaceOf picks the face first, so a letter that the font lacks is measured and drawn
 * with the spare one. Advances, kernings and masks are each worked out once and then come from a
 * map; ForgetSome empties that of the masks.
 */
#include "engine/text/Font.h"

#include <algorithm>
#include <cmath>

#include <SDL_ttf.h>

#include "engine/core/Console.h"
#include "engine/data/Assets.h"

namespace
{
constexpr int MeasuredSize = 1000; // the font's own grid, so measures are exact
constexpr int PointsPerInch = 72;
constexpr std::size_t MostMasks = 4000;

TTF_Font* Open(const std::string& file)
{
    if (!TTF_WasInit())
        TTF_Init();
    // Without hinting, outlines and widths aren't pulled to whole pixels and so scale evenly. On
    // failure the result is null, which the users of a face check for.
    TTF_Font* font = TTF_OpenFont(file.c_str(), MeasuredSize);
    if (font)
        TTF_SetFontHinting(font, TTF_HINTING_NONE);
    else
        Console::Error("The font \"" + file + "\" can't be read: " + TTF_GetError());
    return font;
}

// Letters are drawn larger and then shrunk, since the library places them on whole pixels only.
int OversamplingOf(float pixelSize)
{
    // A letter of 30 pixels is drawn at 120, one of 40 at 80.
    return pixelSize < 40 ? 4 : 2;
}

// The font's zero has a dot that reads as an 8 on a phone. Both letters are equally wide.
char32_t ShapeOf(char32_t letter)
{
    return letter == U'0' ? U'O' : letter;
}

int LeftEdge(TTF_Font* font, char32_t letter)
{
    int left = 0;
    TTF_GlyphMetrics32(font, letter, &left, nullptr, nullptr, nullptr, nullptr);
    return left;
}

// Between two letters H, so that nothing sticks out.
int MeasureWord(TTF_Font* font, std::initializer_list<char32_t> letters)
{
    // TTF_SizeUNICODE reads 16-bit units up to a zero. Without letters the word is HH, and without
    // a font the width stays 0.
    std::vector<Uint16> word{'H'};
    for (char32_t letter : letters)
        word.push_back(static_cast<Uint16>(letter));
    word.push_back('H');
    word.push_back(0);
    int width = 0;
    if (font)
        TTF_SizeUNICODE(font, word.data(), &width, nullptr);
    return width;
}

int FloorDivide(int value, int by)
{
    // Plain division rounds towards zero, which would put pixels left of the origin into the wrong
    // cell. With `by` 4, -1 gives -(4 / 4) = -1 and -5 gives -(8 / 4) = -2. `by` has to be
    // positive.
    return value >= 0 ? value / by : -((by - 1 - value) / by);
}

// `originX` and `originY` tell where in the surface the letter's origin lies.
LetterMask Shrink(const SDL_Surface& surface, int originX, int originY, int factor)
{
    LetterMask mask;
    // The left and top edges round down and the right and bottom ones up, so that each small pixel
    // has a cell. With factor 4, originX 3 and a width of 10, left is -1, the right edge is 10 / 4
    // = 2, and the mask is 3 wide.
    mask.left = FloorDivide(-originX, factor);
    mask.top = FloorDivide(-originY, factor);
    mask.width = FloorDivide(surface.w - originX + factor - 1, factor) - mask.left;
    mask.height = FloorDivide(surface.h - originY + factor - 1, factor) - mask.top;

    // 16 bits are enough: 4 by 4 small pixels add up to 16 * 255 = 4080 at most.
    std::vector<uint16_t> sums(static_cast<std::size_t>(mask.width) * mask.height);
    for (int y = 0; y < surface.h; y++)
    {
        const auto* row = reinterpret_cast<const uint32_t*>(static_cast<const uint8_t*>(surface.pixels) + y * surface.pitch);
        uint16_t* sumRow = &sums[static_cast<std::size_t>(FloorDivide(y - originY, factor) - mask.top) * mask.width];
        for (int x = 0; x < surface.w; x++)
            sumRow[FloorDivide(x - originX, factor) - mask.left] += row[x] >> 24;
    }
    mask.coverage.resize(sums.size());
    const int area = factor * factor;
    // Half of the area is added to round to the nearest value. A full cell gives (4080 + 8) / 16 =
    // 255, so it can't overflow a byte.
    std::transform(sums.begin(), sums.end(), mask.coverage.begin(),
                   [area](int sum) { return static_cast<uint8_t>((sum + area / 2) / area); });
    return mask;
}
} // namespace

Font& Font::Get(FontWeight weight)
{
    // Not destroyed at the end of the program, so the references handed out stay valid while
    // static objects go.
    static Font& bold = *new Font("fonts/Dosis-Bold.otf");
    static Font& extraBold = *new Font("fonts/Dosis-ExtraBold.otf");
    return weight == FontWeight::Bold ? bold : extraBold;
}

// The second opening is left out when the first fails, so a missing file is reported once.
FontFace::FontFace(const char* file)
    : measures(Open(Assets::Path(file))), pen(measures ? Open(Assets::Path(file)) : nullptr)
{
}

bool FontFace::Has(char32_t letter) const
{
    return measures && TTF_GlyphIsProvided32(measures, letter);
}

const FontFace& Font::FaceOf(char32_t letter) const
{
    if (_own.Has(letter))
        return _own;
    // Comes back even if it lacks the letter as well, which is why Font::Has asks the chosen face
    // again.
    static const FontFace& spare = *new FontFace("fonts/DejaVuSans-Bold.ttf");
    return spare;
}

bool Font::Has(char32_t letter) const
{
    return FaceOf(letter).Has(letter);
}

float Font::Advance(char32_t letter)
{
    const auto found = _advances.find(letter);
    if (found != _advances.end())
        return found->second;
    // Stays 0 if the face couldn't be opened. Otherwise an advance of 520 on the grid of 1000
    // becomes 0.52 of the font size.
    int advance = 0;
    if (TTF_Font* font = FaceOf(letter).measures)
        TTF_GlyphMetrics32(font, letter, nullptr, nullptr, nullptr, nullptr, &advance);
    return _advances[letter] = static_cast<float>(advance) / MeasuredSize;
}

// The font's own list of pairs is short, so the difference is taken that a pair makes between two
// letters without kerning.
float Font::Kerning(char32_t left, char32_t right)
{
    // The left letter takes the upper half, so that AV and VA are different pairs.
    const uint64_t pair = static_cast<uint64_t>(left) << 32 | right;
    const auto found = _kernings.find(pair);
    if (found != _kernings.end())
        return found->second;
    // Letters from two faces can't be measured as one word, so they get no kerning.
    TTF_Font* font = FaceOf(left).measures;
    if (font != FaceOf(right).measures)
        return _kernings[pair] = 0;
    // The widths of the letters and of both H cancel out. If H is 700 wide, A and V 600, and only
    // AV is kerned, by -50, this is 2550 - 2000 - 2000 + 1400 = -50, a share of -0.05.
    const int difference = MeasureWord(font, {left, right}) - MeasureWord(font, {left}) - MeasureWord(font, {right}) +
                           MeasureWord(font, {});
    return _kernings[pair] = static_cast<float>(difference) / MeasuredSize;
}

const LetterMask& Font::Mask(char32_t letter, float pixelSize, float shift, float outline)
{
    const int steps = OversamplingOf(pixelSize);
    // The shift becomes a whole number of small pixels: 0.6 of 4 steps is 2. The clamp keeps a
    // shift of 1 at the last step.
    const int step = std::clamp(static_cast<int>(shift * static_cast<float>(steps)), 0, steps - 1);
    const auto sizeKey = static_cast<uint64_t>(std::lround(pixelSize * 16));
    const auto outlineKey = static_cast<uint64_t>(std::lround(outline * static_cast<float>(steps)));
    // Each part has its own bits: 21 for the letter, which hold every Unicode character, 19 for
    // the size in sixteenths of a pixel, 16 for the outline, and the step on top. A size of 32768
    // pixels or more would run into the outline's bits.
    const uint64_t key = letter | sizeKey << 21 | outlineKey << 40 | static_cast<uint64_t>(step) << 56;

    const auto found = _masks.find(key);
    if (found != _masks.end())
        return found->second;
    // The map leaves its elements in place as it grows, so masks handed out earlier stay valid
    // while others are added.
    return _masks[key] = Draw(letter, pixelSize, step, steps, outline);
}

// Clears all masks at once, so it may be called only while nobody holds a reference to one.
// TextRaster::Rasterise calls it before it asks for its first mask.
void Font::ForgetSome()
{
    if (_masks.size() > MostMasks)
        _masks.clear();
}

LetterMask Font::Draw(char32_t letter, float pixelSize, int step, int steps, float outline)
{
    TTF_Font* pen = FaceOf(letter).pen;
    if (!pen)
        return {};
    const char32_t shape = ShapeOf(letter);
    // A size of one point leaves it to the resolution, which is finer, to say how large a letter is.
    const auto resolution = static_cast<unsigned>(std::lround(pixelSize * static_cast<float>(steps * PointsPerInch)));
    // At one point the height in pixels is the resolution / 72. 30 pixels with 4 steps ask for 30
    // * 4 * 72 = 8640, which makes 120.
    TTF_SetFontSizeDPI(pen, 1, resolution, resolution);
    const int reach = static_cast<int>(std::lround(outline * static_cast<float>(steps)));
    TTF_SetFontOutline(pen, reach);

    SDL_Surface* surface = TTF_RenderGlyph32_Blended(pen, shape, {255, 255, 255, 255});
    if (!surface)
        return {};
    const int moved = LeftEdge(pen, letter) - LeftEdge(pen, shape);
    // A letter that reaches left of its origin, or has an outline, puts the origin further into
    // the surface. Taking `step` off moves the letter that many small pixels to the right within
    // its cell.
    const int originX = std::max(0, -LeftEdge(pen, shape)) + reach - moved - step;
    const int originY = TTF_FontAscent(pen) - reach;
    LetterMask mask = Shrink(*surface, originX, originY, steps);
    SDL_FreeSurface(surface);
    return mask;
}
