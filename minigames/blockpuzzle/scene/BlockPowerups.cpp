#include "minigames/blockpuzzle/scene/BlockPowerups.h"

#include "economy/PowerUpController.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleSceneController.h"

bool BlockPowerupController::IsActivatable() const
{
    return BaseMinigamePowerupController::IsActivatable() && !_minigame->PieceMatchController->IsHoldingPiece() &&
           !_minigame->InputController->Lock.IsLocked();
}

void BlockPowerupController::OnActivate()
{
    _isInProgress = true;
    StartRoutine(ActAndGoOn());
}

Routine BlockPowerupController::ActAndGoOn()
{
    const auto acting = StartRoutine(Act());
    co_await EndOf(acting);
    _isInProgress = false;
    Deactivate();
    _minigame->StartRoutine(_minigame->GoOnAfterMove());
}

void BlockPowerupController::Spend(PowerUpTypes type)
{
    _powerUpController->UsePowerUp(_minigame->Traits.MinigameType, type);
}

// Shuffle.

bool BlockShufflePowerupController::IsActivatable() const
{
    return BlockPowerupController::IsActivatable() && _minigame->Game().HasPieces();
}

Routine BlockShufflePowerupController::Act()
{
    Spend(PowerUpTypes::Type1);
    _minigame->PlaySound("match_shuffle");
    _minigame->Game().ShufflePieces();
    for (const auto& piece : _minigame->PieceMatchController->_pieces)
        piece->StartDespawnAnimationTween();
    co_await Seconds(BlockPieceController::SecondsToShrink);
    _minigame->ShowPieces();
    co_await Until([this] { return _minigame->PieceMatchController->ArePiecesResting(); });
}

// Magnet.

bool BlockMagnetPowerupController::IsActivatable() const
{
    return BlockPowerupController::IsActivatable() && !_minigame->IsClearRunning() && !_minigame->Game().Board().IsEmpty();
}

Routine BlockMagnetPowerupController::Act()
{
    _minigame->LockInput(this);
    const std::vector<BlockFall> falls = _minigame->Game().ShiftDownBlocks();
    if (!falls.empty())
        Spend(PowerUpTypes::Type2);
    const float seconds = _minigame->PieceMatchController->_board->Fall(falls);
    co_await Seconds(seconds);
    const auto clearing = _minigame->StartRoutine(_minigame->ClearMatches());
    co_await EndOf(clearing);
}

void BlockMagnetPowerupController::OnDeactivate() { _minigame->UnlockInput(this); }
