#pragma once
#include "engine/ui/UiBuilder.h"

namespace ui
{
// The parts that a TutorialController shows. Neither takes touches: what they point at is pressed
// through them.
Ref<UiRect> TutorialHand(Parent parent);
Ref<::Image> TutorialBackground(Parent parent); // dark, with a soft window in the middle
} // namespace ui
