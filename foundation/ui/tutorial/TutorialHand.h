#pragma once
#include "engine/ui/UiBuilder.h"
#include "foundation/ui/tutorial/TutorialController.h"

namespace ui
{
// The parts that a TutorialController shows. Neither takes touches: what they point at is pressed
// through them.
Ref<UiRect> TutorialHand(Parent parent);
Ref<::Image> TutorialBackground(Parent parent); // dark, with a soft window in the middle

// A tutorial that is just a hand. Nobody sees it until it is shown.
Ref<TutorialController> PointingTutorial(Parent screen, std::vector<Ref<UiRect>> steps);
} // namespace ui
