#include <map>
#include <random>

#include "tests/minigames/solitaire/SolitaireFixture.h"

// Fingers that hesitate, hurry or slip, on tables from the middle of a game: what they mean is played, and
// nothing else.
class SolitaireFingersTest : public SolitaireFixture
{
protected:
    using Move = solitaire::PossibleMove;

    void SetUp() override
    {
        SolitaireFixture::SetUp();
        StartWith(InOrder());
    }

    int Any(int below) { return std::uniform_int_distribution(0, below - 1)(_random); }
    Vector2 AnyWay(float length) // in units of the table
    {
        const float angle = static_cast<float>(Any(360)) * 0.01745f;
        return Vector2{std::cos(angle), std::sin(angle)} * length * PixelsPerUnit;
    }

    // A game that was played by the hints for a while.
    void PutMidGame()
    {
        Advance(0.5);
        solitaire::DealOrder order = InOrder();
        std::ranges::shuffle(order, _random);
        auto table = solitaire::Table::Deal(order);
        for (int steps = Any(40); steps > 0; --steps)
        {
            auto& stock = table.decks[solitaire::PackDeck];
            const auto hints = solitaire::FindMoves(table).hints;
            if (!hints.empty() && Any(3) > 0)
                table.Move(hints.front().card, hints.front().source, hints.front().target);
            else if (!stock.empty())
            {
                table.decks[solitaire::WasteDeck].push_back({stock.back().number, true});
                stock.pop_back();
            }
        }
        Put(table);
    }
    void Put(const solitaire::Table& table)
    {
        _table->ArrangeCards(table);
        _game->_hintComponent->UpdateAvailableForDragCards();
        Frame();
    }

    // What a tap on one of the cards plays.
    std::optional<Move> AnyTap()
    {
        const auto moves = solitaire::FindMoves(_table->State()).all;
        if (moves.empty())
            return {};
        return *std::ranges::find(moves, moves[Any(static_cast<int>(moves.size()))].card, &Move::card);
    }
    void OnManyTables(const std::function<void(const Move&)>& play)
    {
        for (int table = 0; table < 150 && !HasFailure(); ++table)
        {
            SCOPED_TRACE("table " + std::to_string(table));
            PutMidGame();
            if (const auto move = AnyTap())
                play(*move);
        }
    }
    static solitaire::Table After(solitaire::Table table, const Move& move)
    {
        table.Move(move.card, move.source, move.target);
        return table;
    }
    Vector2 PlaceOfCard(const Move& move) { return TouchPlaceOf(_table->CardOf(move.card)); }

    Vector2 WayOf(const Move& move)
    {
        const Vector3 target = _table->AllDeckArray[move.target]->GetNewCardPosition();
        return (target - _table->CardOf(move.card)->Object().Position()).XY() * PixelsPerUnit;
    }

    static constexpr float PixelsPerUnit = 1080.0f / 640;
    std::mt19937 _random{1};
};

TEST_F(SolitaireFingersTest, EveryTapOnTheStockDraws)
{
    for (int i = 0; i < 24; ++i)
    {
        // Also near its edge, over which the last card leaves.
        TapAt(PlaceOf(_table->PackDeck()) - Vector2{i % 2 * 35 * PixelsPerUnit, 0});
        ASSERT_EQ(_table->WasteDeck()->CardsCount(), i + 1);
        Frames(i % 6);
    }
}

TEST_F(SolitaireFingersTest, TheNextMoveNeedNotWaitForTheLastCard)
{
    OnManyTables([this](const Move& first)
    {
        TapAt(PlaceOfCard(first));
        Frames(Any(12));
        const auto before = _table->State();
        const auto next = AnyTap();
        if (!next || next->source == first.source || next->source == first.target)
            return;
        if (Any(2) == 0)
            TapAt(PlaceOfCard(*next));
        else
            Drag(PlaceOfCard(*next), PlaceOfCard(*next) + WayOf(*next), 0.1);
        EXPECT_EQ(_table->State(), After(before, *next));
    });
}

TEST_F(SolitaireFingersTest, UndoWaitsOnlyForACardThatIsBeingPlaced)
{
    const auto pressUndo = [this]
    {
        Frames(Any(8));
        Tap(*Scenes::Root().FindChild("icon_undo"));
    };
    OnManyTables([&](const Move& first)
    {
        const auto before = _table->State();
        TapAt(PlaceOfCard(first));
        const auto after = _table->State();
        pressUndo();
        EXPECT_EQ(_table->State(), after);
        Advance(0.4);

        if (_table->PackDeck()->HasCards())
        {
            TapAt(PlaceOf(_table->PackDeck()));
            pressUndo();
            EXPECT_EQ(_table->State(), after);
        }
        if (const auto second = AnyTap())
        {
            TapAt(PlaceOfCard(*second));
            Advance(0.4);
            Drag(PlaceOfCard(*second), {540, 150}); // from where it flies back
            pressUndo();
            EXPECT_EQ(_table->State(), after);
        }
        pressUndo();
        EXPECT_EQ(_table->State(), before);
    });
}

TEST_F(SolitaireFingersTest, ADrawnCardThatIsTakenBackIsInNobodysWay)
{
    // An ace on the waste, the rest in the stock.
    solitaire::Table table;
    for (int card = 0; card < solitaire::CardCount; ++card)
        table.decks[card == 0 ? solitaire::WasteDeck : solitaire::PackDeck].push_back({card, card == 0});
    Advance(0.5);
    Put(table);
    TapAt(PlaceOf(_table->PackDeck()));
    Advance(0.4);
    Tap(*Scenes::Root().FindChild("icon_undo"));
    TapAt(PlaceOf(_table->CardOf(0)));
    EXPECT_FALSE(_table->WasteDeck()->HasCards());
}

