#pragma once
#include <optional>
#include <vector>

#include "minigames/solitaire/rules/Table.h"

namespace solitaire
{
struct PossibleMove
{
    int card = 0; // with everything on it
    int source = 0;
    int target = 0;
    bool operator==(const PossibleMove&) const = default;
};

struct Hint : PossibleMove
{
    std::optional<PossibleMove> followUp; // what it makes possible
};

// Everything that may be played now, by source, by place in it from the bottom up, and by target.
struct PossibleMoves
{
    std::vector<PossibleMove> all;
    std::vector<PossibleMove> toAceDecks; // for auto-complete: from columns and the waste
    std::vector<Hint> hints;              // those that help, the best one first
    bool isWasteStuck = false;            // its top card can go nowhere
};
PossibleMoves FindMoves(const Table& table);
} // namespace solitaire
