/*
 * Stretches a picture over a page and, by negative margins, past its edges, and lets it take
 * touches.
 */
#include "menu/strip/PageGround.h"

void ui::PageGround(const Area& page, const std::string& sprite)
{
    constexpr float largestNotch = 200;
    page.Image(Fill({0, -largestNotch, 0, -largestNotch}), sprite)->TakesTouches = true;
}
