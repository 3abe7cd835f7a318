#pragma once
#include "minigames/zuzariro/pieces/BaseMinigameSwapPowerupPieceController.h"

// It rises towards the player, perhaps with a passenger, and comes down again at its goal.
class MinigameSwapPropellerPieceController : public BaseMinigameSwapPowerupPieceController
{
public:
    // Set by the template.
    Ref<SpriteView> _flyingRenderer;
    Ref<SpriteView> _shadowRenderer;
    Ref<SpriteView> _passengerRenderer;

    void Show(const BoardPiece& piece, const Look& look) override;

private:
    void ShowFlight(const BoardPiece& piece, float seconds);
    void ShowPassenger(const BoardPiece& piece, float seconds);
};
