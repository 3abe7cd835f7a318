#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "tests/minigames/solitaire/SolitaireFixture.h"

// What happens in the middle of something else.
class SolitaireInterruptionTest : public SolitaireFixture
{
protected:
    // A card in the player's hand, over a place that would take it.
    Card HoldJackOverQueen()
    {
        const Card jack = Column(2)->GetTopCard();
        const Vector2 from = PlaceOf(jack);
        PressAt(from);
        MoveFinger(Lerp(from, TargetPlaceOf(Column(5)), 0.5f));
        MoveFinger(TargetPlaceOf(Column(5)));
        Advance(0.2);
        EXPECT_TRUE(jack->IsDragging());
        return jack;
    }

    void ExpectAtHome(Card card)
    {
        EXPECT_LT(Distance(card->Object().Position(), card->Deck->GetCardPosition(card)), 0.1f);
    }
};

TEST_F(SolitaireInterruptionTest, ACardFliesBackWhenTheTableIsLockedMeanwhile)
{
    StartWith(InOrder());
    const auto deal = _table->State();
    const Card jack = HoldJackOverQueen();
    _game->InputLock().Hold(_game);
    ReleaseAt(TargetPlaceOf(Column(5)));
    Advance(0.3);
    EXPECT_EQ(_table->State(), deal);
    ExpectAtHome(jack);
}

TEST_F(SolitaireInterruptionTest, ACardFliesBackWhenAScreenTakesTheFinger)
{
    StartWith(InOrder());
    const auto deal = _table->State();
    const Card jack = HoldJackOverQueen();
    Input::CancelTouches(); // as every screen does that opens
    Advance(0.3);
    MoveFinger({500, 500});
    ReleaseAt(TargetPlaceOf(Column(5)));
    Advance(0.3);
    EXPECT_EQ(_table->State(), deal);
    ExpectAtHome(jack);
    EXPECT_FALSE(_game->InputLock().IsLocked());
}

TEST_F(SolitaireInterruptionTest, AFingerThatSlidesOnTheStockStillDraws)
{
    StartWith(InOrder());
    const Vector2 stock = PlaceOf(_table->PackDeck()->GetTopCard());
    Drag(stock, stock + Vector2{0.04f, 0} * Screen::Width());
    Advance(0.4);
    EXPECT_EQ(_table->WasteDeck()->CardsCount(), 1);
}

TEST_F(SolitaireInterruptionTest, ACardFollowsTheFingerWhileTheLastOneStillFlies)
{
    StartWith(InOrder());
    const Card jack = Column(2)->GetTopCard();
    TapAt(TouchPlaceOf(Column(5)->GetTopCard())); // the queen flies to the king
    Drag(PlaceOf(jack), PlaceOf(Column(1)), 0.4);
    EXPECT_EQ(Column(1)->GetTopCard(), jack);
}

TEST_F(SolitaireInterruptionTest, ACardThatIsCoveredMeanwhileStaysOnItsFoundation)
{
    StartWith(FriendlyDeal);
    TapCard(Column(2)->GetTopCard());
    TapCard(Column(2)->GetTopCard());
    const Deck clubs = _table->AceDeckArray()[1];
    const Card ace = clubs->GetTopCard();
    TapAt(TouchPlaceOf(Column(4)->GetTopCard())); // the two flies to the ace
    Drag(PlaceOf(clubs), {500, 500}, 0.4);
    EXPECT_EQ(clubs->CardsCount(), 2);
    ExpectAtHome(ace);
    ExpectAtHome(clubs->GetTopCard());
}

TEST_F(SolitaireInterruptionTest, NothingElseHappensWhileACardIsHeld)
{
    StartWith(InOrder());
    TapCard(_table->PackDeck()->GetTopCard());
    const auto table = _table->State();
    HoldJackOverQueen();
    for (const char* icon : {"icon_undo", "icon_hint", "icon_shuffle", "icon_auto"})
        Scenes::Root().FindChild(icon)->FindInParents<Button>()->Clicked().Raise();
    _table->OnClickPack();
    Advance(1);
    EXPECT_EQ(_table->State(), table);

    ReleaseAt(TargetPlaceOf(Column(5)));
    EXPECT_EQ(Column(5)->CardsCount(), 6);
}

