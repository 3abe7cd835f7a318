/*
 * Draws a text from a picture of its letters that is kept on a shared page. Set arranges the text
 * and marks the picture as outdated; Draw picks a scale, makes the picture anew if needed and adds
 * pieces of it to the draw list. The layout is in the text's own units, y down from its upper left
 * corner, and _pictureScale turns these into pixels of the picture. The picture holds coverage
 * without colours, so new paint doesn't need a new picture.
 */
#include "engine/text/TextRaster.h"

#include <algorithm>
#include <cmath>

#include "engine/render/DrawList.h"
#include "engine/text/Font.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextPages.h"

namespace
{
constexpr int Gap = 1;             // empty pixels around the picture, so that its edges stay smooth
constexpr int FramesUntilRest = 3; // at one scale
constexpr float OutlineDrop = 0.03f; // the outline is a little stronger below, a share of the font size
constexpr int LargestPicture = 2048;
// Stands for no limit: DrawPart cuts each part down to the picture.
constexpr Rect Everything{{-1e6f, -1e6f}, {1e6f, 1e6f}};

// A letter's mask in the picture of its text.
struct Stamp
{
    // Points into the font's masks, so a Stamp is valid until Font::ForgetSome clears them.
    const LetterMask* mask;
    int x;
    int y;
    bool isOutline;
};

// Two bytes a pixel: how much of it the letters cover, and how much they and their outline cover.
class Stamper
{
public:
    void Add(const LetterMask& mask, int x, int y, bool isOutline)
    {
        if (mask.width == 0 || mask.height == 0)
            return;
        // x and y are the letter's origin, and the mask's own offsets lead from there to its
        // corner.
        const Stamp stamp{&mask, x + mask.left, y + mask.top, isOutline};
        _left = std::min(_left, stamp.x);
        _top = std::min(_top, stamp.y);
        _right = std::max(_right, stamp.x + mask.width);
        _bottom = std::max(_bottom, stamp.y + mask.height);
        _stamps.push_back(stamp);
    }

    // The four measures below make sense only when this is false, since the edges start out
    // crossed.
    bool IsEmpty() const { return _stamps.empty(); }
    int Left() const { return _left - Gap; }
    int Top() const { return _top - Gap; }
    // Edges at 3 and 10 give 7 + 2 = 9 columns. Left() is then 2, so the pixel at 3 lands in
    // column 1.
    int Width() const { return _right - _left + 2 * Gap; }
    int Height() const { return _bottom - _top + 2 * Gap; }

    std::vector<uint8_t> Picture() const
    {
        std::vector<uint8_t> pixels(static_cast<std::size_t>(Width()) * Height() * 2);
        for (const Stamp& stamp : _stamps)
            for (int y = 0; y < stamp.mask->height; y++)
            {
                const uint8_t* from = &stamp.mask->coverage[static_cast<std::size_t>(y) * stamp.mask->width];
                uint8_t* to = &pixels[(static_cast<std::size_t>(stamp.y - Top() + y) * Width() + stamp.x - Left()) * 2];
                for (int x = 0; x < stamp.mask->width; x++, to += 2)
                {
                    // The larger value is taken, not the sum, so overlapping letters don't
                    // overflow a byte. The outline leaves the first byte alone; the second gets
                    // both, so that no gap shows between letter and outline.
                    if (!stamp.isOutline)
                        to[0] = std::max(to[0], from[x]);
                    to[1] = std::max(to[1], from[x]);
                }
            }
        return pixels;
    }

private:
    std::vector<Stamp> _stamps;
    // Edges far beyond their opposites, so that the first stamp sets all four.
    int _left = 1 << 20;
    int _top = 1 << 20;
    int _right = -(1 << 20);
    int _bottom = -(1 << 20);
};
} // namespace

TextRaster::TextRaster() = default;
TextRaster::~TextRaster() = default;

