#include <gtest/gtest.h>

#include <numeric>
#include <sstream>

#include "minigames/solitaire/rules/GameTexts.h"
#include "minigames/solitaire/rules/PossibleMoves.h"

using namespace solitaire;

namespace
{
// "10H", or "*10H" face down.
Card ReadCard(std::string text)
{
    const bool isFaceUp = text[0] != '*';
    text.erase(0, isFaceUp ? 0 : 1);
    const std::string ranks[]{"A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"};
    const auto rank = std::ranges::find(ranks, text.substr(0, text.size() - 1)) - ranks;
    return {static_cast<int>(std::string("SHCD").find(text.back())) * King + static_cast<int>(rank), isFaceUp};
}

// "1: *5S 9H | 7: 10S" with the columns' numbers; the foundations are a to d, the waste is w, the stock s.
Table ReadTable(const std::string& text)
{
    Table table;
    std::istringstream words(text);
    for (std::string word, deck; words >> word;)
    {
        if (word.back() == ':')
            deck = word;
        else if (word != "|")
            table.decks[std::string("abcd1234567ws").find(deck[0])].push_back(ReadCard(word));
    }
    return table;
}

std::string Write(const PossibleMove& move)
{
    const std::string ranks[]{"A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"};
    return ranks[RankOf(move.card) - 1] + "SHCD"[SuitOf(move.card)] + "abcd1234567ws"[move.target];
}

std::string WriteHints(const Table& table)
{
    std::string text;
    for (const Hint& hint : FindMoves(table).hints)
        text += (text.empty() ? "" : " ") + Write(hint) + (hint.followUp ? "+" + Write(*hint.followUp) : "");
    return text;
}
} // namespace

TEST(SolitaireRules, TellWhatLiesOnWhat)
{
    const struct
    {
        const char* name;
        DeckType target;
        const char* top;
        const char* card;
        bool isSingle;
        bool isAccepted;
    } cases[]{
        {"an ace begins a foundation", DeckType::DECK_TYPE_ACE, "", "AH", true, true},
        {"a two doesn't", DeckType::DECK_TYPE_ACE, "", "2H", true, false},
        {"the next of its suit", DeckType::DECK_TYPE_ACE, "AH", "2H", true, true},
        {"the next of another suit", DeckType::DECK_TYPE_ACE, "AH", "2D", true, false},
        {"the ace of hearts on the king of spades", DeckType::DECK_TYPE_ACE, "KS", "AH", true, false},
        {"a run", DeckType::DECK_TYPE_ACE, "AH", "2H", false, false},
        {"a king begins a column", DeckType::DECK_TYPE_BOTTOM, "", "KH", false, true},
        {"a queen doesn't", DeckType::DECK_TYPE_BOTTOM, "", "QH", true, false},
        {"red on black", DeckType::DECK_TYPE_BOTTOM, "8S", "7H", false, true},
        {"red on red", DeckType::DECK_TYPE_BOTTOM, "8D", "7H", true, false},
        {"a gap", DeckType::DECK_TYPE_BOTTOM, "9S", "7H", true, false},
        {"a closed card", DeckType::DECK_TYPE_BOTTOM, "*8S", "7H", true, false},
        {"the waste", DeckType::DECK_TYPE_WASTE, "8S", "7H", true, false},
    };
    for (const auto& c : cases)
    {
        const Card top = *c.top ? ReadCard(c.top) : Card();
        EXPECT_EQ(Accepts(c.target, *c.top ? &top : nullptr, ReadCard(c.card).number, c.isSingle), c.isAccepted)
            << c.name;
    }
}

TEST(SolitaireRules, DealFromTheEndOfTheOrder)
{
    DealOrder order;
    std::iota(order.begin(), order.end(), 0);
    const Table table = Table::Deal(order);
    EXPECT_EQ(table.decks[FirstBottomDeck], ReadTable("1: KD").decks[FirstBottomDeck]);
    EXPECT_EQ(table.decks[FirstBottomDeck + 2], ReadTable("3: *10D *9D 8D").decks[FirstBottomDeck + 2]);
    EXPECT_EQ(table.decks[PackDeck].size(), 24u);
    EXPECT_EQ(table.decks[PackDeck].back(), ReadCard("*JH"));
    EXPECT_TRUE(table.HoldsEveryCard());
}

TEST(SolitaireRules, HintsComeInTheOrderOfTheirUse)
{
    const struct
    {
        const char* name;
        const char* table;
        const char* hints;
    } cases[]{
        {"foundations, then closed cards, then the rest", "a: AD | 1: *2C 6S | 2: 7H | 3: *9C 2D | w: 6C",
         "2Da 6S2 6C2"},
        {"an open card is left on an open one", "1: 8S 7H | 2: 8C", ""},
        {"a lone king stays", "1: KS", ""},
        {"a king leaves a closed card", "1: *2S KS", "KS2 KS3 KS4 KS5 KS6 KS7"},
        {"nothing comes off a foundation by itself", "a: AH 2H 3H | 1: 4S", ""},
        {"but it may carry another card", "a: AH 2H 3H | 1: 4S | 2: *5D 2S", "3H1+2S1"},
        {"a card follows to where the first one was", "w: QS | 1: *2C 3C | 2: KD | 3: *4H JD", "QS2+JD2"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(WriteHints(ReadTable(c.table)), c.hints) << c.name;
}

TEST(SolitaireRules, ATapFindsMoreThanAHint)
{
    EXPECT_EQ(Write(FindMoves(ReadTable("1: 8S 7H | 2: 8C")).all.at(0)), "7H2");
    EXPECT_EQ(Write(FindMoves(ReadTable("1: KS")).all.at(0)), "KS2");
    EXPECT_TRUE(FindMoves(ReadTable("w: 5S")).isWasteStuck);
    EXPECT_FALSE(FindMoves(ReadTable("w: 5S | 1: 6H")).isWasteStuck);
}

TEST(SolitaireRules, WriteTimeAndScore)
{
    EXPECT_EQ(ClockText(425), "07:05");
    EXPECT_EQ(ClockText(3725), "02:05");
    EXPECT_EQ(ScoreText(45), "000045");
    EXPECT_EQ(ScoreText(1234567), "1234567");
}
