/*
 * Shows the running power-up, and its ring is the clock itself: the tween that empties the ring
 * calls onTimeUp at its end. Showing one hides the one before, so a new power-up starts with a
 * full ring. When the time is up nothing is hidden here; that takes a call of HideActivePowerupUI.
 */
#include "minigames/arcade/dunk/hud/MinigameDunkActivePowerupUI.h"

#include "engine/tween/TweenTargets.h"

void MinigameDunkActivePowerupUI::ShowActivePowerupUI(MinigameDunkPowerupTypes powerupType, float seconds,
                                                      Callback<> onTimeUp)
{
    // Ends the old countdown as well; otherwise two tweens would empty the same ring.
    HideActivePowerupUI();
    Object().SetActive(true);
    Object().SetLocalScale(1);
    _activePowerupIconImage->SetSprite(std::string("dunk/power_") +
                                       MinigameDunkPowerupSprites[static_cast<int>(powerupType)]);
    _activePowerupRemainingTimeCircleImage->SetFillAmount(1);
    _show = Sequence()
                .Append(ScaleTo(this, 1.2f, 0.5f).SetEase(Ease::OutSine))
                .Append(ScaleTo(this, 1, 0.2f).SetEase({Ease::OutBack, 5}))
                .Start(this);
    // Linear, so that the ring tells the true time: after 2 of 8 seconds it is three quarters
    // full.
    _remainingTime = FillTo(_activePowerupRemainingTimeCircleImage, 0, seconds)
                         .SetEase(Ease::Linear)
                         .OnComplete(std::move(onTimeUp))
                         .Start(this);
}

void MinigameDunkActivePowerupUI::HideActivePowerupUI()
{
    _show.Kill();
    _remainingTime.Kill();
    Object().SetActive(false);
}

Ref<MinigameDunkActivePowerupUI> ui::DunkActivePowerup(const Area& top)
{
    const Area place = top.Box(TopLeft(53, 255, 150, 150)).Box(Fill(), "ActivePowerup");
    const auto active = place.Add<MinigameDunkActivePowerupUI>();
    place.Image(At(0, -4, 150, 159), "dunk/power_disc");
    active->_activePowerupIconImage = place.Image(At(0, 0, 84, 84), "dunk/power_double_dunk");
    active->_activePowerupIconImage->KeepsAspect = true;
    active->_activePowerupRemainingTimeCircleImage = place.Image(At(0, 0, 150, 150), "dunk/power_ring");
    // The leading colons name the global Image, since names in this function are looked up in the
    // namespace ui first.
    active->_activePowerupRemainingTimeCircleImage->Fill = ::Image::FillFrom::Clock;
    // Hidden until the first power-up is shown.
    place.Object().SetActive(false);
    return active;
}