void TextRaster::Set(const std::string& text, const TextSetting& setting, Vector2 room)
{
    // Makes repeated calls with the same values cheap. The first call has to go on even if the
    // values equal the initial ones, hence the test for _layout.
    if (_layout && text == _text && setting == _setting && room == _room)
        return;
    _text = text;
    _setting = setting;
    _room = room;
    _layout = std::make_unique<TextLayout>(TextLayout::Fit(text, setting, room));
    _needsPicture = true;
    _hasTagColors = false;
    for (const TextLine& line : _layout->Lines())
        for (const PlacedLetter& letter : line.letters)
            _hasTagColors = _hasTagColors || letter.color;
}

Vector2 TextRaster::Size() const
{
    return _layout ? _layout->Size() : Vector2{};
}

float TextRaster::FontSize() const
{
    return _layout ? _layout->FontSize() : 0;
}

// Measures at the full size of the setting, without the shrinking that Set may do.
Vector2 TextRaster::Measure(const std::string& text, const TextSetting& setting, float width)
{
    return TextLayout::Arrange(text, setting, setting.size, width).Size();
}

void TextRaster::Draw(DrawList& list, const Rect& place, const Paint& paint, Color outline)
{
    if (!_layout)
        return;
    // Comes before the test below, since it may find that the picture is needed at another scale.
    ChooseScale(list);
    if (_needsPicture || (_spot && !_spot->isTaken))
    {
        Rasterise(list.Number());
        list._hasNewPicture = true;
    }
    if (!_spot)
        return;
    // Keeps TextPages from giving the spot away during this list and the next.
    _spot->lastList = list.Number();

    const Vector2 topLeft = OnWholePixels(list, TopLeft(place));
    const Color under = _setting.outlineWidth > 0 ? outline : Color::Clear();
    // One piece is enough for a single colour. A gradient starts over on each line, and tags
    // change colours within one, so these go line by line.
    if (!_hasTagColors && paint.upperLeft == paint.lowerLeft)
        return DrawPart(list, topLeft, Everything, paint, under);
    for (const TextLine& line : _layout->Lines())
        DrawLine(list, topLeft, line, paint, under);
}

void TextRaster::ChooseScale(const DrawList& list)
{
    const float scale = list._axisY.Length();
    // Counts the frames since the scale last changed, 0 being the frame of the change itself.
    _framesAtRest = scale == _lastScale ? _framesAtRest + 1 : 0;
    _lastScale = scale;

    float wanted = _wantedScale;
    // The first picture, or one after a change of screen size, is made at once and at no less than
    // the resting scale. Later a new scale has to hold: if it goes from 2 to 2.2, the old picture
    // is stretched for three frames and the fourth at 2.2 makes a new one. This spares a picture
    // for each frame of an animation.
    if (wanted == 0 || _screenSize != list.Size())
        wanted = std::max(scale, list._restingScale);
    else if (_framesAtRest >= FramesUntilRest && scale > 0)
        wanted = scale;
    _needsPicture = _needsPicture || wanted != _wantedScale;
    _wantedScale = wanted;
    _screenSize = list.Size();
}

