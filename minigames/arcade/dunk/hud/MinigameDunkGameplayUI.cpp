#include "minigames/arcade/dunk/hud/MinigameDunkGameplayUI.h"

#include "engine/tween/TweenTargets.h"

void MinigameDunkGameplayUI::ShowTapToShootText()
{
    _tapToShootText->Object().SetActive(true);
    _tapToShootText->Object().SetLocalScale(1);
    _breathing.Start(Sequence()
                         .Append(ScaleTo(_tapToShootText, 1.1f, 0.5f))
                         .Append(ScaleTo(_tapToShootText, 1, 0.5f))
                         .SetLoops(-1));
}

void MinigameDunkGameplayUI::HideTapToShootText()
{
    _breathing.Stop();
    _tapToShootText->Object().SetActive(false);
}
