#include "minigames/solitaire/rules/PossibleMoves.h"

#include <algorithm>
#include <functional>

namespace solitaire
{
namespace
{
// What a card lies on.
enum class Below
{
    Nothing,
    ClosedCard,
    OpenCard
};

Below BelowOf(const Deck& deck, std::size_t index)
{
    if (index == 0)
        return Below::Nothing;
    return deck[index - 1].isFaceUp ? Below::OpenCard : Below::ClosedCard;
}

Below BelowOf(const Table& table, const PossibleMove& move)
{
    const Deck& deck = table.decks[move.source];
    return BelowOf(deck, std::ranges::find(deck, move.card, &Card::number) - deck.begin());
}

bool IsLegal(const Table& table, int source, std::size_t index, int target)
{
    const Deck& from = table.decks[source];
    return source != target && !(IsAceDeck(source) && IsAceDeck(target)) &&
           Accepts(TypeOf(target), TopOf(table.decks[target]), from[index].number, index + 1 == from.size());
}

// Moving open cards about, or a whole column to an empty place, changes nothing.
bool IsIdle(const Table& table, int target, Below below)
{
    return IsBottomDeck(target) &&
           (below == Below::OpenCard || (below == Below::Nothing && table.decks[target].empty()));
}

bool CanLeave(int source, const Deck& deck, std::size_t index)
{
    if (!deck[index].isFaceUp)
        return false;
    if (IsBottomDeck(source))
        return true;
    // Aces and twos never help in a column.
    return index + 1 == deck.size() && !(IsAceDeck(source) && RankOf(deck[index].number) < 3);
}

void AddMovesOf(const Table& table, int source, std::size_t index, PossibleMoves& moves)
{
    const Deck& deck = table.decks[source];
    for (int target = 0; target < WasteDeck; ++target)
    {
        if (!IsLegal(table, source, index, target))
            continue;
        const PossibleMove move{deck[index].number, source, target};
        moves.all.push_back(move);
        if (IsAceDeck(target))
            moves.toAceDecks.push_back(move);
        if (!IsBottomDeck(source) || !IsIdle(table, target, BelowOf(deck, index)))
            moves.hints.push_back({move, {}});
    }
}

void PutBestFirst(const Table& table, std::vector<Hint>& hints)
{
    const auto priority = [&table](const Hint& hint)
    {
        if (IsAceDeck(hint.target))
            return 0;
        return BelowOf(table, hint) == Below::ClosedCard ? 1 : 2;
    };
    std::ranges::stable_sort(hints, {}, priority);
}

// A card that can go where the first hint has left or arrived.
std::optional<PossibleMove> FindFollowUp(Table table, const Hint& first)
{
    table.Move(first.card, first.source, first.target);
    for (int source = FirstBottomDeck; source < WasteDeck; ++source)
    {
        if (source == first.target)
            continue;
        const Deck& deck = table.decks[source];
        for (std::size_t index = 0; index < deck.size(); ++index)
            for (const int target : {std::min(first.source, first.target), std::max(first.source, first.target)})
                if (deck[index].isFaceUp && IsLegal(table, source, index, target) &&
                    !IsIdle(table, target, BelowOf(deck, index)))
                    return PossibleMove{deck[index].number, source, target};
    }
    return {};
}

// Taking a card off a foundation helps only when another one follows.
void SettleHintsFromAceDecks(const Table& table, std::vector<Hint>& hints)
{
    if (hints.empty())
        return;
    const auto isFromAceDeck = [](const Hint& hint) { return IsAceDeck(hint.source); };
    if (BelowOf(table, hints.front()) != Below::ClosedCard)
        hints.front().followUp = FindFollowUp(table, hints.front());
    if (hints.front().followUp)
        std::ranges::stable_partition(hints, std::not_fn(isFromAceDeck));
    else
        std::erase_if(hints, isFromAceDeck);
}
} // namespace

PossibleMoves FindMoves(const Table& table)
{
    PossibleMoves moves;
    for (int source = 0; source < PackDeck; ++source)
    {
        const Deck& deck = table.decks[source];
        const std::size_t before = moves.all.size();
        for (std::size_t index = 0; index < deck.size(); ++index)
            if (CanLeave(source, deck, index))
                AddMovesOf(table, source, index, moves);
        if (source == WasteDeck)
            moves.isWasteStuck = !deck.empty() && moves.all.size() == before;
    }
    PutBestFirst(table, moves.hints);
    SettleHintsFromAceDecks(table, moves.hints);
    return moves;
}
} // namespace solitaire
