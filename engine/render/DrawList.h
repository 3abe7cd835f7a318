#pragma once
#include <array>
#include <cstdint>
#include <vector>

#include "engine/core/Color.h"
#include "engine/core/Matrix.h"
#include "engine/core/Rect.h"
#include "engine/render/Sprite.h"

class TextRaster;
class Texture;
struct DrawnVisual;

// The colours of a drawn thing: one for each corner, so that gradients are possible, and a glow that
// is added inside the silhouette.
struct Paint
{
    Color lowerLeft = Color::White();
    Color upperLeft = Color::White();
    Color upperRight = Color::White();
    Color lowerRight = Color::White();
    Color glow = Color::Clear();

    Paint() = default;
    Paint(Color color, Color glow = Color::Clear())
        : lowerLeft(color), upperLeft(color), upperRight(color), lowerRight(color), glow(glow)
    {
    }
    static Paint Vertical(Color top, Color bottom, Color glow = Color::Clear())
    {
        Paint paint(top, glow);
        paint.lowerLeft = paint.lowerRight = bottom;
        return paint;
    }
};

// What the shader makes a pixel of: (picture * multiply + opacity of the picture * add, opacity of
// the picture) * (alpha of both). `multiply` may be negative, so that a text's outline colour can
// make way for its letters.
struct DrawVertex
{
    Vector2 place;   // pixels of the screen, y up
    Vector2 picture; // 0 to 1, y down
    int16_t multiply[4] = {};
    uint8_t add[4] = {};
};

// What is drawn in one go.
struct DrawBatch
{
    struct PixelRect
    {
        int left = 0;
        int bottom = 0;
        int right = 0;
        int top = 0;
        bool operator==(const PixelRect&) const = default;
    };

    Texture* texture = nullptr;
    bool isClipped = false;
    PixelRect clip;
    Rect bounds; // pixels of the screen
    int firstQuad = 0;
    int quadCount = 0;
    bool operator==(const DrawBatch&) const = default;
};

// What a Visual draws into. Places are in the visual's own space; its world place, the alpha of
// everything above it and its clip rectangle are applied here.
class DrawList
{
public:
    // `unit` is the length of one sprite unit in the visual's space: 1 in a canvas. It decides how
    // wide margins and tiles are. A rectangle whose min lies beyond its max mirrors the sprite.
    void DrawSprite(const Sprite& sprite, const Rect& place, const Paint& paint,
                    SpriteMode mode = SpriteMode::Simple, float unit = 1);
    // The share of the sprite that a clock's hand has passed, from the top.
    void DrawSpriteClock(const Sprite& sprite, const Rect& place, const Paint& paint, float share);
    void DrawRectangle(const Rect& place, const Paint& paint);

    // Until EndCut, only what lies inside this rectangle of the visual's space is drawn (a bar that
    // is filled in part).
    void BeginCut(const Rect& visible);
    void EndCut() { _isCut = false; }

    // Any four corners: place, and the place in the sprite's picture (0 to 1, y up).
    struct Corner
    {
        Vector2 place;
        Vector2 picture;
        Color color = Color::White();
    };
    void DrawQuad(const Sprite& sprite, const std::array<Corner, 4>& corners, Color glow = Color::Clear());

    // For the renderer and the graphics.
    static constexpr int QuadsPerBatch = 16384; // as many as 16-bit indices reach

    // Of all that were ever begun, counted in their order.
    uint32_t Number() const { return _number; }
    void Begin(Vector2 screenSize, Color background);
    void End();
    void Enter(const DrawnVisual& visual);
    Vector2 Size() const { return _size; }
    Color Background() const { return _background; }
    const std::vector<DrawVertex>& Vertices() const { return _vertices; }
    const std::vector<DrawBatch>& Batches() const { return _batches; }
    // Whether it would come out the same on the screen.
    bool LooksLike(const DrawList& other) const;

private:
    friend class TextRaster; // which draws parts of a picture of its own

    // The place a Rect of the visual's space and its part of the texture take.
    struct Cell
    {
        Rect place;
        Rect picture;
    };
    void DrawSliced(const Sprite& sprite, const Rect& place, const Paint& paint, float unit);
    void DrawTiled(const Sprite& sprite, const Rect& place, const Paint& paint, float unit);
    // The paint spreads over `whole`, of which the cell is a part. `under` is the colour of a text's
    // outline.
    void AddCell(Texture& texture, Cell cell, const Rect& whole, const Paint& paint, Color under = Color::Clear());
    bool Cut(Cell& cell) const;
    void SetColor(DrawVertex& vertex, Color color, Color glow, Color under) const;
    void AddQuad(Texture& texture, const std::array<DrawVertex, 4>& corners);
    int FindBatch(Texture& texture, const Rect& bounds, bool isCrossingClip);
    bool Fits(const DrawBatch& batch, const Texture& texture, bool isCrossingClip) const;
    Vector2 ToScreen(Vector2 place) const { return _origin + _axisX * place.x + _axisY * place.y; }

    uint32_t _number = 0;
    Vector2 _size;
    Color _background;
    std::vector<DrawVertex> _vertices;
    std::vector<DrawBatch> _batches;
    std::vector<int> _batchOfQuad;
    bool _isMixed = false; // quads of different batches take turns
    bool _hasNewPicture = false; // in a texture that was drawn before

    // Of the visual that draws now.
    Vector2 _axisX{1, 0};
    Vector2 _axisY{0, 1};
    Vector2 _origin;
    float _alpha = 1;
    float _restingScale = 0;
    bool _isClipped = false;
    DrawBatch::PixelRect _clip;
    bool _isCut = false;
    Rect _visible;
};
