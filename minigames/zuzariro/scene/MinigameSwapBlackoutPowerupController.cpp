#include "minigames/zuzariro/scene/MinigameSwapBlackoutPowerupController.h"

#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"

namespace
{
PowerUpTypes Other(PowerUpTypes type) { return type == PowerUpTypes::Type1 ? PowerUpTypes::Type2 : PowerUpTypes::Type1; }
} // namespace

Ref<SceneObject> MinigameSwapBlackoutPowerupController::ButtonOf(PowerUpTypes powerUpType) const
{
    return &_powerUps->GetAppropriateMinigamePowerUpItem(powerUpType)->Object();
}

void MinigameSwapBlackoutPowerupController::ShowBlackout(PowerUpTypes powerUpType, Callback<> onTouched)
{
    _onTouched = std::move(onTouched);
    _cover->SetActive(true);
    _glow->Object().SetPosition(ButtonOf(powerUpType)->Position());
    ButtonOf(Other(powerUpType))->SetActive(false);
}

void MinigameSwapBlackoutPowerupController::HideBlackout(PowerUpTypes powerUpType)
{
    _onTouched = {};
    _cover->SetActive(false);
    ButtonOf(Other(powerUpType))->SetActive(true);
}

void MinigameSwapBlackoutPowerupController::OnPointerDown(const PointerEvent&)
{
    if (const auto onTouched = _onTouched)
        onTouched();
}
