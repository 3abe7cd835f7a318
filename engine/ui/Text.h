#pragma once
#include <optional>
#include <string>

#include "engine/canvas/Touchable.h"
#include "engine/lists/Layout.h"
#include "engine/text/TextRaster.h"

// Letters in a rectangle. Outline, gradient and tags are part of the style.
class Text : public UiVisual
{
public:
    FontWeight Weight = FontWeight::Bold;
    float Size = 40;           // canvas units
    bool IsAutoSized = false;  // shrinks from Size until it fits
    float MinSize = 18;
    Align AlignX = Align::Centre;
    VerticalAlign AlignY = VerticalAlign::Middle;
    bool IsWrapped = true;
    float LineSpacing = 1;
    float LetterSpacing = 0;   // a share of the font size; outlined letters have at least 0.04
    float OutlineWidth = 0;    // a share of the font size
    Color OutlineColor = Color::Clear();
    std::optional<Color> BottomColor; // vertical gradient from the visual's colour
    // <color=#RRGGBB>, <size=120%> and their ends; off for texts typed by people.
    bool HasTags = true;

    const std::string& GetText() const { return _text; }
    void SetText(std::string text) { _text = std::move(text); }
    Vector2 PreferredSize() const; // of the text as it is drawn, without wrapping beyond the width

    TextSetting Setting() const;

protected:
    void Draw(DrawList& list) override;

private:
    std::string _text;
    TextRaster _raster;
};

// Gives the text beside it a rectangle of the size of its letters.
class TextFit : public Layout
{
public:
    float MaxWidth = 0; // longer lines wrap; 0: no limit

protected:
    void Arrange() override;
};

// Counts from the shown value; the text is written through the pattern ("{0}", "{0:N0}").
Tween CountTo(Ref<Text> text, int from, int to, float seconds, std::string pattern = "{0}");
