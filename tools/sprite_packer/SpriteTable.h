#pragma once
#include "tools/sprite_packer/Atlas.h"

// The JSON by which the game finds its sprites:
// {"atlases": [{"file": "kit_0.png", "width": 512, "height": 400}],
//  "sprites": {"kit/panel": {"atlas": 0, "rect": [x, y, width, height], "size": [200, 214], "border": [56, 56, 56, 80]}},
//  "layers": {"pets/ear_1": ["pets/ear_1/back_line_0", "pets/ear_1/front_main_0"]}}
// A rect is in pixels, y down, without the margin; size and border (left, top, right, bottom) are in units.
std::string SpriteTable(const std::vector<Sprite>& sprites, const std::vector<Atlas>& atlases);
