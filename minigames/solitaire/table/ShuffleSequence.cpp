#include <algorithm>

#include "engine/tween/TweenTargets.h"
#include "foundation/device/InputLock.h"
#include "minigames/solitaire/table/MinigameSolitaireCardController.h"
#include "minigames/solitaire/table/MinigameSolitaireCardLogicController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"

// The open cards step down, the closed ones gather in the middle and fly out again to the columns and the
// stock, and the open ones return. The piles hold their new cards already.
void MinigameSolitaireCardLogicController::StartShuffleSequence(const std::vector<Card>& formerWasteCards)
{
    GameManagerComponent->InputLock().Hold(this, "shuffle");
    float time = _shuffleSequenceCollectionCardMovementTweenStartPosition + _shuffleSequenceCollectClosedCardsDuration;
    const auto flyBack = [&](const Card& card, float interval)
    {
        FlyThroughShuffle(card, std::ranges::count(formerWasteCards, card) > 0, time);
        time += interval;
    };
    for (const Deck& column : BottomDeckArray())
        for (const Card& card : column->CardsArray)
            if (!card->IsFaceUp())
                flyBack(card, _shuffleSequenceShuffleCardsInterval1);
    for (const Card& card : PackDeck()->CardsArray)
        flyBack(card, _shuffleSequenceShuffleCardsInterval2);

    time += _shuffleSequenceShuffleCardMovementDuration - _shuffleSequenceShuffleCardsInterval2;
    for (const Deck& column : BottomDeckArray())
        StepAside(column, time);

    _shuffleSequence = Sequence();
    _shuffleSequence.AppendInterval(time + _shuffleSequencePlaceBackOpenedCardsDuration)
        .OnComplete([this] { GameManagerComponent->InputLock().Release(this, "shuffle"); })
        .Start(this);
}

void MinigameSolitaireCardLogicController::FlyThroughShuffle(Card card, bool isFromWaste, float returnTime)
{
    const float gatherTime = _shuffleSequenceCollectionCardMovementTweenStartPosition;
    const float gatherDuration = _shuffleSequenceCollectClosedCardsDuration;
    const Vector3 middle = MiddleColumnPosition() - Vector3(0, _shuffleSequenceCollectionPositionOffset);

    Sequence flight;
    if (isFromWaste)
        flight.Append(MoveTo(card, PackDeck()->Object().Position(), _shuffleSequenceMoveWasteCardsToPackDuration)
                          .SetEase(_shuffleSequenceMoveWasteCardsToPackEase));
    flight.Insert(gatherTime, MoveTo(card, middle, gatherDuration).SetEase(_shuffleSequenceCollectClosedCardsEase));

    // The stock's top card lies in front of the heap, the others slip out below it.
    if (card == PackDeck()->GetTopCard())
        flight.InsertCallback(gatherTime + gatherDuration, [card] { card->Object().SetAsLastSibling(); });
    else
        flight.InsertCallback(returnTime, [card] { card->Object().SetSiblingIndex(solitaire::CardCount - 2); });
    flight.Insert(returnTime,
                  MoveTo(card, card->Deck->GetCardPosition(card), _shuffleSequenceShuffleCardMovementDuration)
                      .SetEase(_shuffleSequenceShuffleCardMovementEase));

    card->RestoreBackView();
    card->StartCardMoveTween(flight);
}

void MinigameSolitaireCardLogicController::StepAside(Deck column, float returnTime)
{
    float y = MiddleColumnPosition().y - _shuffleSequenceOpenedCardsTopPositionOffset;
    for (const Card& card : column->CardsArray)
    {
        if (!card->IsFaceUp())
            continue;
        const Vector3 aside(card->Object().Position().x, y);
        y -= _shuffleSequenceOpenedCardsDistanceInterval;

        Sequence flight;
        flight.Append(
            MoveTo(card, aside, _shuffleSequenceMoveOpenedCardsDuration).SetEase(_shuffleSequenceMoveOpenedCardsEase));
        flight.InsertCallback(returnTime, [card] { card->Object().SetAsLastSibling(); });
        flight.Insert(returnTime,
                      MoveTo(card, column->GetCardPosition(card), _shuffleSequencePlaceBackOpenedCardsDuration)
                          .SetEase(_shuffleSequencePlaceBackOpenedCardsEase));
        card->StartCardMoveTween(flight);
    }
}

Vector3 MinigameSolitaireCardLogicController::MiddleColumnPosition() const
{
    return BottomDeckArray()[solitaire::BottomDeckCount / 2]->Object().Position();
}
