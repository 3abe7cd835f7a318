#include "minigames/zuzariro/pieces/MinigameSwapLightballPieceController.h"

#include "minigames/zuzariro/pieces/MinigameSwapConstants.h"

void MinigameSwapLightballPieceController::Show(const BoardPiece& piece, const Look& look)
{
    BaseMinigameSwapPowerupPieceController::Show(piece, look);
    const bool isMarking = piece.state == BoardPiece::State::Busy && piece.seat == 0;
    const float seconds = SecondsSince(piece.since, look.now);
    const float breath = isMarking ? 1 + 0.05f * std::sin(seconds * 12) : 1;
    _pieceRenderer->Object().SetLocalScale(breath);
    _ringRenderer->Object().SetActive(isMarking);
    _ringRenderer->SetSize(Vector2{1.5f, 1.5f} * breath);
    _ringRenderer->SetColor(Color::White().WithAlpha(0.7f * Clamp01(seconds / 0.2f)));
    _glowRenderer->SetSize(isMarking ? Vector2{3.5f, 3.5f} * breath : Vector2{1.7f, 1.7f});
    _glowRenderer->SetColor(Color::White().WithAlpha(isMarking ? 0.8f : 0.55f));
    _glowRenderer->SetOrder(isMarking ? MinigameSwapConstants::TOKEN_POWERUP_LIGHTBALL_ACTIVATED_SPRITE_ORDER - 3 : MinigameSwapConstants::GlowOrder);
}
