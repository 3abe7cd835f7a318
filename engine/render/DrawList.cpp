/*
 * Turns sprites, rectangles and free quads into screen vertices, gathered into batches by texture
 * and clip. Begin empties the list, Enter sets transform, alpha and clip for the drawing calls
 * that follow it, and End puts the quads into batch order; only then can LooksLike compare two
 * lists. Upright shapes pass through AddCell, which cuts and colours them, while DrawQuad takes
 * finished corners. Both paths end in AddQuad, which drops what is out of sight and looks for a
 * batch.
 */
#include "engine/render/DrawList.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "engine/render/Renderer.h"
#include "engine/render/SpriteTable.h"
#include "engine/render/Texture.h"

namespace
{
constexpr float Pi = 3.14159265f;
// Limits the search for each quad, however many batches the list has.
constexpr int BatchesToLookBack = 16;
const std::array<Vector2, 4> Corners{Vector2{0, 0}, Vector2{0, 1}, Vector2{1, 1}, Vector2{1, 0}};

int16_t ToShort(float value)
{
    // The cast cuts towards 0, so the half is added away from 0: -0.5 becomes -16384 and 1 becomes
    // 32767. Negative values do occur, as SetColor passes differences.
    return static_cast<int16_t>(std::clamp(value, -1.0f, 1.0f) * INT16_MAX + (value < 0 ? -0.5f : 0.5f));
}

uint8_t ToByte(float value)
{
    return static_cast<uint8_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f);
}

Vector2 PlaceAt(const Rect& rect, Vector2 share)
{
    return {rect.min.x + (rect.max.x - rect.min.x) * share.x, rect.min.y + (rect.max.y - rect.min.y) * share.y};
}

Color ColorAt(const Paint& paint, const Rect& whole, Vector2 place)
{
    // Measured over the whole shape and not over one cell, so a gradient runs on unbroken across
    // slices and tiles. A side of length 0 takes the colour of its lower or left end.
    const Vector2 size = whole.Size();
    const float x = size.x != 0 ? (place.x - whole.min.x) / size.x : 0;
    const float y = size.y != 0 ? (place.y - whole.min.y) / size.y : 0;
    return Lerp(Lerp(paint.lowerLeft, paint.lowerRight, x), Lerp(paint.upperLeft, paint.upperRight, x), y);
}

Texture& WhiteTexture()
{
    static Texture& texture = *new Texture(1, 1, 255);
    return texture;
}

void Include(Rect& whole, const Rect& part)
{
    whole.min = {std::min(whole.min.x, part.min.x), std::min(whole.min.y, part.min.y)};
    whole.max = {std::max(whole.max.x, part.max.x), std::max(whole.max.y, part.max.y)};
}

Rect ToRect(const DrawBatch::PixelRect& rect)
{
    const auto corner = [](int x, int y) { return Vector2{static_cast<float>(x), static_cast<float>(y)}; };
    return {corner(rect.left, rect.bottom), corner(rect.right, rect.top)};
}

// Four places along a side: its ends, and where the margins end, which shrink when there is no room.
std::array<float, 4> Divide(float from, float to, float margin, float otherMargin)
{
    const float length = std::fabs(to - from);
    const float margins = margin + otherMargin;
    // From 0 to 10 with margins 8 and 12, share is 0.5 and the places are 0, 4, 4, 10: the middle
    // is empty. From 10 to 0 with margins 2 and 3 they are 10, 8, 3, 0, so mirrored places work
    // too.
    const float share = margins > length ? length / margins : 1;
    const float direction = to < from ? -1.0f : 1.0f;
    return {from, from + margin * share * direction, to - otherMargin * share * direction, to};
}

// The hand's point on the edge of a square from -1 to 1, in degrees from the top.
Vector2 ClockPoint(float degrees)
{
    const Vector2 direction{std::sin(degrees * Pi / 180), std::cos(degrees * Pi / 180)};
    // Dividing by the longer part pushes the point from the circle out to the square: 45 degrees
    // gives {1, 1}, 30 degrees gives {0.58, 1}.
    return direction / std::max(std::fabs(direction.x), std::fabs(direction.y));
}
} // namespace

void DrawList::DrawSprite(const Sprite& sprite, const Rect& place, const Paint& paint, SpriteMode mode, float unit)
{
    if (!sprite)
        return;
    const SpriteData& data = *sprite.Data();
    if (mode == SpriteMode::Tiled)
        return DrawTiled(sprite, place, paint, unit);
    // A sprite without margins has nothing to slice and falls through to the single cell below.
    if (mode == SpriteMode::Sliced && data.HasMargins())
        return DrawSliced(sprite, place, paint, unit);
    AddCell(*data.texture, {place, data.picture}, place, paint);
}

