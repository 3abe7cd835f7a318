#include "minigames/zuzariro/board/MinigameSwapPieceController.h"

#include <numbers>

#include "minigames/zuzariro/board/BoardPictures.h"

namespace
{
float SecondsSince(int step, int now) { return static_cast<float>(now - step) * MatchBoard::StepSeconds; }

float ScaleOf(const BoardPiece& piece, int now)
{
    using enum BoardPiece::State;
    const float seconds = SecondsSince(piece.since, now);
    if (piece.state == Clearing)
        return 1 - Clamp01(seconds / 0.125f);
    if (piece.state == Busy)
        return piece.type == MinigameSwapPieceTypes::Lightball ? 1.31f : Lerp(1, 1.5f, Clamp01(seconds / 0.5f));
    // A new special piece settles from above its size.
    return 1.22f - 0.22f * Clamp01(SecondsSince(piece.createdAt, now) / 0.25f);
}

// A landing piece gives a little.
Vector3 SquashOf(const BoardPiece& piece, int now)
{
    const float seconds = SecondsSince(piece.landedAt, now);
    if (piece.state != BoardPiece::State::Resting || seconds >= 0.2f)
        return {1, 1, 1};
    const float depth = std::sin(seconds / 0.2f * std::numbers::pi_v<float>);
    return {1 + 0.07f * depth, 1 - 0.1f * depth, 1};
}

int OrderOf(const BoardPiece& piece, int now)
{
    using enum BoardPiece::State;
    if (piece.state == Resting && SecondsSince(piece.createdAt, now) < 0.25f)
        return 202;
    return piece.state == Busy ? 200 : piece.state == Swapping ? 100 + piece.seat : piece.state == Merging ? 99 : 100;
}
} // namespace

void MinigameSwapPieceController::Show(const BoardPiece& piece, const Look& look)
{
    const Vector2 place = Lerp(piece.lastPlace, piece.place, look.betweenSteps) + look.nudge;
    Object().SetPosition(BoardPictures::InWorld(place));
    Object().SetLocalScale(SquashOf(piece, look.now) * ScaleOf(piece, look.now));
    Object().SetLocalAngles({0, 0, piece.isMarked ? 6 * std::sin(SecondsSince(0, look.now) * 40) : 0.0f});

    const int order = OrderOf(piece, look.now);
    const bool isSpecial = IsPowerupPiece(piece.type);
    _pieceRenderer->SetSprite(BoardPictures::Of(piece.type));
    _pieceRenderer->UseOwnSize();
    _pieceRenderer->SetOrder(order);
    _pieceRenderer->SetGlow(Color{0.25f, 0.22f, 0.12f, 1} * Color{look.highlight, look.highlight, look.highlight, 1});

    _pieceOutlineRenderer->Object().SetActive(piece.isMarked && !isSpecial);
    if (piece.isMarked && !isSpecial)
        _pieceOutlineRenderer->SetSprite(BoardPictures::OutlineOf(piece.type));
    _glowRenderer->Object().SetActive(isSpecial || look.highlight > 0);
    _glowRenderer->SetOrder(20);
    _glowRenderer->Object().SetLocalPosition({});
    _glowRenderer->SetSize(isSpecial ? Vector2{1.7f, 1.7f} : Vector2{2.5f, 2.5f});
    _glowRenderer->SetColor(isSpecial ? Color::White().WithAlpha(0.55f) : Color::FromHex(0xFFE7A6, look.highlight));

    const bool isFlying = piece.state == BoardPiece::State::Flying;
    _passengerRenderer->Object().SetActive(isFlying && piece.passenger != MinigameSwapPieceTypes::None);
    _pieceRenderer->Object().SetLocalPosition({});
    _pieceRenderer->Object().SetLocalAngles({});
    _pieceRenderer->Object().SetLocalScale(1);
    if (isFlying)
        ShowFlight(piece, look.now);
    const bool isMarking = piece.type == MinigameSwapPieceTypes::Lightball && piece.state == BoardPiece::State::Busy && piece.seat == 0;
    _ringRenderer->Object().SetActive(isMarking);
    if (isMarking)
        ShowMarking(piece, look.now);
    if (piece.seat != 0 && piece.state == BoardPiece::State::Busy)
        ShowPair(piece, look.now);
}

