#include "minigames/zuzariro/scene/MinigameSwapPowerups.h"

#include "economy/PowerUpController.h"
#include "foundation/device/AudioController.h"
#include "foundation/device/InputController.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/zuzariro/board/MinigameSwapPieceMatchController.h"

bool MinigameSwapPowerupController::IsActivatable() const
{
    return BaseMinigamePowerupController::IsActivatable() && !_pieceMatchController->Board().IsInPhase();
}

void MinigameSwapPowerupController::OnActivate()
{
    _blackout->ShowBlackout(Type(), [this] { Deactivate(); });
    _pieceMatchController->CancelDetectPiece();
    _pieceMatchController->UseUpTouch();
    _touchSubscription = _inputController->OnTouchDown.Subscribe(this, &MinigameSwapPowerupController::OnTouchDown);
}

void MinigameSwapPowerupController::OnDeactivate()
{
    _touchSubscription.End();
    _blackout->HideBlackout(Type());
    _pieceMatchController->CancelDetectPiece();
}

void MinigameSwapPowerupController::OnTouchDown()
{
    if (UseOn(_pieceMatchController->DetectPiece()))
        _powerUpController->UsePowerUp(MinigameTypes::ZuzAriro, Type());
    Deactivate();
    _pieceMatchController->UseUpTouch(); // the same finger does nothing else
}

PowerUpTypes MinigameSwapHammerPowerupController::Type() const { return PowerUpTypes::Type1; }

bool MinigameSwapHammerPowerupController::UseOn(Cell cell)
{
    if (!_pieceMatchController->Board().Hammer(cell))
        return false;
    ControllerManager::Instance->AudioController->PlayHammerHitSound();
    return true;
}

PowerUpTypes MinigameSwapBombPowerupController::Type() const { return PowerUpTypes::Type2; }
bool MinigameSwapBombPowerupController::UseOn(Cell cell) { return _pieceMatchController->Board().Bomb(cell); }
