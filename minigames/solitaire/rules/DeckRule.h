#pragma once

// How many cards a tap on the stock turns over.
enum class DeckRule : int
{
    ONE_RULE = 0,
    THREE_RULE = 1
};

constexpr int DrawnCardsOf(DeckRule rule) { return rule == DeckRule::THREE_RULE ? 3 : 1; }