void DrawList::DrawSliced(const Sprite& sprite, const Rect& place, const Paint& paint, float unit)
{
    const SpriteData& data = *sprite.Data();
    // If 100 units of a sprite cover 0.2 of the texture, a unit is 0.002 and a margin of 10 is
    // 0.02. This side takes no account of unit or of shrinking, so a shrunk corner still shows its
    // whole picture, only smaller.
    const Vector2 texel = data.picture.Size() / data.size; // of one sprite unit
    const auto x = Divide(place.min.x, place.max.x, data.left * unit, data.right * unit);
    const auto y = Divide(place.min.y, place.max.y, data.bottom * unit, data.top * unit);
    const std::array<float, 4> u{data.picture.min.x, data.picture.min.x + data.left * texel.x,
                                 data.picture.max.x - data.right * texel.x, data.picture.max.x};
    const std::array<float, 4> v{data.picture.min.y, data.picture.min.y + data.bottom * texel.y,
                                 data.picture.max.y - data.top * texel.y, data.picture.max.y};
    for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++)
            AddCell(*data.texture,
                    {{{x[column], y[row]}, {x[column + 1], y[row + 1]}}, {{u[column], v[row]}, {u[column + 1], v[row + 1]}}},
                    place, paint);
}

void DrawList::DrawTiled(const Sprite& sprite, const Rect& place, const Paint& paint, float unit)
{
    const SpriteData& data = *sprite.Data();
    const Vector2 tile = data.size * unit;
    const Vector2 size = place.Size();
    const Vector2 direction{size.x < 0 ? -1.0f : 1.0f, size.y < 0 ? -1.0f : 1.0f};
    // May be a fraction: 25 over a tile of 10 is 2.5, which makes three columns, the last with a
    // share of 0.5 that shows the left half of the picture. The tile's sides must not be 0, or the
    // count is infinite and the loops don't end.
    const Vector2 count = Vector2{std::fabs(size.x), std::fabs(size.y)} / tile;
    for (int row = 0; static_cast<float>(row) < count.y; row++)
        for (int column = 0; static_cast<float>(column) < count.x; column++)
        {
            const Vector2 index{static_cast<float>(column), static_cast<float>(row)};
            const Vector2 share{std::min(count.x - index.x, 1.0f), std::min(count.y - index.y, 1.0f)};
            const Vector2 min = place.min + index * tile * direction;
            const Rect picture{data.picture.min, PlaceAt(data.picture, share)};
            AddCell(*data.texture, {{min, min + tile * share * direction}, picture}, place, paint);
        }
}

void DrawList::DrawSpriteClock(const Sprite& sprite, const Rect& place, const Paint& paint, float share)
{
    if (!sprite)
        return;
    const float end = Clamp01(share) * 360;
    // One quad for each quarter begun, clockwise from the top: a share of 0.3 ends at 108 degrees
    // and gives 0 to 90 and 90 to 108. A share of 0 draws nothing.
    for (float start = 0; start < end; start += 90)
    {
        const float stop = std::min(start + 90, end);
        // The square's corner lies at the middle of a quarter. If the hand stops before it, corner
        // and stop coincide and the quad becomes a triangle: in the quarter from 90 to 108, both
        // lie at 108.
        const Vector2 corner = ClockPoint(std::min(start + 45, stop));
        const std::array<Vector2, 4> hand{Vector2{}, ClockPoint(start), corner, ClockPoint(stop)};
        std::array<Corner, 4> corners;
        for (int i = 0; i < 4; i++)
        {
            corners[i].picture = (hand[i] + Vector2{1, 1}) / 2;
            corners[i].place = PlaceAt(place, corners[i].picture);
            corners[i].color = ColorAt(paint, place, corners[i].place);
        }
        DrawQuad(sprite, corners, paint.glow);
    }
}

void DrawList::DrawRectangle(const Rect& place, const Paint& paint)
{
    // All four corners read the middle of the white texture, so the paint alone gives the colour.
    AddCell(WhiteTexture(), {place, {{0.5f, 0.5f}, {0.5f, 0.5f}}}, place, paint);
}

void DrawList::BeginCut(const Rect& visible)
{
    // Holds until the next Enter and only for shapes that go through AddCell; quads from DrawQuad
    // are not cut. The rectangle is in the visual's own units, as the cut comes before ToScreen.
    _isCut = true;
    _visible = visible;
}

