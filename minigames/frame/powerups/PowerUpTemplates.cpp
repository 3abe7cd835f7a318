#include "minigames/frame/powerups/PowerUpTemplates.h"

#include "minigames/frame/bars/MinigameGoldBarUI.h"
#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"
#include "minigames/frame/powerups/PausableGame.h"

namespace
{
// Middles of places, counted from the button's upper edge and its middle.
ui::Place Below(float x, float distance, float width, float height)
{
    ui::Place place = ui::Top(distance - height / 2, width, height);
    place.position.x = x;
    return place;
}

Ref<MinigamePowerUpItemUI> AddButton(const ui::Area& bar, float x)
{
    const ui::Area place = bar.Box(ui::At(x, 0, 192, 214), "PowerUp");
    const auto item = place.Add<MinigamePowerUpItemUI>();
    item->_unlockedFace = "hud/button_booster";
    item->_lockedFace = "hud/button_powerup_locked";
    item->_usePowerUpButton =
        place.SpriteButton(ui::Fill(), "hud/button_booster", [item] { item->OnPowerUpButtonClicked(); });

    const ui::Area face(item->_usePowerUpButton->Content);
    item->_powerUpImage = face.Image(Below(0, 94, 128, 128), "powerups/shuffle");
    item->_powerUpImage->KeepsAspect = true;
    item->_lockImage = face.Image(Below(0, 94, 84, 84), "lock");
    item->_lockImage->KeepsAspect = true;
    const ui::Area badge(face.Image(Below(82, 172, 84, 88), "hud/badge_amount"));
    item->_powerUpAmount = &badge.Object();
    item->_powerUpAmountText = badge.Label(ui::At(0, 5, 72, 80), TextStyle::Hud, "0", 62);
    item->_powerUpAmountText->IsWrapped = false;
    item->_powerUpAmountText->IsAutoSized = true;
    return item;
}
} // namespace

Ref<MinigamePowerUpUI> ui::PowerUpButtons(const Area& bottom, MinigameTypes minigame, Ref<PausableGame> game,
                                          Ref<MinigameGoldBarUI> goldBar)
{
    const Area bar = bottom.Box(Top(80, 432, 214), "PowerUps");
    const auto powerUps = bar.Add<MinigamePowerUpUI>();
    for (const auto type : {PowerUpTypes::Type1, PowerUpTypes::Type2})
    {
        const auto item = AddButton(bar, type == PowerUpTypes::Type1 ? -120 : 120);
        item->_minigameType = minigame;
        item->_powerUpType = type;
        item->_minigame = game;
        item->_minigameGoldBarUI = goldBar;
        powerUps->_powerUpItemUIList.push_back(item);
    }
    return powerUps;
}
