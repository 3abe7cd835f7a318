#include "minigames/solitaire/progress/SolitaireMinigameProgress.h"

#include <algorithm>
#include <set>

namespace
{
// Only columns have both; their top card is always open.
bool IsFaceUp(const MinigameSolitaireDeckRecordItem& deck, const MinigameSolitaireCardRecordItem& card)
{
    if (!solitaire::IsBottomDeck(deck.DeckNum))
        return deck.DeckNum != solitaire::PackDeck;
    return card.CardStatus == 1 || &card == &deck.CardsRecord.back();
}
} // namespace

std::optional<solitaire::Table> SolitaireMinigameProgress::ReadTable() const
{
    solitaire::Table table;
    std::set<int> decks;
    for (const auto& deck : State.DecksRecord)
    {
        if (deck.DeckNum < 0 || deck.DeckNum >= solitaire::DeckCount || !decks.insert(deck.DeckNum).second)
            return {};
        for (const auto& card : deck.CardsRecord)
            table.decks[deck.DeckNum].push_back({card.CardNumber, IsFaceUp(deck, card)});
    }
    if (decks.size() != solitaire::DeckCount || !table.HoldsEveryCard())
        return {};
    return table;
}

std::optional<solitaire::DealOrder> SolitaireMinigameProgress::ReadDealOrder() const
{
    if (!solitaire::HoldsEveryCard(CardsNums))
        return {};
    solitaire::DealOrder order;
    std::ranges::copy(CardsNums, order.begin());
    return order;
}