void DrawList::DrawQuad(const Sprite& sprite, const std::array<Corner, 4>& corners, Color glow)
{
    if (!sprite)
        return;
    std::array<DrawVertex, 4> vertices;
    for (int i = 0; i < 4; i++)
    {
        vertices[i].place = ToScreen(corners[i].place);
        vertices[i].picture = PlaceAt(sprite.Data()->picture, corners[i].picture);
        SetColor(vertices[i], corners[i].color, glow, Color::Clear());
    }
    AddQuad(*sprite.Data()->texture, vertices);
}

void DrawList::Begin(Vector2 screenSize, Color background)
{
    static uint32_t count = 0;
    _number = ++count;
    _size = screenSize;
    _background = background;
    _vertices.clear();
    _batches.clear();
    _batchOfQuad.clear();
    _isMixed = false;
    _hasNewPicture = false;
}

void DrawList::End()
{
    int first = 0;
    for (DrawBatch& batch : _batches)
    {
        // Running sums: batches of 3, 2 and 4 quads start at 0, 3 and 5.
        batch.firstQuad = first;
        first += batch.quadCount;
    }
    // If every quad went to the batch that was last at the time, the vertices already lie in batch
    // order.
    if (!_isMixed)
        return;
    static std::vector<DrawVertex> sorted;
    sorted.resize(_vertices.size());
    std::vector<int> next;
    for (const DrawBatch& batch : _batches)
        next.push_back(batch.firstQuad);
    // Each quad goes to the next free place of its batch, so the order within a batch is kept:
    // quads of batches 0, 1, 0 land at 0, 2, 1. Afterwards _batchOfQuad no longer matches the
    // vertices, so End may run only once after each Begin.
    for (std::size_t quad = 0; quad < _batchOfQuad.size(); quad++)
        std::copy_n(&_vertices[quad * 4], 4, &sorted[next[_batchOfQuad[quad]]++ * 4]);
    _vertices.swap(sorted);
}

void DrawList::Enter(const DrawnVisual& visual)
{
    _axisX = visual.toScreen.axisX.XY();
    _axisY = visual.toScreen.axisY.XY();
    _origin = visual.toScreen.origin.XY();
    _alpha = visual.alpha;
    _restingScale = visual.restingScale;
    _isCut = false;
    _isClipped = visual.isClipped;
    if (!_isClipped)
        return;
    const auto toPixel = [](float place, float limit)
    { return static_cast<int>(std::lround(std::clamp(place, 0.0f, limit))); };
    // Whole pixels within the screen. It needs the size that Begin has set.
    _clip = {toPixel(visual.clip.min.x, _size.x), toPixel(visual.clip.min.y, _size.y),
             toPixel(visual.clip.max.x, _size.x), toPixel(visual.clip.max.y, _size.y)};
}

bool DrawList::LooksLike(const DrawList& other) const
{
    return !_hasNewPicture && _size == other._size && _background == other._background && _batches == other._batches &&
           _vertices.size() == other._vertices.size() &&
           (_vertices.empty() || std::memcmp(_vertices.data(), other._vertices.data(), _vertices.size() * sizeof(DrawVertex)) == 0);
}

void DrawList::AddCell(Texture& texture, Cell cell, const Rect& whole, const Paint& paint, Color under)
{
    if (_isCut && !Cut(cell))
        return;
    // Slices of a margin of 0 end here, as does the middle that Divide left no room for.
    if (cell.place.min.x == cell.place.max.x || cell.place.min.y == cell.place.max.y)
        return;

    // With one colour all over, it is converted once and copied to the four corners; otherwise
    // plain stays unset and each corner gets its own below.
    const bool isPlain = paint.lowerLeft == paint.upperLeft && paint.lowerLeft == paint.upperRight &&
                         paint.lowerLeft == paint.lowerRight;
    DrawVertex plain;
    if (isPlain)
        SetColor(plain, paint.lowerLeft, paint.glow, under);

    std::array<DrawVertex, 4> vertices{plain, plain, plain, plain};
    for (int i = 0; i < 4; i++)
    {
        const Vector2 place = PlaceAt(cell.place, Corners[i]);
        vertices[i].place = ToScreen(place);
        vertices[i].picture = PlaceAt(cell.picture, Corners[i]);
        if (!isPlain)
            SetColor(vertices[i], ColorAt(paint, whole, place), paint.glow, under);
    }
    AddQuad(texture, vertices);
}