TEST_F(SolitaireInterruptionTest, AHeldCardStaysInTheHandWhenTheBannerComes)
{
    StartWith(InOrder());
    const Card jack = HoldJackOverQueen();
    const Vector3 place = jack->Object().Position();
    ControllerManager::Instance->AdvertisementController->OnBannerAdLoaded.Raise();
    Frame();
    EXPECT_EQ(jack->Object().Position(), place);
}

TEST_F(SolitaireInterruptionTest, ANewDealEndsWhateverRuns)
{
    const struct
    {
        const char* name;
        std::function<void()> start;
    } cases[]{
        {"auto-complete", [this] { Press("icon_auto"); }},
        {"a hint", [this] { Press("icon_hint"); }},
        {"a shuffle", [this] { _game->_minigameSolitaireMoveController->ExecuteShuffleMove(); }},
        {"a deal", [this] { _game->ReplayGame(false); }},
        {"a drag", [this] { PressAt(PlaceOf(Column(1)->GetTopCard())), MoveFinger({500, 500}), MoveFinger({400, 500}); }},
    };
    for (const auto& c : cases)
    {
        StartWith(FriendlyDeal);
        c.start();
        Frames(5);
        _game->ReplayGame(false);
        const auto deal = _table->State();
        Advance(5);
        EXPECT_EQ(_table->State(), deal) << c.name;
        EXPECT_EQ(Steps(), 0) << c.name;
        EXPECT_FALSE(_game->InputLock().IsLocked()) << c.name;
        for (const Card& card : _table->CardsArray)
            ExpectAtHome(card);
        ReleaseAt({400, 500});
    }
}

TEST_F(SolitaireInterruptionTest, AutoCompleteIsNotOfferedWhileItRuns)
{
    StartWith(FriendlyDeal);
    Press("icon_auto");
    _game->UpdateGameSettings();
    EXPECT_FALSE(Scenes::Root().FindChild("icon_auto")->IsActive());
    Advance(5);
    EXPECT_EQ(Steps(), 28);
}

TEST_F(SolitaireInterruptionTest, AutoCompleteBeginsAtOnceAlsoWhileACardFlies)
{
    StartWith(FriendlyDeal);
    TapAt(TouchPlaceOf(_table->CardOf(solitaire::FindMoves(_table->State()).toAceDecks.front().card)));
    Tap(*Scenes::Root().FindChild("icon_auto"));
    TapAt(PlaceOf(_table->PackDeck()));
    Advance(4);
    EXPECT_EQ(_table->PackDeck()->CardsCount(), 24) << "it plays by itself";
}

TEST_F(SolitaireInterruptionTest, NothingCountsBetweenTheLastCardAndTheLevelEnd)
{
    PlayToTheLastCard();
    TapAt(PlaceOf(_table->WasteDeck()->GetTopCard()));
    while (_table->IsAnyAnimationActive())
        Frame();
    const auto won = _table->State();
    TapAt(PlaceOf(_table->AceDeckArray()[0]->GetTopCard()));
    TapAt(PlaceOf(_table->PackDeck()));
    Tap(*Scenes::Root().FindChild("icon_undo"));
    EXPECT_EQ(_table->State(), won);

    _game->ReplayGame(false);
    Advance(3);
    EXPECT_EQ(_levelEnd->ShownCount, 0);
}

TEST_F(SolitaireInterruptionTest, AHintFromAWasteOfTwoReturnsToItsPlace)
{
    StartWith(FriendlyDeal);
    _user->SetIsShowThreeWasteCardsActive(true);
    _game->UpdateGameSettings();
    Press("icon_auto");
    Advance(5);
    TapCard(_table->PackDeck()->GetTopCard());
    TapCard(_table->PackDeck()->GetTopCard());
    const Card card = _table->WasteDeck()->GetTopCard();
    const Vector3 place = card->Object().Position();
    Press("icon_hint");
    EXPECT_GT(Distance(card->Object().Position(), place), 1);
    Advance(1.2);
    EXPECT_LT(Distance(card->Object().Position(), place), 0.1f);

    Press("icon_hint");
    _game->UpdateGameSettings();
    EXPECT_LT(Distance(card->Object().Position(), place), 0.1f);
    EXPECT_FALSE(_game->InputLock().IsLocked());
}
