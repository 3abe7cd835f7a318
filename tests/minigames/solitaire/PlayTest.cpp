#include "engine/testing/HeardSounds.h"
#include "minigames/solitaire/sound/MinigameSolitaireAudioController.h"
#include "tests/minigames/solitaire/SolitaireFixture.h"

class SolitairePlayTest : public SolitaireFixture
{
};

TEST_F(SolitairePlayTest, PlacesCardsAndTakesThemBack)
{
    StartWith(InOrder());
    const auto deal = _table->State();

    DragCard(Column(2)->GetTopCard(), Column(5));
    EXPECT_EQ(Score(), 5);
    DragCard(Column(5)->GetPreviousFromCard(Column(5)->GetTopCard()), Column(1));
    EXPECT_EQ(Score(), 10);
    EXPECT_EQ(Column(1)->CardsCount(), 3);
    DragCard(Column(7)->GetTopCard(), Column(5));
    EXPECT_EQ(Score(), 15);
    EXPECT_TRUE(Column(7)->GetTopCard()->IsFaceUp());

    for (int i = 0; i < 3; ++i)
        Press("icon_undo");
    EXPECT_EQ(_table->State(), deal);
    EXPECT_EQ(Score(), 0);
    EXPECT_EQ(Steps(), 6);
}

TEST_F(SolitairePlayTest, TapsPlaceOrShake)
{
    StartWith(InOrder());
    const auto deal = _table->State();
    TapCard(Column(4)->GetTopCard());
    EXPECT_EQ(_table->State(), deal);

    TapCard(Column(5)->GetTopCard());
    EXPECT_EQ(Column(1)->CardsCount(), 2);
}

TEST_F(SolitairePlayTest, HintShowsAMoveAndTakesItBack)
{
    StartWith(InOrder());
    const auto deal = _table->State();
    const Card jack = Column(2)->GetTopCard();
    const Vector3 home = jack->Object().Position();

    Press("icon_hint");
    Advance(0.5);
    EXPECT_LT(Distance(jack->Object().Position(), Column(5)->GetNewCardPosition()), 2);
    Advance(0.5);
    EXPECT_EQ(jack->Object().Position(), home);
    EXPECT_EQ(_table->State(), deal);
    EXPECT_EQ(Steps(), 0);
}

TEST_F(SolitairePlayTest, AShuffleNeedsCardsInTheStock)
{
    StartWith(InOrder());
    while (_table->PackDeck()->HasCards())
        TapCard(_table->PackDeck()->GetTopCard());
    const int steps = Steps();
    _game->_minigameSolitaireMoveController->ExecuteShuffleMove();
    EXPECT_TRUE(Sees("Turn the cards over first!"));
    EXPECT_EQ(Steps(), steps);
}

TEST_F(SolitairePlayTest, AutoCompletePlaysWhatFits)
{
    StartWith(FriendlyDeal);
    Press("icon_auto");
    Advance(5);
    EXPECT_EQ(Steps(), 28);
    EXPECT_EQ(Score(), 385);
}

TEST_F(SolitairePlayTest, EndsAWonGame)
{
    PlayToTheLastCard();
    TapAt(PlaceOf(_table->WasteDeck()->GetTopCard()));
    EXPECT_EQ(Steps(), 76);
    while (_table->IsAnyAnimationActive())
        Frame();
    Advance(0.23);
    EXPECT_EQ(_levelEnd->ShownCount, 0);
    Advance(0.04);
    EXPECT_EQ(_levelEnd->ShownCount, 1);
    EXPECT_EQ(_levelEnd->Score, 625 - _game->_counters->TimeCount / 10 * 2);

    EXPECT_FALSE(Preferences::Has("minigame-progress-solitaire"));
    ASSERT_EQ(_user->GetLevelEndServerSyncItems().size(), 1u);
    EXPECT_EQ(_user->GetLevelEndServerSyncItems().front().CrystalAmount, 0);
}

TEST_F(SolitairePlayTest, FoundationsSoundHigherWhileTheyFillQuickly)
{
    StartWith(InOrder());
    HeardSounds heard;
    const auto play = [&](std::vector<double> pauses)
    {
        for (const double pause : pauses)
        {
            Advance(pause);
            MinigameSolitaireAudioController::Instance->Play("MoveToAce");
        }
        std::string numbers;
        for (const AudioClip& clip : heard.Take())
            numbers += clip.substr(17) + " ";
        return numbers;
    };
    EXPECT_EQ(play({0, 0.5, 0.5, 0.9, 1.1, 0.5}), "01 02 03 04 01 02 ");
    EXPECT_EQ(play(std::vector(16, 0.05)), "03 04 05 06 07 08 09 10 11 12 13 10 12 11 13 10 ");
}