void TextRaster::Rasterise(uint32_t list)
{
    const Vector2 size = _layout->Size();
    // Limits the longer side to about 2048 pixels: a text 4000 wide gets a scale of 0.512 at most.
    // The 1 avoids a division by zero for a text without size.
    _pictureScale = std::min(_wantedScale, LargestPicture / std::max({size.x, size.y, 1.0f}));
    _needsPicture = false;
    // Lets go of the old spot first, so that TextPages can use its room for the new one.
    _spot = nullptr;

    Font& font = Font::Get(_setting.weight);
    // Has to come before the first Mask, since the stamps keep pointers to masks until Picture has
    // run.
    font.ForgetSome();
    Stamper stamper;
    for (const TextLine& line : _layout->Lines())
    {
        // Baselines are rounded to whole pixels, while letters keep their fraction sideways: an x
        // of 12.6 becomes pixel 12 and a shift of 0.6.
        const int baseline = static_cast<int>(std::lround(line.baseline * _pictureScale));
        for (const PlacedLetter& letter : line.letters)
        {
            const float pixelSize = letter.size * _pictureScale;
            const float x = (LineStart(line) + letter.x) * _pictureScale;
            const int wholeX = static_cast<int>(std::floor(x));
            const float shift = x - std::floor(x);
            stamper.Add(font.Mask(letter.letter, pixelSize, shift, 0), wholeX, baseline, false);
            if (_setting.outlineWidth <= 0)
                continue;
            // Half of the outline's width lies on each side of the edge. A letter of 40 pixels
            // with a width of 0.1 gets a reach of 2.
            const float reach = pixelSize * _setting.outlineWidth / 2;
            const LetterMask& outline = font.Mask(letter.letter, pixelSize, shift, reach);
            const int drop = static_cast<int>(std::lround(pixelSize * OutlineDrop));
            stamper.Add(outline, wholeX, baseline, true);
            // The second stamp lies lower, by 40 * 0.03 = 1.2, so 1 pixel, for a letter of 40.
            stamper.Add(outline, wholeX, baseline + drop, true);
        }
    }
    // A text without visible letters leaves _spot null, and Draw then ends early.
    if (stamper.IsEmpty())
        return;
    _left = stamper.Left();
    _top = stamper.Top();
    _spot = TextPages::Take(stamper.Width(), stamper.Height(), list);
    _spot->page->Fill(_spot->x, _spot->y, _spot->width, _spot->height, stamper.Picture());
}

Vector2 TextRaster::TopLeft(const Rect& place) const
{
    // Negative when the text is larger than its place; a centred text then sticks out equally on
    // both sides.
    const Vector2 free = place.Size() - _layout->Size();
    const float x = _setting.alignX == Align::Left ? 0 : _setting.alignX == Align::Right ? free.x : free.x / 2;
    const float y = _setting.alignY == VerticalAlign::Top ? 0 : _setting.alignY == VerticalAlign::Bottom ? free.y : free.y / 2;
    // In `place` y goes up, so the offset from the top is taken off max.y: with 60 free and
    // centred, the text begins 30 below it.
    return {place.min.x + x, place.max.y - y};
}

float TextRaster::LineStart(const TextLine& line) const
{
    // Lines are aligned within the widest one, and TopLeft then aligns that block within the
    // place.
    const float free = _layout->Size().x - line.width;
    return _setting.alignX == Align::Left ? 0 : _setting.alignX == Align::Right ? free : free / 2;
}

// A text that stands still is crisp on whole pixels; a moving one would jump from one to the next.
Vector2 TextRaster::OnWholePixels(const DrawList& list, Vector2 topLeft)
{
    const Vector2 place = list.ToScreen(topLeft);
    const bool isResting = place == _lastPlace || _lastPlace.x < -1e8f;
    _lastPlace = place;
    const bool isUpright = list._axisX.y == 0 && list._axisY.x == 0 && list._axisX.x > 0 && list._axisY.y > 0;
    // Rounding helps only if one pixel of the picture covers one of the screen, which takes an
    // upright text and a picture made at the present scale.
    if (!isResting || !isUpright || _pictureScale != _lastScale)
        return topLeft;
    const Vector2 whole{std::round(place.x), std::round(place.y)};
    // The correction is in pixels and is divided back into units of the text: from 10.3 to 10 at a
    // scale of 2 is -0.15.
    return topLeft + (whole - place) / _pictureScale;
}