TEST_F(SolitaireFingersTest, AShuffleNeedNotWaitForTheLastCard)
{
    _game->_shuffleButton->SetActive(true);
    OnManyTables([this](const Move& first)
    {
        if (!_table->PackDeck()->HasCards())
            return;
        TapAt(PlaceOfCard(first));
        Frames(Any(12));
        const int steps = Steps();
        Tap(*_game->_shuffleButton);
        EXPECT_EQ(Steps(), steps + 1);
        _table->UpdatePositionAllDeckArray(); // ends it
    });
}

TEST_F(SolitaireFingersTest, ADoubleTapPlaysOneCard)
{
    OnManyTables([this](const Move& move)
    {
        const auto expected = After(_table->State(), move);
        const Vector2 place = PlaceOfCard(move);
        const Card below = _table->AllDeckArray[move.source]->GetPreviousFromCard(_table->CardOf(move.card));
        const bool isUncovering = below && !below->IsFaceUp();
        TapAt(place);
        Frames(Any(isUncovering ? 18 : 12)); // Nobody knows yet what has been turned up.
        TapAt(place);
        EXPECT_EQ(_table->State(), expected);
    });
}

TEST_F(SolitaireFingersTest, OneCardAfterTheOtherIsTappedInOnePlace)
{
    solitaire::Table table;
    for (int card = solitaire::CardCount - 1; card >= 0; --card)
        table.decks[solitaire::WasteDeck].push_back({card, true});
    Advance(0.5);
    Put(table);
    for (int left = solitaire::CardCount - 1; left > solitaire::CardCount - 10; --left)
    {
        TapAt(TouchPlaceOf(_table->WasteDeck()->GetTopCard()));
        EXPECT_EQ(_table->WasteDeck()->CardsCount(), left);
        Advance(0.25);
    }
}

TEST_F(SolitaireFingersTest, OneCardAfterTheOtherIsTappedDownAColumn)
{
    // From the ace on the top to the king; the other suits are in the stock.
    solitaire::Table table;
    for (int card = solitaire::CardCount - 1; card >= 0; --card)
    {
        const bool isSpade = solitaire::SuitOf(card) == 0;
        table.decks[isSpade ? solitaire::FirstBottomDeck : solitaire::PackDeck].push_back({card, isSpade});
    }
    Advance(0.5);
    Put(table);
    for (int left = 12; left >= 0; --left)
    {
        TapAt(PlaceOf(Column(1)->GetTopCard()));
        EXPECT_EQ(Column(1)->CardsCount(), left);
        Frames(10); // five taps a second
    }
}

TEST_F(SolitaireFingersTest, ATapMaySlip)
{
    OnManyTables([this](const Move& move)
    {
        const auto expected = After(_table->State(), move);
        Drag(PlaceOfCard(move), PlaceOfCard(move) + AnyWay(25), 0.1);
        EXPECT_EQ(_table->State(), expected);
    });
}

TEST_F(SolitaireFingersTest, ACardForWhichTheFingerHasWaitedLandsWhereThatIs)
{
    OnManyTables([this](const Move& move)
    {
        const auto expected = After(_table->State(), move);
        const Vector2 goal = PlaceOfCard(move) + WayOf(move);
        _game->InputLock().Hold(_game);
        PressAt(PlaceOfCard(move));
        MoveFinger(goal);
        _game->InputLock().Release(_game);
        Frame(); // just now the card is taken
        ReleaseAt(goal);
        EXPECT_EQ(_table->State(), expected);
    });
}

TEST_F(SolitaireFingersTest, ACardThatIsBroughtBackStays)
{
    OnManyTables([this](const Move& move)
    {
        const auto before = _table->State();
        const Vector2 place = PlaceOfCard(move);
        const Vector2 end = place + AnyWay(25);
        PressAt(place);
        MoveFinger(place + AnyWay(150));
        Advance(0.3);
        MoveFinger(end);
        Advance(0.1);
        ReleaseAt(end);
        EXPECT_EQ(_table->State(), before);
    });
}

TEST_F(SolitaireFingersTest, ACardGoesToTheFirstPileThatTakesIt)
{
    // The two of spades may go on its ace, and on the red threes in the two columns below.
    constexpr int ace = 0, two = 1, firstThree = 15, secondThree = 41;
    constexpr int foundation = solitaire::FirstAceDeck, first = solitaire::FirstBottomDeck, second = first + 1;
    const std::map<int, int> decks{{ace, foundation}, {firstThree, first}, {secondThree, second}, {two, first + 6}};
    solitaire::Table table;
    for (int card = 0; card < solitaire::CardCount; ++card)
    {
        const auto open = decks.find(card);
        table.decks[open == decks.end() ? solitaire::PackDeck : open->second].push_back({card, open != decks.end()});
    }
    const struct { Vector2 fromFirst; int deck; } drops[]{
        {{0, 0}, first}, {{0, 50}, foundation}, {{60, 0}, first}, {{80, 0}, second}};
    for (const auto& drop : drops)
    {
        Advance(0.5);
        Put(table);
        Drag(PlaceOf(_table->CardOf(two)), PlaceOf(_table->CardOf(firstThree)) + drop.fromFirst * PixelsPerUnit);
        EXPECT_EQ(_table->CardOf(two)->Deck->DeckNum, drop.deck) << drop.fromFirst.x << ", " << drop.fromFirst.y;
    }
}
