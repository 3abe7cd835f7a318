#include <map>

#include "tests/minigames/solitaire/SolitaireFixture.h"

class SolitaireSavedGameTest : public SolitaireFixture
{
protected:
    static constexpr const char* SavedGame = "minigame-progress-solitaire";

    void PlayMove()
    {
        const auto hints = solitaire::FindMoves(_table->State()).hints;
        if (!hints.empty())
            DragCard(_table->CardOf(hints.front().card), _table->AllDeckArray[hints.front().target]);
        else if (_table->PackDeck()->HasCards())
            TapCard(_table->PackDeck()->GetTopCard());
        else
            Press("Deck12");
    }

    // The app goes away, is closed there and started anew.
    void CloseAndStart()
    {
        StayAway(60);
        Start();
    }

    void ChangeSavedGame(const std::function<void(SolitaireMinigameProgress&)>& change)
    {
        StayAway(1);
        SolitaireMinigameProgress progress;
        ASSERT_TRUE(FromJson(Preferences::GetText("minigame-progress-solitaire"), progress));
        change(progress);
        Preferences::SetText("minigame-progress-solitaire", ToJson(progress));
        OpenTable();
    }
};

TEST_F(SolitaireSavedGameTest, GoesOnWhereItWasAndBackToTheDeal)
{
    for (const bool isRuleChanged : {false, true})
    {
        StartWith(InOrder());
        const auto deal = _table->State();
        while (Steps() < 40)
            PlayMove();
        const auto table = _table->State();
        const int score = Score();
        const int time = _game->_counters->TimeCount;
        _user->SetIsDealThreeCardsActive(isRuleChanged);

        CloseAndStart();
        Advance(3);
        EXPECT_EQ(_table->State(), table);
        EXPECT_EQ(Score(), score);
        EXPECT_EQ(Steps(), 40);
        EXPECT_EQ(_game->_counters->TimeCount, time);
        EXPECT_FALSE(_game->_shuffleButton->IsActiveSelf());

        for (int i = 0; i < 40; ++i)
            Press("icon_undo");
        EXPECT_EQ(_table->State(), deal);

        _game->ReplayGame(false);
        EXPECT_EQ(_game->DeckRule() == DeckRule::THREE_RULE, isRuleChanged) << "the next game goes by the setting";
    }
}

TEST_F(SolitaireSavedGameTest, AnEmptyStockStillLooksEmpty)
{
    StartWith(InOrder());
    while (_table->PackDeck()->HasCards())
        TapCard(_table->PackDeck()->GetTopCard());
    CloseAndStart();
    for (const auto& edge : _table->_packThickness)
        EXPECT_FALSE(edge->Object().IsActive());
}

TEST_F(SolitaireSavedGameTest, DealsInPlaceOfADamagedGame)
{
    const struct
    {
        const char* name;
        std::function<void(SolitaireMinigameProgress&)> damage;
    } cases[]{
        {"a card twice", [](auto& game) { game.State.DecksRecord[4].CardsRecord[0].CardNumber = 0; }},
        {"a card that doesn't exist", [](auto& game) { game.State.DecksRecord[4].CardsRecord[0].CardNumber = 52; }},
        {"a missing card", [](auto& game) { game.State.DecksRecord[12].CardsRecord.pop_back(); }},
        {"a pile twice", [](auto& game) { game.State.DecksRecord[3].DeckNum = 2; }},
        {"a pile that doesn't exist", [](auto& game) { game.State.DecksRecord[3].DeckNum = 13; }},
        {"no table", [](auto& game) { game.State.DecksRecord.clear(); }},
        {"no deal", [](auto& game) { game.CardsNums.pop_back(); }},
    };
    for (const auto& c : cases)
    {
        StartWith(InOrder());
        ChangeSavedGame(c.damage);
        EXPECT_TRUE(_table->IsDealCardsSequenceActive()) << c.name;
        EXPECT_TRUE(_table->State().HoldsEveryCard()) << c.name;
        EXPECT_FALSE(Preferences::Has("minigame-progress-solitaire")) << c.name;
    }
}

TEST_F(SolitaireSavedGameTest, DropsMovesThatFitNothing)
{
    const struct
    {
        const char* name;
        std::function<void(MinigameSolitaireMoveItem&)> damage;
    } cases[]{
        {"an unknown card", [](auto& move) { move.PlaceCardIdentityItem.Number = 14; }},
        {"an unknown card in a shuffle",
         [](auto& move)
         {
             move.MoveType = MinigameSolitaireMoveTypes::Shuffle;
             move.AfterShuffleCardIdentityItemsList = {{0, 14}};
         }},
    };
    for (const auto& c : cases)
    {
        StartWith(InOrder());
        while (Steps() < 5)
            PlayMove();
        ChangeSavedGame([&](auto& game) { c.damage(game.ExecutedMoves[3]); });
        for (int i = 0; i < 5; ++i)
            Press("icon_undo");
        EXPECT_EQ(Steps(), 8) << c.name;
        StayAway(1);
        EXPECT_TRUE(Preferences::Has(SavedGame)) << c.name;
    }
}

TEST_F(SolitaireSavedGameTest, IsKeptWhenThePlayerGoesElsewhereButNotForTheNextAccount)
{
    for (const bool isSwitched : {false, true})
    {
        Preferences::DeleteAll();
        StartWith(InOrder());
        TapCard(_table->PackDeck()->GetTopCard());
        if (isSwitched)
            _user->ClearUserForAccountChange();
        ControllerManager::Instance->SceneLoadingController->SceneChanging.Raise("here", "there");
        EXPECT_EQ(Preferences::Has(SavedGame), !isSwitched);
    }
}

TEST_F(SolitaireSavedGameTest, CardsCanStillBeTakenOffTheirFoundation)
{
    StartWith(InOrder());
    ChangeSavedGame([](SolitaireMinigameProgress& game)
    {
        auto& decks = game.State.DecksRecord;
        for (auto& deck : decks)
            deck.CardsRecord.clear();
        const std::map<int, int> openCards{{0, 0}, {1, 0}, {15, 4}, {14, 5}}; // to their piles
        for (int card = 0; card < solitaire::CardCount; ++card)
        {
            const auto open = openCards.find(card);
            const bool isOpen = open != openCards.end();
            decks[isOpen ? open->second : solitaire::PackDeck].CardsRecord.push_back(
                {.CardNumber = card, .CardStatus = isOpen});
        }
    });
    for (const int column : {1, 2}) // the two on the red three, then the ace on the red two
    {
        const Card card = _table->AceDeckArray()[0]->GetTopCard();
        DragCard(card, Column(column));
        EXPECT_EQ(Column(column)->GetTopCard(), card);
    }
}

TEST_F(SolitaireSavedGameTest, EndsAGameThatWasClosedWithItsLastCard)
{
    StartWith(InOrder());
    ChangeSavedGame([](SolitaireMinigameProgress& game)
    {
        for (auto& deck : game.State.DecksRecord)
            deck.CardsRecord.clear();
        for (int card = 0; card < solitaire::CardCount; ++card)
            game.State.DecksRecord[solitaire::SuitOf(card)].CardsRecord.push_back(
                {.CardNumber = card, .CardStatus = 1});
    });
    Advance(0.5);
    EXPECT_EQ(_levelEnd->ShownCount, 1);
}
