#include "minigames/zuzariro/pieces/MinigameSwapPieceController.h"

#include <numbers>

#include "minigames/zuzariro/pieces/BoardPictures.h"
#include "minigames/zuzariro/pieces/MinigameSwapConstants.h"

namespace
{
// A landing piece gives a little.
Vector3 SquashOf(const BoardPiece& piece, float secondsSinceLanding)
{
    if (piece.state != BoardPiece::State::Resting || secondsSinceLanding >= 0.2f)
        return {1, 1, 1};
    const float depth = std::sin(secondsSinceLanding / 0.2f * std::numbers::pi_v<float>);
    return {1 + 0.07f * depth, 1 - 0.1f * depth, 1};
}

bool IsSeenAsMarked(const BoardPiece& piece, int now)
{
    return piece.isMarked && now >= piece.markedAt;
}
} // namespace

Ref<SpriteView> MinigameSwapPieceController::AddPicture(const char* name, int order, const Sprite& sprite)
{
    const auto picture = Object().AddChild(name).Add<SpriteView>();
    picture->SetOrder(order);
    if (!sprite.Name().empty())
        picture->SetSprite(sprite);
    return picture;
}

void MinigameSwapPieceController::Show(const BoardPiece& piece, const Look& look)
{
    ShowPicture(piece, look);
    const float light = look.highlight;
    _pieceRenderer->SetGlow(Color{0.25f * light, 0.22f * light, 0.12f * light, 1});
    _glowRenderer->Object().SetActive(light > 0);
    _glowRenderer->SetColor(Color::FromHex(0xFFE7A6, light));
    const bool isMarked = IsSeenAsMarked(piece, look.now);
    _pieceOutlineRenderer->Object().SetActive(isMarked);
    if (isMarked)
        _pieceOutlineRenderer->SetSprite(BoardPictures::OutlineOf(piece.type));
}

void MinigameSwapPieceController::ShowPicture(const BoardPiece& piece, const Look& look)
{
    const Vector2 place = Lerp(piece.lastPlace, piece.place, look.betweenSteps) + look.nudge;
    const float wobble = IsSeenAsMarked(piece, look.now) ? 6 * std::sin(SecondsSince(0, look.now) * 40) : 0;
    Object().SetPosition(BoardPictures::InWorld(place));
    Object().SetLocalScale(SquashOf(piece, SecondsSince(piece.landedAt, look.now)) * ScaleOf(piece, look.now));
    Object().SetLocalAngles({0, 0, wobble});
    _pieceRenderer->SetSprite(BoardPictures::Of(piece.type));
    _pieceRenderer->UseOwnSize();
    _pieceRenderer->SetOrder(OrderOf(piece, look.now));
}

float MinigameSwapPieceController::ScaleOf(const BoardPiece& piece, int now) const
{
    const Ease shrinking = Ease::InSine;
    return piece.state == BoardPiece::State::Clearing ? 1 - shrinking(Clamp01(SecondsSince(piece.since, now) / 0.125f)) : 1;
}

int MinigameSwapPieceController::OrderOf(const BoardPiece& piece, int) const
{
    using enum BoardPiece::State;
    constexpr int atRest = MinigameSwapConstants::TOKEN_PIECE_SPRITE_ORDER;
    return piece.state == Swapping ? atRest + piece.seat : piece.state == Merging ? atRest - 1 : atRest;
}
