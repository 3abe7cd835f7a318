/*
 * Hands the text and its style to TextRaster, which both measures and draws, so sizes asked for
 * here follow the same setting as the picture. Setting is built anew for each use, and changes to
 * the public fields need no notice.
 */
#include "engine/ui/Text.h"

#include "engine/core/Format.h"
#include "engine/render/DrawList.h"
#include "engine/scene/SceneObject.h"

Vector2 Text::PreferredSize() const
{
    return TextRaster::Measure(_text, Setting(), IsWrapped ? LocalBounds().Size().x : 0);
}

TextSetting Text::Setting() const
{
    TextSetting setting;
    setting.weight = Weight;
    setting.size = Size;
    // 0 stands for no shrinking.
    setting.minSize = IsAutoSized ? MinSize : 0;
    setting.alignX = AlignX;
    setting.alignY = AlignY;
    setting.isWrapped = IsWrapped;
    setting.lineSpacing = LineSpacing;
    setting.letterSpacing = LetterSpacing;
    setting.outlineWidth = OutlineWidth;
    setting.hasTags = HasTags;
    return setting;
}

void Text::Draw(DrawList& list)
{
    const Rect place = LocalBounds();
    _raster.Set(_text, Setting(), place.Size());
    // Without a BottomColor both ends of the gradient are alike, which gives one plain colour.
    _raster.Draw(list, place, Paint::Vertical(GetColor(), BottomColor.value_or(GetColor()), Glow()), OutlineColor);
}

void TextFit::Arrange()
{
    const auto text = Object().Find<Text>();
    if (!text)
        return;
    TextSetting setting = text->Setting();
    // Measures at the full Size, since here the rectangle adapts to the letters and not the other
    // way round.
    setting.minSize = 0;
    // A little more than measured, so that rounding never wraps the last word.
    Rectangle().SetSize(TextRaster::Measure(text->GetText(), setting, MaxWidth) + Vector2{1, 1});
}

Tween CountTo(Ref<Text> text, int from, int to, float seconds, std::string pattern)
{
    return TweenInt(text.Get(), from, to, seconds, [text, pattern](int value) { text->SetText(Format(pattern, value)); });
}
