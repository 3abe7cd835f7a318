#pragma once

// The kinds of piles.
enum class DeckType : int
{
    DECK_TYPE_BOTTOM = 1, // a column
    DECK_TYPE_ACE = 2,    // a foundation
    DECK_TYPE_PACK = 3,   // the stock
    DECK_TYPE_WASTE = 4
};

// Every pile has a number; drops, hints and auto-complete try them in this order.
namespace solitaire
{
constexpr int FirstAceDeck = 0;
constexpr int FirstBottomDeck = 4;
constexpr int WasteDeck = 11;
constexpr int PackDeck = 12;
constexpr int DeckCount = 13;

constexpr int AceDeckCount = FirstBottomDeck - FirstAceDeck;
constexpr int BottomDeckCount = WasteDeck - FirstBottomDeck;

constexpr DeckType TypeOf(int deck)
{
    if (deck == PackDeck)
        return DeckType::DECK_TYPE_PACK;
    if (deck == WasteDeck)
        return DeckType::DECK_TYPE_WASTE;
    return deck < FirstBottomDeck ? DeckType::DECK_TYPE_ACE : DeckType::DECK_TYPE_BOTTOM;
}
constexpr bool IsAceDeck(int deck) { return TypeOf(deck) == DeckType::DECK_TYPE_ACE; }
constexpr bool IsBottomDeck(int deck) { return TypeOf(deck) == DeckType::DECK_TYPE_BOTTOM; }
} // namespace solitaire
