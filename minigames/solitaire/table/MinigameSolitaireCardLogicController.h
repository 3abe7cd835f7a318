#pragma once
#include <array>
#include <span>
#include <vector>

#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "minigames/solitaire/rules/Table.h"
#include "minigames/solitaire/table/TableNeighbours.h"

class HandOrientationElement;
class MinigameSolitaireAudioController;
class MinigameSolitaireCardController;
class MinigameSolitaireDeckController;
enum class HandOrientation : int;

// The table: deals, draws, takes what the finger drops, and lays everything out.
class MinigameSolitaireCardLogicController : public Component
{
public:
    using Card = Ref<MinigameSolitaireCardController>;
    using Deck = Ref<MinigameSolitaireDeckController>;

    // Set by the table's template.
    std::vector<Card> CardsArray;
    std::array<Deck, solitaire::DeckCount> AllDeckArray; // by their numbers
    std::vector<Ref<Image>> _packThickness;              // what shows of the stock's lower cards
    std::vector<Ref<HandOrientationElement>> _handOrientationElements;
    Ref<HandOrientationElement> _oneCardWasteElement; // instead of the waste's usual one while it shows one card
    // Set by the scene.
    Ref<SolitaireGame> GameManagerComponent;
    Ref<SolitaireMoves> MoveControllerComponent;
    Ref<SolitaireHints> HintManagerComponent;
    Ref<SolitaireAutoComplete> AutoCompleteComponent;

    // The deal, in seconds.
    static inline float _dealCardsSequenceStartPosition = 0.25f;
    static inline float _dealCardsSequenceCardMoveDuration = 0.25f;
    static inline float _dealCardsSequenceCardMoveInterval = 0.0087f;
    static inline float _dealCardsSequenceCardOpenStartDelay = 0.25f;
    static inline float _dealCardsSequenceCardOpenInterval = 0.07f;
    static inline Ease::Kind _dealCardsSequenceCardMoveEase = Ease::InQuad;

    // The shuffle, in seconds and units.
    static inline float _shuffleSequenceMoveWasteCardsToPackDuration = 0.283f;
    static inline Ease::Kind _shuffleSequenceMoveWasteCardsToPackEase = Ease::OutQuad;
    static inline float _shuffleSequenceOpenedCardsTopPositionOffset = 508.75f;
    static inline float _shuffleSequenceOpenedCardsDistanceInterval = 25;
    static inline float _shuffleSequenceMoveOpenedCardsDuration = 0.5f;
    static inline Ease::Kind _shuffleSequenceMoveOpenedCardsEase = Ease::OutQuad;
    static inline float _shuffleSequenceCollectionPositionOffset = 175;
    static inline float _shuffleSequenceCollectionCardMovementTweenStartPosition = 0.5f;
    static inline float _shuffleSequenceCollectClosedCardsDuration = 0.45f;
    static inline Ease::Kind _shuffleSequenceCollectClosedCardsEase = Ease::OutQuad;
    static inline float _shuffleSequenceShuffleCardsInterval1 = 0.016f;
    static inline float _shuffleSequenceShuffleCardsInterval2 = 0.009f;
    static inline float _shuffleSequenceShuffleCardMovementDuration = 0.25f;
    static inline Ease::Kind _shuffleSequenceShuffleCardMovementEase = Ease::OutQuad;
    static inline float _shuffleSequencePlaceBackOpenedCardsDuration = 0.45f;
    static inline Ease::Kind _shuffleSequencePlaceBackOpenedCardsEase = Ease::OutQuad;

    std::span<const Deck> AceDeckArray() const
    {
        return {&AllDeckArray[solitaire::FirstAceDeck], solitaire::AceDeckCount};
    }
    std::span<const Deck> BottomDeckArray() const
    {
        return {&AllDeckArray[solitaire::FirstBottomDeck], solitaire::BottomDeckCount};
    }
    const Deck& WasteDeck() const { return AllDeckArray[solitaire::WasteDeck]; }
    const Deck& PackDeck() const { return AllDeckArray[solitaire::PackDeck]; }
    Card CardOf(int cardNumber) const;
    solitaire::Table State() const;

    // A game begins.
    void DealCards(bool bReplay, Callback<> onComplete = {}); // the same order again, or a new one
    void InitSpecificCardNums(const solitaire::DealOrder& numsArray) { CardNumberArray = numsArray; }
    const solitaire::DealOrder& GetCardNums() const { return CardNumberArray; }
    void ArrangeCards(const solitaire::Table& table);

    // The player's finger.
    void OnClickPack();
    void OnClickCard(Card card, Vector2 place);
    void OnDragEnd(Card card);
    void ReturnCard(Card card); // to where it was taken from

    void LandFlyingCards(); // at once, if nothing else goes on: a quick player doesn't wait for them

    // For the moves.
    void MoveCardsFromPackToWaste(int cardCount);
    void MoveCardsFromWasteToPack(int cardCount);
    void OrganizeWasteDeck();
    void ActionAfterEachStep();
    void CheckWinGame();

    void StartShuffleSequence(const std::vector<Card>& formerWasteCards);
    bool IsDealCardsSequenceActive() const { return _dealCardsSequence.IsRunning(); }
    bool IsAnyAnimationActive() const;

    // Everything that moves is at its end at once.
    void FinishAnimations();
    void SetHandOrientation(HandOrientation handOrientation);
    void UpdatePositionAllDeckArray(); // after the piles have moved

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnDisable() override;

private:
    static constexpr float DrawDuration = 0.283f;

    void EndLastGame();
    void GenerateRandomCardNums();
    bool IsTableFree() const;
    Deck FindDeckFor(Card card) const;
    void SetPackDeckBg();

    // DealSequence.cpp
    void StartDealCardsSequence(Callback<> onComplete);
    void PutColumnsOnPack();
    // ShuffleSequence.cpp
    void FlyThroughShuffle(Card card, bool isFromWaste, float returnTime);
    void StepAside(Deck column, float returnTime);
    Vector3 MiddleColumnPosition() const;

    solitaire::DealOrder CardNumberArray{};
    Ref<MinigameSolitaireAudioController> AudioCtrl;
    double _lastClickAt = -1;
    Vector2 _lastClickPlace;
    Sequence _dealCardsSequence;
    Sequence _shuffleSequence;
};
