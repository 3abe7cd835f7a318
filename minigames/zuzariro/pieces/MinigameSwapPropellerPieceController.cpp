#include "minigames/zuzariro/pieces/MinigameSwapPropellerPieceController.h"

#include <numbers>

#include "minigames/zuzariro/pieces/BoardPictures.h"

void MinigameSwapPropellerPieceController::Show(const BoardPiece& piece, const Look& look)
{
    BaseMinigameSwapPowerupPieceController::Show(piece, look);
    const bool isFlying = piece.state == BoardPiece::State::Flying;
    _pieceRenderer->Object().SetActive(!isFlying);
    _glowRenderer->Object().SetActive(!isFlying);
    _flyingRenderer->Object().SetActive(isFlying);
    _shadowRenderer->Object().SetActive(isFlying);
    _passengerRenderer->Object().SetActive(isFlying && piece.passenger != MinigameSwapPieceTypes::None);
    if (isFlying)
        ShowFlight(piece, SecondsSince(piece.since, look.now));
}

void MinigameSwapPropellerPieceController::ShowFlight(const BoardPiece& piece, float seconds)
{
    const float height = std::min(Clamp01(seconds / 0.75f), 1 - Clamp01((piece.flown - 0.75f) / 0.2f));
    Object().SetLocalScale(Lerp(0.67f, 1, height));
    _flyingRenderer->Object().SetLocalAngles({0, 0, -1100 * seconds * Clamp01(seconds)}); // faster and faster

    const bool isCarrying = piece.passenger != MinigameSwapPieceTypes::None;
    _flyingRenderer->Object().SetLocalPosition({});
    _shadowRenderer->Object().SetLocalPosition({0, isCarrying ? -0.7f : -0.44f});
    _shadowRenderer->SetSize(isCarrying ? Vector2{3.6f, 1.9f} : Vector2{2.4f, 2.3f});
    if (isCarrying)
        ShowPassenger(piece, seconds);
}

// The two seats circle, the nearer one in front: first whoever was moved, on the side to which it was moved.
void MinigameSwapPropellerPieceController::ShowPassenger(const BoardPiece& piece, float seconds)
{
    const float angle = seconds * 2 * std::numbers::pi_v<float>;
    const Vector2 moved{(piece.turnsLeft ? -0.7f : 0.7f) * std::cos(angle), -0.08f * std::sin(angle)};
    const Vector2 seat = moved * static_cast<float>(-piece.seat) * Clamp01(seconds / 0.1f);
    _flyingRenderer->Object().SetLocalPosition(seat * -1);
    _passengerRenderer->Object().SetLocalPosition(seat);
    _passengerRenderer->SetSprite(BoardPictures::Of(piece.passenger));
    const bool isInFront = (std::sin(angle) >= 0) == (piece.seat < 0);
    _passengerRenderer->SetOrder(_flyingRenderer->Order() + (isInFront ? 1 : -1));
}
