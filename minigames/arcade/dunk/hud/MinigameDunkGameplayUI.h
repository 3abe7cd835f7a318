#pragma once
#include "engine/tween/TweenSlot.h"
#include "foundation/ui/kit/Area.h"

// Tells how to play until the first touch.
class MinigameDunkGameplayUI : public Component
{
public:
    // Set by the scene.
    Ref<Text> _tapToShootText;

    void ShowTapToShootText();
    void HideTapToShootText();

private:
    TweenSlot _breathing{this};
};
