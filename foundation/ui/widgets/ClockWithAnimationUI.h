#pragma once
#include "engine/scene/UiRect.h"

// Unused: a clock whose hand goes round once, soon after a full second of the app's own time.
class ClockWithAnimationUI : public Component
{
public:
    // Set by the template. It turns about its pivot.
    Ref<UiRect> _clockHand;

protected:
    void OnStart() override;

private:
    void Play();
};
