#pragma once
#include "minigames/solitaire/rules/MinigameSolitaireConstants.h"

// A card is a number: 0 to 12 are the spades from ace to king, then come hearts, clubs and diamonds.
namespace solitaire
{
constexpr int King = MinigameSolitaireConstants::CARD_NUMS_OF_SUIT;
constexpr int CardCount = MinigameSolitaireConstants::KLONDIKE_CARD_NUMS;

constexpr int SuitOf(int card) { return card / King; }
constexpr int RankOf(int card) { return card % King + 1; } // ace 1, king 13
constexpr bool IsRed(int card) { return SuitOf(card) % 2 == 1; }
} // namespace solitaire
