#include "minigames/solitaire/moves/MinigameSolitaireShuffleMove.h"

#include <algorithm>
#include <iterator>

#include "foundation/util/CommonUtil.h"

MinigameSolitaireShuffleMove::MinigameSolitaireShuffleMove(::DeckRule deckRule, Table cardLogicComponent)
    : BaseMinigameSolitaireMove(MinigameSolitaireMoveTypes::Shuffle, deckRule, cardLogicComponent),
      _beforeShuffleCardsList(CollectCards()), _afterShuffleCardsList(_beforeShuffleCardsList)
{
    CommonUtil::ShuffleList(_afterShuffleCardsList);
}

MinigameSolitaireShuffleMove::MinigameSolitaireShuffleMove(::DeckRule deckRule, Table cardLogicComponent,
                                                           std::vector<Card> beforeShuffleCardsList,
                                                           std::vector<Card> afterShuffleCardsList)
    : BaseMinigameSolitaireMove(MinigameSolitaireMoveTypes::Shuffle, deckRule, cardLogicComponent),
      _beforeShuffleCardsList(std::move(beforeShuffleCardsList)),
      _afterShuffleCardsList(std::move(afterShuffleCardsList))
{
}

std::vector<MinigameSolitaireShuffleMove::Card> MinigameSolitaireShuffleMove::CollectCards() const
{
    std::vector<Card> collected;
    const auto collect = [&collected](auto from, auto to) { collected.insert(collected.end(), from, to); };
    for (const Deck& column : _cardLogicComponent->BottomDeckArray())
    {
        const auto& cards = column->CardsArray;
        collect(cards.begin(), std::ranges::find_if(cards, [](const Card& card) { return card->IsFaceUp(); }));
    }
    for (const Deck& deck : {_cardLogicComponent->WasteDeck(), _cardLogicComponent->PackDeck()})
        collect(deck->CardsArray.begin(), deck->CardsArray.end());
    return collected;
}

void MinigameSolitaireShuffleMove::Execute()
{
    DealBack(_afterShuffleCardsList);
    _cardLogicComponent->ActionAfterEachStep();
}

void MinigameSolitaireShuffleMove::Undo()
{
    DealBack(_beforeShuffleCardsList);
    Game().IncreaseScore(MinigameSolitaireConstants::SCORE_UNDO_DECREASE);
    _cardLogicComponent->ActionAfterEachStep();
}

bool MinigameSolitaireShuffleMove::CanUndo() const
{
    return std::ranges::is_permutation(CollectCards(), _beforeShuffleCardsList);
}

void MinigameSolitaireShuffleMove::DealBack(const std::vector<Card>& cards)
{
    const std::vector<Card> formerWasteCards = _cardLogicComponent->WasteDeck()->CardsArray;
    SetDecksClosedCards(cards);
    _cardLogicComponent->StartShuffleSequence(formerWasteCards);
}

// Each column keeps the number of its closed cards; the stock takes the rest.
void MinigameSolitaireShuffleMove::SetDecksClosedCards(const std::vector<Card>& cards)
{
    _cardLogicComponent->WasteDeck()->Clear();
    _cardLogicComponent->PackDeck()->Clear();
    auto next = cards.begin();
    for (const Deck& column : _cardLogicComponent->BottomDeckArray())
        for (Card& place : column->CardsArray)
        {
            if (place->IsFaceUp())
                break;
            place = *next++;
            place->Deck = column;
            place->CardStatus = 0;
            place->IsDraggable = false;
        }
    _cardLogicComponent->PackDeck()->PushCardArray({next, cards.end()}, false, 0);
}

void MinigameSolitaireShuffleMove::Save(MinigameSolitaireMoveItem& item) const
{
    for (const Card& card : _beforeShuffleCardsList)
        item.BeforeShuffleCardIdentityItemsList.push_back(MinigameSolitaireCardIdentityItem::Of(card->CardNumber));
    for (const Card& card : _afterShuffleCardsList)
        item.AfterShuffleCardIdentityItemsList.push_back(MinigameSolitaireCardIdentityItem::Of(card->CardNumber));
}
