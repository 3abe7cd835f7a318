#include "minigames/solitaire/table/MinigameSolitaireCardController.h"

#include <array>
#include <utility>

#include "engine/core/Time.h"
#include "engine/scene/UiRect.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/device/InputLock.h"
#include "minigames/solitaire/table/MinigameSolitaireCardLogicController.h"
#include "minigames/solitaire/table/MinigameSolitaireCardShirtController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"
#include "minigames/solitaire/table/TableMeasures.h"

void MinigameSolitaireCardController::OnStart()
{
    IndexZ = Object().SiblingIndex();
}

void MinigameSolitaireCardController::InitWithNumber(int cardNum)
{
    CardNumber = cardNum;
    RestoreBackView();
}

void MinigameSolitaireCardController::UpdateCardImg()
{
    BackgroundImage->SetSprite(GetTexture(IsFaceUp()));
}

void MinigameSolitaireCardController::HideFace()
{
    BackgroundImage->SetSprite(GetTexture(false));
}

void MinigameSolitaireCardController::RestoreFrontView()
{
    CardStatus = 1;
    UpdateCardImg();
}

void MinigameSolitaireCardController::RestoreBackView()
{
    CardStatus = 0;
    UpdateCardImg();
}

std::string MinigameSolitaireCardController::GetTexture(bool isFaceUp) const
{
    const CardVisualData visual = MinigameSolitaireCardShirtController::Instance->VisualData();
    if (!isFaceUp)
        return MinigameSolitaireConstants::PATH_TO_CARD_BACKS_IN_RESOURCES + visual.Back;
    return MinigameSolitaireConstants::PATH_TO_CARD_FRONTS_IN_RESOURCES + visual.Front + "/" + GetTypeName() +
           std::to_string(Number());
}

std::string MinigameSolitaireCardController::GetTypeName() const
{
    static constexpr std::array Names{
        MinigameSolitaireConstants::SPADE_TEXTURE_NAME, MinigameSolitaireConstants::HEART_TEXTURE_NAME,
        MinigameSolitaireConstants::CLUB_TEXTURE_NAME, MinigameSolitaireConstants::DIAMOND_TEXTURE_NAME};
    return Names.at(CardType());
}

// Flights.

void MinigameSolitaireCardController::StartCardMoveTween(Tween flight)
{
    LeaveFlight();
    _cardMoveTween = flight.Start(this);
}

void MinigameSolitaireCardController::StartCardMoveTween(Vector3 endPosition, float duration, Ease ease)
{
    const auto takeTouches = [this] { BackgroundImage->TakesTouches = true; }; // what lies on it may still fly
    StartCardMoveTween(MoveTo(this, endPosition, duration).SetEase(ease).OnComplete(takeTouches));
}

void MinigameSolitaireCardController::StartRunMoveTween(Vector3 endPosition, float duration, Ease ease)
{
    for (const auto& carried : Deck->GetCardsFromCard(this))
        carried->LeaveFlight();
    const auto carry = [this] { Deck->SetPositionFromCard(this, Object().Position().x, Object().Position().y); };
    StartCardMoveTween(MoveTo(this, endPosition, duration).SetEase(ease).OnUpdate(carry).OnComplete([this] { Land(); }));
    InputLock().Hold(this, Flight);
}

void MinigameSolitaireCardController::LetTouchesThrough()
{
    for (const auto& carried : Deck->GetCardsFromCard(this))
        carried->BackgroundImage->TakesTouches = false;
}

void MinigameSolitaireCardController::StopCardMoveSequence()
{
    _cardMoveTween.Complete();
}

void MinigameSolitaireCardController::LeaveFlight()
{
    _cardMoveTween.Kill();
    Land();
}

void MinigameSolitaireCardController::Land()
{
    InputLock().Release(this, Flight);
    for (const auto& carried : Deck->GetCardsFromCard(this))
        carried->BackgroundImage->TakesTouches = true;
}

// Flips and shakes.

void MinigameSolitaireCardController::StartCardOpenSequence()
{
    Flip(true);
}

void MinigameSolitaireCardController::StartCardCloseSequence()
{
    Flip(false);
}

void MinigameSolitaireCardController::Flip(bool isFaceUp)
{
    StopCardFlipSequence();
    CardStatus = isFaceUp ? 1 : 0;
    const auto turnTo = [](const Ref<Image>& image, float angle)
    { return RotateTo(image, Vector3(0, angle), FlipDuration).SetEase(Ease::Linear); };
    _cardFlipSequence = Sequence()
                            .Append(turnTo(BackgroundImage, 90))
                            .Join(turnTo(ShadowImage, 90))
                            .AppendCallback([this] {
                                UpdateCardImg();
                                _faceSeenAt = Time::Now();
                            })
                            .Append(turnTo(BackgroundImage, 0))
                            .Join(turnTo(ShadowImage, 0));
    _cardFlipSequence.Start(this);
}

void MinigameSolitaireCardController::StopCardFlipSequence()
{
    _cardFlipSequence.Complete();
}

