#pragma once
#include "minigames/zuzariro/pieces/MinigameSwapPieceController.h"

// A special piece: it shines, and turns about the one that it was moved onto. Rockets and TNTs are nothing more.
class BaseMinigameSwapPowerupPieceController : public MinigameSwapPieceController
{
public:
    void Show(const BoardPiece& piece, const Look& look) override;

protected:
    float ScaleOf(const BoardPiece& piece, int now) const override;
    int OrderOf(const BoardPiece& piece, int now) const override;
    virtual float ScaleAtWork(float seconds) const { return Lerp(1, 1.5f, Ease(Ease::InOutSine)(Clamp01(seconds / 0.5f))); }

private:
    void TurnAboutPartner(int seat, float seconds);
};
