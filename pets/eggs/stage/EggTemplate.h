#pragma once
#include "foundation/ui/kit/Area.h"
#include "pets/eggs/egg/BaseEggController.h"

// Puts an egg on the cushion and tells the component of it. The place counts from the middle of the light,
// as does that of the egg's rectangle.
void AddEgg(const ui::Area& scenery, const Ref<BaseEggController>& egg, float height, float scale);

// Takes the taps, and can be switched off.
Ref<Button> AddEggButton(const Ref<BaseEggController>& egg);