void MinigameSolitaireCardController::StartCardShakeSequence()
{
    StopCardShakeSequence();
    const std::array<std::pair<float, float>, 7> swings{{{_cardShakeSequenceDistance1, _cardShakeSequenceDuration1},
                                                         {-_cardShakeSequenceDistance2, _cardShakeSequenceDuration1},
                                                         {_cardShakeSequenceDistance3, _cardShakeSequenceDuration1},
                                                         {-_cardShakeSequenceDistance3, _cardShakeSequenceDuration1},
                                                         {_cardShakeSequenceDistance3, _cardShakeSequenceDuration2},
                                                         {-_cardShakeSequenceDistance3, _cardShakeSequenceDuration2},
                                                         {0, _cardShakeSequenceDuration3}}};
    _cardShakeSequence = Sequence();
    for (const auto& [x, duration] : swings)
        _cardShakeSequence.Append(AnchoredMoveXTo(BackgroundImage, x, duration).SetEase(Ease::OutSine));
    _cardShakeSequence.Start(this);
}

void MinigameSolitaireCardController::StopCardShakeSequence()
{
    _cardShakeSequence.Complete();
}

void MinigameSolitaireCardController::SetLifted(bool isLifted)
{
    _liftTween.Kill();
    const float depth = isLifted ? TableMeasures::LiftedShadowDepth : TableMeasures::ShadowDepth;
    _liftTween = AnchoredMoveYTo(ShadowImage, -depth, 0.12f).Start(this);
}

void MinigameSolitaireCardController::SetHighlighted(bool isHighlighted, int cardsBelow)
{
    const float height = static_cast<float>(cardsBelow) * TableMeasures::OpenedSpace;
    GlowImage->Object().Rectangle()->SetOffsets({-TableMeasures::GlowWidth, -TableMeasures::GlowWidth},
                                                {TableMeasures::GlowWidth, TableMeasures::GlowWidth + height});
    GlowImage->Object().SetActive(isHighlighted);
}

// Fingers.

void MinigameSolitaireCardController::OnPointerDown(const PointerEvent& pointer)
{
    _grabOffset = Object().Position().XY() - pointer.world;
    _pressedAt = Time::Now();
    _pressPosition = pointer.world;
}

void MinigameSolitaireCardController::OnDragBegin(const PointerEvent& pointer)
{
    _pointerPosition = pointer.world;
    _isWaitingToDrag = IsDraggable;
    PickUp();
}

// Who comes while the table is busy gets the card as soon as it is free.
void MinigameSolitaireCardController::OnUpdate()
{
    PickUp();
}

void MinigameSolitaireCardController::PickUp()
{
    if (!_isWaitingToDrag || !IsDraggable || InputLock().IsLockedExceptFor(Flight))
        return;
    // The last one may have come to lie on it; only columns give more than their top card.
    if (Deck->Type != DeckType::DECK_TYPE_BOTTOM && Deck->GetTopCard() != this)
        return;
    _isWaitingToDrag = false;
    _isDragging = true;
    for (const auto& carried : Deck->GetCardsFromCard(this))
        carried->LeaveFlight();
    CardLogicComponent->LandFlyingCards();
    InputLock().Hold(this, Drag);
    StopCardShakeSequence();
    IndexZ = Object().SiblingIndex();
    Deck->SetLiftedFromCard(this, true);
    CatchUpWithFinger(std::exchange(_grabOffset, Object().Position().XY() - _pointerPosition));
}

// The finger has gone a little way before it counts as dragging.
void MinigameSolitaireCardController::CatchUpWithFinger(Vector2 grabOffset)
{
    _catchUp.Kill();
    _catchUp = TweenValue<Vector2>(
        this, [this] { return _grabOffset; }, [this](Vector2 offset) { _grabOffset = offset; }, grabOffset, 0.08f);
    _catchUp.OnUpdate([this] { FollowFinger(); }).Start(this);
    FollowFinger();
}

void MinigameSolitaireCardController::OnDrag(const PointerEvent& pointer)
{
    _pointerPosition = pointer.world;
    if (_isDragging)
        FollowFinger();
}

void MinigameSolitaireCardController::FollowFinger()
{
    const Vector2 position = _pointerPosition + _grabOffset;
    Deck->SetCardsToTop(this);
    Deck->SetPositionFromCard(this, position.x, position.y);
}

// A drag that has begun comes to its end in any case, or the card would hang where it is.
void MinigameSolitaireCardController::OnDragEnd(const PointerEvent& pointer)
{
    const bool wasDragging = _isDragging;
    _catchUp.Complete(); // it counts where the finger is
    CancelDrag();
    if (!wasDragging)
        return;
    if (!pointer.isCancelled && !HasOnlySlipped(pointer))
        return CardLogicComponent->OnDragEnd(this);
    CardLogicComponent->ReturnCard(this);
    if (!pointer.isCancelled)
        OnClick(pointer);
}

// A hurried tap seldom ends where it began.
bool MinigameSolitaireCardController::HasOnlySlipped(const PointerEvent& pointer) const
{
    constexpr double longestTap = 0.25;
    return Time::Now() - _pressedAt < longestTap && Distance(pointer.world, _pressPosition) < TableMeasures::HomeRadius;
}

void MinigameSolitaireCardController::CancelDrag()
{
    _isWaitingToDrag = false;
    if (!std::exchange(_isDragging, false))
        return;
    InputLock().Release(this, Drag);
    _catchUp.Kill();
    Deck->SetLiftedFromCard(this, false);
}

void MinigameSolitaireCardController::OnClick(const PointerEvent&)
{
    // Nobody can mean a card that had hardly been turned up when the finger came.
    constexpr double shortestReaction = 0.25;
    if (_pressedAt - _faceSeenAt > shortestReaction)
        CardLogicComponent->OnClickCard(this, _pressPosition);
}

InputLock& MinigameSolitaireCardController::InputLock() const
{
    return _minigameSolitaireSceneController->InputLock();
}
