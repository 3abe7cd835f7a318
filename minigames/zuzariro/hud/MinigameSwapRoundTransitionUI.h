#pragma once
#include "engine/tween/TweenSlot.h"
#include "engine/ui/UiBuilder.h"

// The banner that tells the round before it begins.
class MinigameSwapRoundTransitionUI : public Component
{
public:
    // Set by the template.
    Ref<SceneObject> _roundTransitionUIParent;
    Ref<Text> _roundNumberText;

    void SetRoundNumberText(int round);
    Tween StartRoundTransitionSequence();

private:
    TweenSlot _roundTransitionSequence{this};
};

namespace ui
{
Ref<MinigameSwapRoundTransitionUI> RoundBanner(Parent hud);
}
