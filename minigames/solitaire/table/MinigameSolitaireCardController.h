#pragma once
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "minigames/solitaire/rules/Cards.h"
#include "minigames/solitaire/table/TableNeighbours.h"

class MinigameSolitaireCardLogicController;

// A card: shows its face or its back, flies, flips and shakes, and follows the finger.
class MinigameSolitaireCardController : public Component, public PressHandler, public ClickHandler, public DragHandler
{
public:
    static constexpr float FlipDuration = 0.116f; // of each half
    // What it locks the table for.
    static constexpr const char* Flight = "flight";
    static constexpr const char* Drag = "drag";

    // Set by the table's template.
    Ref<Image> BackgroundImage; // flips and shakes, while the card itself only moves
    Ref<Image> ShadowImage;
    Ref<Image> GlowImage;
    Ref<MinigameSolitaireCardLogicController> CardLogicComponent;
    Ref<SolitaireGame> _minigameSolitaireSceneController;

    // The refusal, in its swings.
    static inline float _cardShakeSequenceDistance1 = 3;
    static inline float _cardShakeSequenceDistance2 = 5;
    static inline float _cardShakeSequenceDistance3 = 10;
    static inline float _cardShakeSequenceDuration1 = 0.016f;
    static inline float _cardShakeSequenceDuration2 = 0.04f;
    static inline float _cardShakeSequenceDuration3 = 0.07f;

    int CardNumber = 0;
    int CardType() const { return solitaire::SuitOf(CardNumber); }
    int Number() const { return solitaire::RankOf(CardNumber); }
    int CardColor() const { return solitaire::IsRed(CardNumber) ? 1 : 0; }

    int CardStatus = 0; // 1: face up
    bool IsFaceUp() const { return CardStatus == 1; }
    bool IsDraggable = false;
    int IndexZ = 0; // its place in the drawing order when it was last picked up
    Ref<MinigameSolitaireDeckController> Deck;

    void InitWithNumber(int cardNum); // face down
    void UpdateCardImg();
    void HideFace(); // until it is turned up
    void RestoreFrontView();
    void RestoreBackView();

    // One flight at a time: a new one begins where the card is.
    void StartCardMoveTween(Tween flight);
    void StartCardMoveTween(Vector3 endPosition, float duration, Ease ease);
    // Carries what lies on it, and locks the table until they have landed.
    void StartRunMoveTween(Vector3 endPosition, float duration, Ease ease);
    void LetTouchesThrough(); // until it lands: they are meant for what it passes over
    void StopCardMoveSequence(); // at its end
    bool IsCardMoveTweenActive() const { return _cardMoveTween.IsRunning(); }
    const Tween& GetCardMoveTween() const { return _cardMoveTween; }

    void StartCardOpenSequence();
    void StartCardCloseSequence();
    void StopCardFlipSequence(); // at its end
    void StartCardShakeSequence();
    void StopCardShakeSequence();

    bool IsDragging() const { return _isDragging; }
    void CancelDrag(); // the finger has lost it
    void FollowFinger();
    void SetLifted(bool isLifted); // its shadow falls further below
    void SetHighlighted(bool isHighlighted, int cardsBelow = 0); // together with those

    void OnPointerDown(const PointerEvent& pointer) override;
    void OnPointerUp(const PointerEvent&) override {}
    void OnClick(const PointerEvent& pointer) override;
    bool IsPlayedWith() const override { return true; }
    bool WantsDrag(const PointerEvent&) override { return IsDraggable; }
    void OnDragBegin(const PointerEvent& pointer) override;
    void OnDrag(const PointerEvent& pointer) override;
    void OnDragEnd(const PointerEvent& pointer) override;

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    std::string GetTexture(bool isFaceUp) const;
    std::string GetTypeName() const;
    void LeaveFlight();
    void Land();
    void Flip(bool isFaceUp);
    void PickUp();
    void CatchUpWithFinger(Vector2 grabOffset);
    bool HasOnlySlipped(const PointerEvent& pointer) const;
    ::InputLock& InputLock() const;

    Tween _cardMoveTween;
    Sequence _cardFlipSequence;
    double _faceSeenAt = -1; // when it was turned up
    Sequence _cardShakeSequence;
    Tween _liftTween;
    bool _isDragging = false;
    bool _isWaitingToDrag = false; // until the table is free
    double _pressedAt = 0;
    Vector2 _pressPosition;
    Vector2 _pointerPosition;
    Vector2 _grabOffset; // from the finger to the card
    Tween _catchUp;
};
