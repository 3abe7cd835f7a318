#pragma once
#include "foundation/ui/kit/Area.h"

// Turns as long as the player has to wait, also while the game is paused.
class Spinner : public Component
{
protected:
    void OnUpdate() override;
};

namespace ui
{
Ref<::Image> Spinner(Parent parent, Place place);

// At the button's right end, hidden at first.
Ref<SceneObject> ButtonSpinner(const Ref<::Button>& button);

// Covers a screen that waits for an answer. It is hidden at first.
Ref<SceneObject> Preloader(Parent screen);
} // namespace ui
