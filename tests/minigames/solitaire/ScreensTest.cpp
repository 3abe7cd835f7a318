#include "foundation/ui/screens/WarningController.h"
#include "minigames/solitaire/screens/MinigameSolitaireLevelEndUI.h"
#include "minigames/solitaire/screens/MinigameSolitaireNewGameUI.h"
#include "minigames/solitaire/screens/MinigameSolitaireRateUsUI.h"
#include "minigames/solitaire/settings/MinigameSolitaireSettingsUI.h"
#include "minigames/solitaire/settings/MinigameSolitaireStatsUI.h"
#include "services/review/ReviewService.h"
#include "tests/minigames/solitaire/SolitaireFixture.h"

// The panels over the table.
class SolitaireScreensTest : public SolitaireFixture
{
protected:
    template <class Screen>
    static Ref<Screen> Panel()
    {
        return Scenes::Root().FindInChildren<Screen>();
    }
    template <class Screen>
    static bool IsShown()
    {
        return Panel<Screen>()->Object().IsActive();
    }

    void WinWith(Ref<MinigameSolitaireLevelEndUI> levelEnd)
    {
        _game->_minigameSolitaireLevelEndUI = levelEnd;
        TapAt(PlaceOf(_table->WasteDeck()->GetTopCard()));
        Advance(2);
    }
    void TapAndWait(const std::string& label)
    {
        Tap(label);
        Advance(2);
    }
};

TEST_F(SolitaireScreensTest, TheLevelEndShowsTheGameBesideTheBests)
{
    PlayToTheLastCard();
    ControllerManager::Instance->GameStatsInfoController->SetGameStatsInfo(9999, 200, 7265);
    WinWith(Panel<MinigameSolitaireLevelEndUI>());

    const auto levelEnd = Find<MinigameSolitaireLevelEndUI>();
    EXPECT_EQ(levelEnd->_currentScoreText->GetText(), std::to_string(Score()));
    EXPECT_EQ(levelEnd->_bestScoreText->GetText(), "9999");
    EXPECT_EQ(levelEnd->_currentMoveCountText->GetText(), "76");
    EXPECT_EQ(levelEnd->_bestMoveCountText->GetText(), "76");
    EXPECT_EQ(levelEnd->_bestTimeText->GetText(), levelEnd->_currentTimeText->GetText());

    TapAndWait("Replay");
    EXPECT_FALSE(IsShown<MinigameSolitaireLevelEndUI>());
    EXPECT_EQ(_table->State(), solitaire::Table::Deal(FriendlyDeal));
    EXPECT_EQ(_user->GetMinigameSolitaireReplayCount(), 1);
}

TEST_F(SolitaireScreensTest, TheNewGameMenuDealsOrLetsGoOn)
{
    StartWith(InOrder());
    const auto deal = _table->State();
    Press("icon_new");
    TapCard(_table->PackDeck()->GetTopCard()); // is as good as a tap beside the menu
    EXPECT_FALSE(IsShown<MinigameSolitaireNewGameUI>());
    EXPECT_EQ(_table->State(), deal);
    TapCard(_table->PackDeck()->GetTopCard());
    EXPECT_EQ(Steps(), 1);

    Press("icon_new");
    TapAndWait("Replay");
    EXPECT_EQ(_table->State(), deal);
    EXPECT_EQ(Steps(), 0);

    Press("icon_new");
    TapAndWait("New game");
    EXPECT_NE(_table->State(), deal);
    EXPECT_FALSE(_game->InputLock().IsLocked());
    EXPECT_EQ(_user->GetMinigameSolitaireReplayCount(), 1);
    EXPECT_EQ(_user->GetMinigameSolitairePlayCount(), 2);
}