bool DrawList::Cut(Cell& cell) const
{
    const Cell before = cell;
    const Vector2 size = before.place.Size();
    const auto limit = [this](Vector2 place)
    {
        // The inner max keeps the upper limit from falling below the lower one, for which
        // std::clamp is undefined. An inverted visible rectangle thus leaves nothing.
        return Vector2{std::clamp(place.x, _visible.min.x, std::max(_visible.min.x, _visible.max.x)),
                       std::clamp(place.y, _visible.min.y, std::max(_visible.min.y, _visible.max.y))};
    };
    cell.place = {limit(before.place.min), limit(before.place.max)};
    // Also catches cells that had no size from the start, so the divisions below are never by 0.
    if (cell.place.min.x == cell.place.max.x || cell.place.min.y == cell.place.max.y)
        return false;
    // The picture is cut by the same share: of a cell from 0 to 10, visible from 0 to 4, it keeps
    // 0 to 0.4.
    cell.picture = {PlaceAt(before.picture, (cell.place.min - before.place.min) / size),
                    PlaceAt(before.picture, (cell.place.max - before.place.min) / size)};
    return true;
}

void DrawList::SetColor(DrawVertex& vertex, Color color, Color glow, Color under) const
{
    // For a picture value t, multiply * t + add gives under at 0 and color at 1, plus the glow.
    // Where color is darker than under, the factor is negative. The visual's alpha goes into the
    // alpha alone.
    vertex.multiply[0] = ToShort(color.r - under.r);
    vertex.multiply[1] = ToShort(color.g - under.g);
    vertex.multiply[2] = ToShort(color.b - under.b);
    vertex.multiply[3] = ToShort(color.a * _alpha);
    vertex.add[0] = ToByte(under.r + glow.r * glow.a);
    vertex.add[1] = ToByte(under.g + glow.g * glow.a);
    vertex.add[2] = ToByte(under.b + glow.b * glow.a);
}

void DrawList::AddQuad(Texture& texture, const std::array<DrawVertex, 4>& corners)
{
    const auto [a, b, c, d] = std::array{corners[0].place, corners[1].place, corners[2].place, corners[3].place};
    const Rect bounds{{std::min(std::min(a.x, b.x), std::min(c.x, d.x)), std::min(std::min(a.y, b.y), std::min(c.y, d.y))},
                      {std::max(std::max(a.x, b.x), std::max(c.x, d.x)), std::max(std::max(a.y, b.y), std::max(c.y, d.y))}};
    if (!bounds.Overlaps({{}, _size}))
        return;

    bool isCrossingClip = false;
    if (_isClipped)
    {
        const Rect clip = ToRect(_clip);
        if (!bounds.Overlaps(clip))
            return;
        // Only a quad that sticks out needs the clip; one that lies wholly inside can share a
        // batch with unclipped ones.
        isCrossingClip = !clip.Contains(bounds.min) || !clip.Contains(bounds.max);
    }
    const int batch = FindBatch(texture, bounds, isCrossingClip);
    // Joining any batch but the last breaks the drawing order of the vertices, which End then has
    // to sort.
    _isMixed = _isMixed || batch + 1 < static_cast<int>(_batches.size());
    _batches[batch].quadCount++;
    _batchOfQuad.push_back(batch);
    _vertices.insert(_vertices.end(), corners.begin(), corners.end());
}

// An earlier batch will do as long as nothing between lies under the quad: a list's rows of pictures
// and texts then come down to two.
int DrawList::FindBatch(Texture& texture, const Rect& bounds, bool isCrossingClip)
{
    const int count = static_cast<int>(_batches.size());
    for (int i = count - 1; i >= std::max(0, count - BatchesToLookBack); i--)
    {
        DrawBatch& batch = _batches[i];
        // Asked before the overlap, since within a batch the new quad still comes after those it
        // covers.
        if (Fits(batch, texture, isCrossingClip))
        {
            Include(batch.bounds, bounds);
            return i;
        }
        // Going further back would draw the quad before something that it has to cover. The bounds
        // enclose the whole batch, so this may stop early, but never too late.
        if (batch.bounds.Overlaps(bounds))
            break;
    }
    _batches.push_back({&texture, isCrossingClip, isCrossingClip ? _clip : DrawBatch::PixelRect{}, bounds, 0, 0});
    return count;
}

bool DrawList::Fits(const DrawBatch& batch, const Texture& texture, bool isCrossingClip) const
{
    if (batch.texture != &texture || batch.quadCount == QuadsPerBatch)
        return false;
    // What lies inside its clip rectangle looks the same with and without it.
    return batch.isClipped ? _isClipped && batch.clip == _clip : !isCrossingClip;
}