void TextRaster::DrawLine(DrawList& list, Vector2 topLeft, const TextLine& line, const Paint& paint, Color under) const
{
    const bool isFirst = &line == &_layout->Lines().front();
    const bool isLast = &line == &_layout->Lines().back();
    const float capitalTop = line.baseline - Font::CapitalHeight * line.size;
    const float margin = (Font::LineHeight - Font::CapitalHeight) / 2 * line.size;
    // The outer lines reach without limit, so that outlines and tails aren't cut off. Between
    // lines the cut is at the edge of the line's own height: at size 20 with a baseline at 19.31,
    // that is from 0 to 24.
    const float top = isFirst ? Everything.min.y : capitalTop - margin;
    const float bottom = isLast ? Everything.max.y : line.baseline + margin;

    // Letters of one colour at a time.
    float left = Everything.min.x;
    for (std::size_t i = 0; i < line.letters.size(); i++)
    {
        const bool isEnd = i + 1 == line.letters.size();
        const auto& color = line.letters[i].color;
        // Goes on until the colour changes. A strip ends at the origin of the next letter, where
        // the next strip begins, so they neither overlap nor leave a gap.
        if (!isEnd && line.letters[i + 1].color == color)
            continue;
        const float right = isEnd ? Everything.max.x : LineStart(line) + line.letters[i + 1].x;
        // A tag replaces the colour but not the alpha, so tagged letters fade along with the rest.
        const Color above = color ? color->WithAlpha(paint.upperLeft.a) : paint.upperLeft;
        const Color below = color ? color->WithAlpha(paint.lowerLeft.a) : paint.lowerLeft;
        if (above == below)
            DrawPart(list, topLeft, {{left, top}, {right, bottom}}, Paint(above, paint.glow), under);
        else
        {
            // The gradient runs from the top of the capitals to the baseline. What lies above or
            // below takes the plain colour of its end, in strips of its own.
            DrawPart(list, topLeft, {{left, top}, {right, capitalTop}}, Paint(above, paint.glow), under);
            const Paint gradient = Paint::Vertical(above, below, paint.glow);
            DrawPart(list, topLeft, {{left, capitalTop}, {right, line.baseline}}, gradient, under);
            DrawPart(list, topLeft, {{left, line.baseline}, {right, bottom}}, Paint(below, paint.glow), under);
        }
        left = right;
    }
}

// `part` counts from the text's upper left corner, y down.
void TextRaster::DrawPart(DrawList& list, Vector2 topLeft, const Rect& part, const Paint& paint, Color under) const
{
    // The picture's corner in units of the text, often negative because of the outline and the
    // gap: a _left of -3 at a scale of 2 is -1.5.
    const Vector2 corner = Vector2{static_cast<float>(_left), static_cast<float>(_top)} / _pictureScale;
    const Vector2 size = Vector2{static_cast<float>(_spot->width), static_cast<float>(_spot->height)} / _pictureScale;
    const float inset = 0.5f / _pictureScale; // Else a moving text shows a trace of what lies beside it on the page.
    const Vector2 min{std::max(part.min.x, corner.x + inset), std::max(part.min.y, corner.y + inset)};
    const Vector2 max{std::min(part.max.x, corner.x + size.x - inset), std::min(part.max.y, corner.y + size.y - inset)};
    // Nothing of the picture lies in this part.
    if (min.x >= max.x || min.y >= max.y)
        return;

    const Vector2 pageSize{static_cast<float>(_spot->page->Width()), static_cast<float>(_spot->page->Height())};
    const Vector2 spot{static_cast<float>(_spot->x), static_cast<float>(_spot->y)};
    // Leads from units of the text to pixels on the page and then to shares of its size, from 0 to
    // 1.
    const auto onPage = [&](Vector2 place) { return (spot + (place - corner) * _pictureScale) / pageSize; };
    // The text's y goes down and the list's goes up, so max.y gives the lower edge. The page's
    // corners below are swapped in the same way, else the letters would stand on their heads.
    const Rect place{{topLeft.x + min.x, topLeft.y - max.y}, {topLeft.x + max.x, topLeft.y - min.y}};
    list.AddCell(*_spot->page, {place, {onPage({min.x, max.y}), onPage({max.x, min.y})}}, place, paint, under);
}
