#pragma once
#include "foundation/ui/kit/Area.h"
#include "pets/eggs/egg/BaseEggController.h"

// All that shows when an egg bursts: switched off, and known to the egg.
void AddBurstEffects(const ui::Area& scenery, const Ref<BaseEggController>& egg);

// Chips that fly from the shell at every tap.
extern const Template EggDamageTemplate;
