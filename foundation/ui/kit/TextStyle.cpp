#include "foundation/ui/kit/TextStyle.h"

#include "foundation/ui/kit/Palette.h"

namespace
{
constexpr float Outline = 0.18f;

ui::Lettering OwnLettering(TextStyle style)
{
    switch (style)
    {
    case TextStyle::Title:
        return {FontWeight::ExtraBold, 90, Color::White(), Outline, Palette::Ink};
    case TextStyle::Button:
        return {FontWeight::ExtraBold, 88, Color::White(), Outline, Palette::Ink};
    case TextStyle::Number:
        return {FontWeight::ExtraBold, 180, Palette::Ink};
    case TextStyle::Heading:
        return {FontWeight::ExtraBold, 60, Palette::Ink};
    case TextStyle::Body:
        return {FontWeight::Bold, 48, Palette::Ink};
    case TextStyle::Small:
        return {FontWeight::Bold, 38, Palette::Ink};
    case TextStyle::Hud:
        return {FontWeight::ExtraBold, 52, Color::White()};
    }
    return {};
}
} // namespace

ui::Lettering ui::LetteringOf(TextStyle style, float size)
{
    Lettering lettering = OwnLettering(style);
    if (size > 0)
        lettering.size = size;
    return lettering;
}