TEST_F(SolitaireScreensTest, WhoWantsNoNewGamePlaysAboutWithTheWonOne)
{
    PlayToTheLastCard();
    WinWith(Panel<MinigameSolitaireLevelEndUI>());
    PressKey("Back");
    Press("icon_new");
    PressKey("Back");

    const Card king = _table->AceDeckArray()[0]->GetTopCard();
    TapCard(king);
    EXPECT_EQ(king->Deck, Column(1));
    TapCard(king);
    Advance(1);
    EXPECT_TRUE(_table->State().IsWon());
    EXPECT_FALSE(IsShown<MinigameSolitaireLevelEndUI>());
    EXPECT_EQ(_user->GetMinigameSolitairePlayCount(), 1);
    EXPECT_FALSE(_game->InputLock().IsLocked());
    const int score = Score();
    Advance(15);
    EXPECT_EQ(Score(), score) << "the clock stands still";
}

TEST_F(SolitaireScreensTest, NoMenuOpensBetweenTheLastCardAndTheLevelEnd)
{
    PlayToTheLastCard();
    TapAt(PlaceOf(_table->WasteDeck()->GetTopCard()));
    for (const char* icon : {"icon_new", "icon_settings"})
        Tap(*Scenes::Root().FindChild(icon));
    EXPECT_FALSE(IsShown<MinigameSolitaireNewGameUI>());
    EXPECT_FALSE(IsShown<MinigameSolitaireSettingsUI>());
}

TEST_F(SolitaireScreensTest, OnlyTheLevelEndIsThereAfterAWinBehindTheSettings)
{
    PlayToTheLastCard();
    _game->_minigameSolitaireLevelEndUI = Panel<MinigameSolitaireLevelEndUI>();
    Press("icon_settings");
    TapAndWait("My stats");
    _game->_autoCompleteComponent->CompleteGame();
    Advance(2);
    EXPECT_TRUE(IsShown<MinigameSolitaireLevelEndUI>());
    EXPECT_FALSE(IsShown<MinigameSolitaireSettingsUI>());
    EXPECT_FALSE(IsShown<MinigameSolitaireStatsUI>());
    TapAndWait("New game");
    EXPECT_FALSE(_game->InputLock().IsLocked());
}

TEST_F(SolitaireScreensTest, SettingsReachTheGameWhenTheyClose)
{
    StartWith(InOrder());
    const float stock = _table->PackDeck()->Object().Position().x;
    Press("icon_settings");
    const auto settings = Find<MinigameSolitaireSettingsUI>();
    Tap(settings->_dealThreeCardsSwitchButton);
    Tap(settings->_leftHandedModeSwitchButton);
    EXPECT_TRUE(_user->GetIsDealThreeCardsActive());
    EXPECT_EQ(_game->DeckRule(), DeckRule::ONE_RULE);
    EXPECT_EQ(_table->PackDeck()->Object().Position().x, stock);

    Tap(*settings->Object().FindChild("sign_back"));
    EXPECT_EQ(_game->DeckRule(), DeckRule::THREE_RULE);
    EXPECT_LT(_table->PackDeck()->Object().Position().x, 0);
    TapCard(_table->PackDeck()->GetTopCard());
    EXPECT_EQ(_table->WasteDeck()->CardsCount(), 3);
}

TEST_F(SolitaireScreensTest, SwitchesShowWhatIsSet)
{
    StartWith(InOrder());
    _user->SetIsShowThreeWasteCardsActive(true);
    Press("icon_settings");
    const auto settings = Find<MinigameSolitaireSettingsUI>();
    EXPECT_TRUE(settings->_soundSwitchButton->IsOn());
    EXPECT_TRUE(settings->_showThreeWasteCardsSwitchButton->IsOn());
    EXPECT_FALSE(settings->_dealThreeCardsSwitchButton->IsOn());

    Tap(settings->_soundSwitchButton);
    EXPECT_TRUE(ControllerManager::Instance->SettingsController->IsAudioMuted());
    EXPECT_FALSE(settings->_soundSwitchButton->IsOn());
    EXPECT_EQ(settings->_soundImage->GetSprite(), settings->_soundOffSprite);
}

