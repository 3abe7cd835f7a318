#include "minigames/zuzariro/pieces/BaseMinigameSwapPowerupPieceController.h"

#include <numbers>

#include "minigames/zuzariro/pieces/MinigameSwapConstants.h"

namespace
{
constexpr float SecondsToAppear = 0.25f;
}

void BaseMinigameSwapPowerupPieceController::Show(const BoardPiece& piece, const Look& look)
{
    ShowPicture(piece, look);
    _pieceRenderer->Object().SetLocalPosition({});
    if (piece.state == BoardPiece::State::Busy && piece.seat != 0)
        TurnAboutPartner(piece.seat, SecondsSince(piece.since, look.now));
}

// Every 0.2 s the other one is in front, first the one that was moved.
void BaseMinigameSwapPowerupPieceController::TurnAboutPartner(int seat, float seconds)
{
    const float angle = -seconds * 5 * std::numbers::pi_v<float>;
    const float side = static_cast<float>(seat);
    const float distance = 0.45f * Clamp01(seconds / 0.2f);
    _pieceRenderer->Object().SetLocalPosition({side * distance * std::cos(angle), 0.3f * side * distance * std::sin(angle)});
    const bool isInFront = (std::sin(angle) <= 0) == (seat > 0);
    _pieceRenderer->SetOrder(MinigameSwapConstants::TOKEN_SPECIAL_SWAP_BOMB_ROCKET_SPRITE_ORDER + (isInFront ? 2 : 0));
}

float BaseMinigameSwapPowerupPieceController::ScaleOf(const BoardPiece& piece, int now) const
{
    using enum BoardPiece::State;
    if (piece.state == Busy)
        return ScaleAtWork(SecondsSince(piece.since, now));
    if (piece.state == Clearing)
        return MinigameSwapPieceController::ScaleOf(piece, now);
    // A new one settles from above its size.
    return 1.22f - 0.22f * Clamp01(SecondsSince(piece.createdAt, now) / SecondsToAppear);
}

int BaseMinigameSwapPowerupPieceController::OrderOf(const BoardPiece& piece, int now) const
{
    using enum BoardPiece::State;
    constexpr int atWork = MinigameSwapConstants::TOKEN_POWERUP_LIGHTBALL_ACTIVATED_SPRITE_ORDER;
    if (piece.state == Busy)
        return atWork;
    const bool isAppearing = piece.state == Resting && SecondsSince(piece.createdAt, now) < SecondsToAppear;
    return isAppearing ? atWork + 2 : MinigameSwapPieceController::OrderOf(piece, now);
}
