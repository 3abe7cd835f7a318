#include "foundation/ui/widgets/ClockWithAnimationUI.h"

#include <cmath>

#include "engine/core/Time.h"
#include "engine/tween/TweenTargets.h"

void ClockWithAnimationUI::OnStart()
{
    const double now = Time::SinceStart();
    const auto waitTime = static_cast<float>(now - std::floor(now) - 0.2);
    AfterReal(waitTime, [this] { Play(); });
}

void ClockWithAnimationUI::Play()
{
    RotateBy(_clockHand, -360, 1).SetEase(Ease::InOutQuad).Start(this);
}