TEST_F(SolitaireScreensTest, StatisticsShowADashWhereThereIsNone)
{
    StartWith(InOrder());
    ControllerManager::Instance->GameStatsInfoController->SetGameStatsInfo(641, 112, 232);
    Press("icon_settings");
    TapAndWait("My stats");
    for (const char* best : {"641", "112", "03:52"})
        EXPECT_TRUE(Sees(best)) << best;
    Tap("Reset data");
    EXPECT_FALSE(Sees("641"));
    EXPECT_TRUE(Sees("-"));
    Tap("Done");
    EXPECT_FALSE(IsShown<MinigameSolitaireStatsUI>());
    EXPECT_TRUE(IsShown<MinigameSolitaireSettingsUI>());
}

TEST_F(SolitaireScreensTest, TheBackKeyClosesThePanelInFront)
{
    StartWith(InOrder());
    Press("icon_settings");
    TapAndWait("My stats");
    PressKey("Back");
    EXPECT_FALSE(IsShown<MinigameSolitaireStatsUI>());
    EXPECT_TRUE(IsShown<MinigameSolitaireSettingsUI>());
    PressKey("Back");
    EXPECT_FALSE(IsShown<MinigameSolitaireSettingsUI>());

    Press("icon_new");
    PressKey("Back");
    EXPECT_FALSE(IsShown<MinigameSolitaireNewGameUI>());
    EXPECT_FALSE(_game->InputLock().IsLocked());
}

TEST_F(SolitaireScreensTest, TheBackKeyIsForAWarningInFront)
{
    StartWith(InOrder());
    const auto warnings = ControllerManager::Instance->Add(&ControllerManager::WarningController);
    warnings->_restartWarning = Template("Restart", [](SceneObject& parent) { return parent.AddChild("Restart").Add<Warning>(); });
    Press("icon_settings");
    warnings->ShowRestartWarning({});
    PressKey("Back");
    EXPECT_TRUE(IsShown<MinigameSolitaireSettingsUI>());
    warnings->CloseActiveWarning(true);
    PressKey("Back");
    EXPECT_FALSE(IsShown<MinigameSolitaireSettingsUI>());
}

namespace
{
class CountingReview : public ReviewService
{
public:
    static inline int ShownCount = 0;

    void RequestReviewFlow(Callback<bool, const std::string&> onEnd) override { onEnd(true, "review"); }
    void LaunchReviewFlow(const std::string&, Callback<bool> onEnd) override
    {
        ++ShownCount;
        onEnd(true);
    }
};
} // namespace

TEST_F(SolitaireScreensTest, TheThirdReplayAsksOnceForARating)
{
    const struct { const char* name; int stars; bool isRated; int reviews; } answers[] = {
        {"three stars", 3, true, 0},
        {"four stars", 4, true, 1},
        {"the rate button", 0, true, 1},
        {"closing", -1, false, 0},
    };
    for (const auto& answer : answers)
    {
        Preferences::DeleteAll();
        StartWith(InOrder());
        ControllerManager::Instance->AndroidInAppReviewController->_service = std::make_unique<CountingReview>();
        CountingReview::ShownCount = 0;
        for (int replay = 1; replay <= 3; ++replay)
        {
            EXPECT_FALSE(IsShown<MinigameSolitaireRateUsUI>()) << answer.name;
            _game->ReplayGame(true);
            Advance(3);
        }
        const auto rateUs = Find<MinigameSolitaireRateUsUI>();
        EXPECT_TRUE(_game->InputLock().IsLocked());

        if (answer.stars > 0)
            Tap(rateUs->_rating->_fillStars[answer.stars - 1]);
        else if (answer.stars == 0)
            Tap("Rate");
        else
            Tap(*rateUs->Object().FindChild("close"));
        Frames(2);
        EXPECT_FALSE(IsShown<MinigameSolitaireRateUsUI>()) << answer.name;
        EXPECT_FALSE(_game->InputLock().IsLocked()) << answer.name;
        EXPECT_EQ(_user->GetIsGameRated(), answer.isRated) << answer.name;
        EXPECT_EQ(CountingReview::ShownCount, answer.reviews) << answer.name;

        _game->ReplayGame(true);
        Advance(3);
        EXPECT_FALSE(IsShown<MinigameSolitaireRateUsUI>()) << answer.name;
    }
}
