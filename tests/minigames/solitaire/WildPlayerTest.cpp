#include <cstdlib>
#include <random>

#include "engine/input/Input.h"
#include "minigames/solitaire/screens/MinigameSolitaireNewGameUI.h"
#include "minigames/solitaire/settings/MinigameSolitaireSettingsUI.h"
#include "tests/minigames/solitaire/SolitaireFixture.h"

// A child with the phone: taps and drags with two fingers wherever something may be, while banners come,
// options change and the app is left. Whatever it does, the table stays one that the rules allow.
class SolitaireWildPlayerTest : public SolitaireFixture
{
protected:
    static constexpr int FramesOfAMinute = 3600;

    int Any(int below) { return std::uniform_int_distribution(0, below - 1)(_random); }

    Vector2 AnyPlace()
    {
        if (Any(4) == 0)
            return {static_cast<float>(Any(1080)), static_cast<float>(Any(1920))};
        if (Any(3) == 0)
            return PlaceOf(ui::Parent(_table->AllDeckArray[Any(solitaire::DeckCount)]));
        return TouchPlaceOf(_table->CardsArray[Any(solitaire::CardCount)]);
    }

    struct Finger
    {
        int framesLeft = 0; // until it is lifted
        Vector2 place;
        Vector2 target;
    };

    void PutDown(Finger& finger)
    {
        finger.framesLeft = 2 + Any(15);
        finger.place = AnyPlace();
        finger.target = Any(2) == 0 ? finger.place : AnyPlace();

        // Even a child makes a proper move now and then.
        const auto moves = solitaire::FindMoves(_table->State()).all;
        if (moves.empty() || Any(2) == 0)
            return;
        const auto& move = moves[Any(static_cast<int>(moves.size()))];
        finger.place = TouchPlaceOf(_table->CardOf(move.card));
        finger.target = TargetPlaceOf(_table->AllDeckArray[move.target]);
    }

    void MoveFinger(int number)
    {
        Finger& finger = _fingers[number];
        if (finger.framesLeft == 0 && Any(6) == 0)
        {
            PutDown(finger);
            Input::Press(number, finger.place);
        }
        else if (finger.framesLeft > 0)
        {
            finger.place = Lerp(finger.place, finger.target, 0.4f);
            --finger.framesLeft > 0 ? Input::Move(number, finger.place) : Input::Release(number, finger.place);
        }
    }

    void PressAnyButton()
    {
        static constexpr std::array Icons{"icon_undo", "icon_hint", "icon_shuffle", "icon_auto"};
        const auto button = Scenes::Root().FindChild(Icons[Any(Icons.size())])->FindInParents<Button>();
        button->Click();
    }

    void LetSomethingHappen()
    {
        switch (Any(6))
        {
        case 0:
            return ControllerManager::Instance->AdvertisementController->OnBannerAdLoaded.Raise();
        case 1:
            _user->SetIsDealThreeCardsActive(Any(2));
            _user->SetIsShowThreeWasteCardsActive(Any(2));
            _user->SetIsLeftHandedModeActive(Any(2));
            return _game->UpdateGameSettings();
        case 2:
            _fingers = {};
            return StayAway(5);
        case 3:
            if (Any(5) == 0 && !_game->IsWinPending())
                _game->ReplayGame(Any(2));
            return;
        default:
            return PressAnyButton();
        }
    }

    static bool IsAllowed(const solitaire::Table& table)
    {
        for (int number = 0; number < solitaire::DeckCount; ++number)
        {
            const auto& deck = table.decks[number];
            for (std::size_t i = 0; i < deck.size(); ++i)
            {
                if (number == solitaire::PackDeck ? deck[i].isFaceUp
                                                  : !deck[i].isFaceUp && !solitaire::IsBottomDeck(number))
                    return false;
                const solitaire::Card* below = i > 0 ? &deck[i - 1] : nullptr;
                const bool isOnOther =
                    solitaire::IsAceDeck(number) || (below && below->isFaceUp && solitaire::IsBottomDeck(number));
                if (isOnOther && !solitaire::Accepts(solitaire::TypeOf(number), below, deck[i].number, true))
                    return false;
            }
            if (solitaire::IsBottomDeck(number) && !deck.empty() && !deck.back().isFaceUp)
                return false;
        }
        return table.HoldsEveryCard();
    }

    void CloseMenus()
    {
        Frame();
        if (const auto newGame = Scenes::Root().FindActiveInChildren<MinigameSolitaireNewGameUI>())
            newGame->HideUI();
        if (const auto settings = Scenes::Root().FindActiveInChildren<MinigameSolitaireSettingsUI>())
            settings->HideUI();
    }

    // Once nobody touches it, every card comes to lie where it belongs.
    void ExpectRest()
    {
        for (int number : {0, 1})
            if (std::exchange(_fingers[number].framesLeft, 0) > 0)
                Input::Release(number, _fingers[number].place);
        CloseMenus();
        Advance(12);
        EXPECT_FALSE(_table->IsAnyAnimationActive());
        EXPECT_EQ(_game->InputLock().IsLocked(), _table->State().IsWon());
        for (const Card& card : _table->CardsArray)
        {
            EXPECT_LT(Distance(card->Object().Position(), card->Deck->GetCardPosition(card)), 0.1f) << card->CardNumber;
            EXPECT_EQ(card->BackgroundImage->Object().LocalAngles().y, 0);
            EXPECT_FALSE(card->GlowImage->Object().IsActiveSelf());
            EXPECT_TRUE(card->BackgroundImage->TakesTouches);
        }
    }

    std::mt19937 _random;
    std::array<Finger, 2> _fingers;
};

// WILD_GAMES in the environment asks for more of them.
TEST_F(SolitaireWildPlayerTest, NeverBreaksTheTable)
{
    const char* wanted = std::getenv("WILD_GAMES");
    const int games = wanted ? std::atoi(wanted) : 20;
    int game = 0;
    int moves = 0;
    int steps = 0;
    for (; game < games && !HasFailure(); ++game)
    {
        SCOPED_TRACE("game " + std::to_string(game));
        _random.seed(game);
        Random::Seed(game);
        Start();
        _user->SetIsFirstRateUsShown(true);
        for (int frame = 0; frame < FramesOfAMinute && !HasFailure(); ++frame)
        {
            MoveFinger(0);
            MoveFinger(1);
            if (Any(200) == 0)
                LetSomethingHappen();
            Frame();
            ASSERT_TRUE(IsAllowed(_table->State())) << "in frame " << frame;
            moves += Steps() > std::exchange(steps, Steps());
        }
        ExpectRest();
    }
    std::printf("%d games, %d moves\n", game, moves);
}
