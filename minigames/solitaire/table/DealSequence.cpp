#include "engine/tween/TweenTargets.h"
#include "minigames/solitaire/table/MinigameSolitaireCardController.h"
#include "minigames/solitaire/table/MinigameSolitaireCardLogicController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"
#include "minigames/solitaire/table/TableMeasures.h"

// All cards fly from the stock to their columns, then the top ones turn up from left to right.
void MinigameSolitaireCardLogicController::StartDealCardsSequence(Callback<> onComplete)
{
    PutColumnsOnPack();

    float time = _dealCardsSequenceStartPosition;
    for (const Deck& column : BottomDeckArray())
    {
        Vector3 place = column->Object().Position();
        for (const Card& card : column->CardsArray)
        {
            card->StartCardMoveTween(MoveTo(card, place, _dealCardsSequenceCardMoveDuration)
                                         .SetEase(_dealCardsSequenceCardMoveEase)
                                         .SetDelay(time));
            place.y -= TableMeasures::ClosedSpace;
            if (card != column->GetTopCard())
                time += _dealCardsSequenceCardMoveInterval;
        }
    }

    _dealCardsSequence = Sequence();
    time += _dealCardsSequenceCardMoveDuration + _dealCardsSequenceCardOpenStartDelay;
    for (const Deck& column : BottomDeckArray())
    {
        _dealCardsSequence.InsertCallback(time, [card = column->GetTopCard()] { card->StartCardOpenSequence(); });
        time += _dealCardsSequenceCardOpenInterval;
    }
    _dealCardsSequence.AppendInterval(2 * MinigameSolitaireCardController::FlipDuration)
        .OnComplete(std::move(onComplete))
        .Start(this);
}

void MinigameSolitaireCardLogicController::PutColumnsOnPack()
{
    for (int column = solitaire::BottomDeckCount - 1; column >= 0; --column)
    {
        for (const Card& card : BottomDeckArray()[column]->CardsArray)
        {
            card->Object().SetPosition(PackDeck()->Object().Position());
            card->Object().SetAsLastSibling();
        }
        BottomDeckArray()[column]->GetTopCard()->HideFace();
    }
}
