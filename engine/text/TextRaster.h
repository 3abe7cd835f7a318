#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Color.h"
#include "engine/core/Rect.h"

class DrawList;
struct Paint;
class TextLayout;
struct TextLine;
struct TextSpot;

enum class FontWeight
{
    Bold,
    ExtraBold
};

enum class Align
{
    Left,
    Centre,
    Right
};

enum class VerticalAlign
{
    Top,
    Middle,
    Bottom
};

// How a text is set. Lengths are in the units of its visual.
struct TextSetting
{
    FontWeight weight = FontWeight::Bold;
    float size = 40;
    float minSize = 0; // above 0 the text shrinks until it fits, at most to this size
    Align alignX = Align::Centre;
    VerticalAlign alignY = VerticalAlign::Middle;
    bool isWrapped = true;
    float lineSpacing = 1;
    float letterSpacing = 0; // a share of the font size; outlined letters have at least 0.04
    float outlineWidth = 0;  // a share of the font size; half of it shows around the letters
    bool hasTags = true;     // <color=#RRGGBB>, <size=120%> and their ends

    bool operator==(const TextSetting&) const = default;
};

// One text, kept ready for drawing. Calling Set before every drawing costs nothing while nothing has
// changed. Measuring needs no window.
class TextRaster
{
public:
    TextRaster();
    ~TextRaster();

    void Set(const std::string& text, const TextSetting& setting, Vector2 room);
    // Arranged in the rectangle by its setting.
    void Draw(DrawList& list, const Rect& place, const Paint& paint, Color outline = Color::Clear());

    Vector2 Size() const;   // of the arranged text
    float FontSize() const; // after shrinking

    // Without wrapping when the width is 0.
    static Vector2 Measure(const std::string& text, const TextSetting& setting, float width = 0);

private:
    void ChooseScale(const DrawList& list);
    void Rasterise(uint32_t list);
    Vector2 TopLeft(const Rect& place) const;
    Vector2 OnWholePixels(const DrawList& list, Vector2 topLeft);
    float LineStart(const TextLine& line) const;
    void DrawLine(DrawList& list, Vector2 topLeft, const TextLine& line, const Paint& paint, Color under) const;
    void DrawPart(DrawList& list, Vector2 topLeft, const Rect& part, const Paint& paint, Color under) const;

    std::string _text;
    TextSetting _setting;
    Vector2 _room;
    std::unique_ptr<TextLayout> _layout;
    bool _hasTagColors = false;

    // The picture; none when there is nothing to see. Its place is in pixels from the text's upper
    // left corner, y down.
    std::shared_ptr<TextSpot> _spot;
    bool _needsPicture = true;
    float _pictureScale = 1; // pixels to a unit
    int _left = 0;
    int _top = 0;

    // While it grows, shrinks or moves from frame to frame, a text keeps its picture.
    Vector2 _screenSize;
    float _wantedScale = 0;
    float _lastScale = 0;
    int _framesAtRest = 0;
    Vector2 _lastPlace{-1e9f, 0};
};
