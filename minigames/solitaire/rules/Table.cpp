#include "minigames/solitaire/rules/Table.h"

#include <algorithm>

namespace solitaire
{
bool HoldsEveryCard(const std::vector<int>& cards)
{
    std::array<int, CardCount> counts{};
    for (const int card : cards)
        if (card >= 0 && card < CardCount)
            ++counts[card];
    return cards.size() == CardCount && std::ranges::count(counts, 1) == CardCount;
}

Table Table::Deal(const DealOrder& order)
{
    Table table;
    auto next = order.rbegin();
    for (int column = 0; column < BottomDeckCount; ++column)
    {
        Deck& deck = table.decks[FirstBottomDeck + column];
        while (static_cast<int>(deck.size()) <= column)
            deck.push_back({*next++});
        deck.back().isFaceUp = true;
    }
    for (auto card = order.begin(); card != next.base(); ++card)
        table.decks[PackDeck].push_back({*card});
    return table;
}

bool Table::HoldsEveryCard() const
{
    std::vector<int> cards;
    for (const Deck& deck : decks)
        for (const Card& card : deck)
            cards.push_back(card.number);
    return solitaire::HoldsEveryCard(cards);
}

bool Table::IsWon() const
{
    return std::all_of(decks.begin(), decks.begin() + AceDeckCount,
                       [](const Deck& deck) { return deck.size() == King; });
}

void Table::Move(int card, int source, int target)
{
    Deck& from = decks[source];
    Deck& to = decks[target];
    const auto run = std::ranges::find(from, card, &Card::number);
    to.insert(to.end(), run, from.end());
    from.erase(run, from.end());
    if (!from.empty())
        from.back().isFaceUp = true;
}

bool Accepts(DeckType target, const Card* top, int card, bool isSingle)
{
    if (top && !top->isFaceUp)
        return false;
    if (target == DeckType::DECK_TYPE_ACE)
        return isSingle && (top ? card == top->number + 1 && SuitOf(card) == SuitOf(top->number) : RankOf(card) == 1);
    if (target == DeckType::DECK_TYPE_BOTTOM)
        return top ? IsRed(card) != IsRed(top->number) && RankOf(card) + 1 == RankOf(top->number)
                   : RankOf(card) == King;
    return false;
}

const Card* TopOf(const Deck& deck)
{
    return deck.empty() ? nullptr : &deck.back();
}
} // namespace solitaire
