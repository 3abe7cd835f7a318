#pragma once
#include "minigames/zuzariro/pieces/BaseMinigameSwapPowerupPieceController.h"

// It breathes, and shines as long as it marks pieces.
class MinigameSwapLightballPieceController : public BaseMinigameSwapPowerupPieceController
{
public:
    // Set by the template.
    Ref<SpriteView> _ringRenderer;

    void Show(const BoardPiece& piece, const Look& look) override;

protected:
    float ScaleAtWork(float seconds) const override { return Lerp(1, 1.31f, Clamp01(seconds / 0.2f)); }
};
