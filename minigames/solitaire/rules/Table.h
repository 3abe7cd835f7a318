#pragma once
#include <array>
#include <vector>

#include "minigames/solitaire/rules/Cards.h"
#include "minigames/solitaire/rules/Decks.h"

namespace solitaire
{
struct Card
{
    int number = 0;
    bool isFaceUp = false;
    bool operator==(const Card&) const = default;
};
using Deck = std::vector<Card>; // from the bottom up

// A shuffled pack: the last card is dealt first.
using DealOrder = std::array<int, CardCount>;
bool HoldsEveryCard(const std::vector<int>& cards); // and each once

// What lies where.
struct Table
{
    std::array<Deck, DeckCount> decks;

    static Table Deal(const DealOrder& order);

    bool HoldsEveryCard() const;
    bool IsWon() const;
    // Takes a card, with everything on it, to another deck and turns up what it has uncovered.
    void Move(int card, int source, int target);

    bool operator==(const Table&) const = default;
};

// What may lie on what. An empty deck has no top card. A foundation takes single cards only.
bool Accepts(DeckType target, const Card* top, int card, bool isSingle);
const Card* TopOf(const Deck& deck); // null when it is empty
} // namespace solitaire
