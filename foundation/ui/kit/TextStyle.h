#pragma once
#include "engine/ui/UiBuilder.h"

enum class TextStyle
{
    Title,  // white with an ink outline, on coloured ground
    Button, // likewise
    Number, // large, ink
    Heading,
    Body,
    Small,
    Hud     // white, on dark bars
};

namespace ui
{
// A size of 0 stands for the style's own.
Lettering LetteringOf(TextStyle style, float size = 0);
} // namespace ui