// Every 0.2 s the other one is in front.
void MinigameSwapPieceController::ShowPair(const BoardPiece& piece, int now)
{
    const float seconds = SecondsSince(piece.since, now);
    const float angle = seconds * 5 * std::numbers::pi_v<float>;
    const float side = static_cast<float>(piece.seat);
    const float distance = 0.45f * Clamp01(seconds / 0.2f);
    _pieceRenderer->Object().SetLocalPosition({side * distance * std::cos(angle), 0.3f * side * distance * std::sin(angle)});
    _pieceRenderer->SetOrder(side * std::sin(angle) > 0 ? 200 : 201);
}

// It breathes, and shines as long as it marks.
void MinigameSwapPieceController::ShowMarking(const BoardPiece& piece, int now)
{
    const float seconds = SecondsSince(piece.since, now);
    const float breath = 1 + 0.05f * std::sin(seconds * 12);
    _pieceRenderer->Object().SetLocalScale(breath);
    _ringRenderer->SetSize(Vector2{1.5f, 1.5f} * breath);
    _ringRenderer->SetColor(Color::White().WithAlpha(0.7f * Clamp01(seconds / 0.2f)));
    _glowRenderer->SetSize(Vector2{3.5f, 3.5f} * breath);
    _glowRenderer->SetColor(Color::White().WithAlpha(0.8f));
    _glowRenderer->SetOrder(197);
}

// It rises towards the player, and comes down again at its goal.
void MinigameSwapPieceController::ShowFlight(const BoardPiece& piece, int now)
{
    const float seconds = SecondsSince(piece.since, now);
    const float height = std::min(Clamp01(seconds / 0.75f), 1 - Clamp01((piece.flown - 0.75f) / 0.2f));
    Object().SetLocalScale(Lerp(0.67f, 1, height));
    _pieceRenderer->SetSprite("match/propeller_flying");
    _pieceRenderer->SetSize({2, 2});
    _pieceRenderer->SetOrder(1200);
    _pieceRenderer->Object().SetLocalAngles({0, 0, -1100 * seconds * Clamp01(seconds)}); // faster and faster
    // What glows on the board throws a shadow in the air.
    const bool isCarrying = piece.passenger != MinigameSwapPieceTypes::None;
    _glowRenderer->Object().SetLocalPosition({0, isCarrying ? -0.7f : -0.44f});
    _glowRenderer->SetSize(isCarrying ? Vector2{3.6f, 1.9f} : Vector2{2.4f, 2.3f});
    _glowRenderer->SetColor(Color::FromHex(0x14132E, 0.5f));
    _glowRenderer->SetOrder(1198);
    if (!isCarrying)
        return;

    // The two seats circle, the nearer one in front.
    const float angle = seconds * 2 * std::numbers::pi_v<float>;
    _pieceRenderer->Object().SetLocalPosition({-0.7f * std::cos(angle), 0.08f * std::sin(angle)});
    _passengerRenderer->Object().SetLocalPosition({0.7f * std::cos(angle), -0.08f * std::sin(angle)});
    _passengerRenderer->SetSprite(BoardPictures::Of(piece.passenger));
    _passengerRenderer->SetOrder(std::sin(angle) > 0 ? 1201 : 1199);
}

const Template MinigameSwapPieceTemplate{"MinigameSwapPiece", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("Piece");
    const auto piece = object.Add<MinigameSwapPieceController>();
    const auto add = [&object](const char* name, int order)
    {
        const auto view = object.AddChild(name).Add<SpriteView>();
        view->SetOrder(order);
        return view;
    };
    piece->_glowRenderer = add("Glow", 20);
    piece->_glowRenderer->SetSprite("effects/fx_glow");
    piece->_pieceOutlineRenderer = add("Outline", 99);
    piece->_pieceRenderer = add("Picture", 100);
    piece->_ringRenderer = add("Ring", 199);
    piece->_ringRenderer->SetSprite("match/fx_ring");
    piece->_passengerRenderer = add("Passenger", 1201);
    piece->_passengerRenderer->SetSize({1.62f, 1.62f});
    return piece;
}};
