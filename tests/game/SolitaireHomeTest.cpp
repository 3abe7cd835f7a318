#include "app/loading/SceneLoadingController.h"
#include "foundation/ui/screens/PopupController.h"
#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"
#include "minigames/solitaire/screens/MinigameSolitaireNewGameUI.h"
#include "minigames/solitaire/screens/MinigameSolitaireRateUsUI.h"
#include "minigames/solitaire/table/MinigameSolitaireCardController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"
#include "services/advertising/AdvertisementController.h"
#include "services/advertising/provider/TestAd.h"
#include "tests/game/StartUpFixture.h"
#include "tests/minigames/solitaire/FriendlyDeal.h"

namespace
{
// From the card table to the menu and back.
class SolitaireHomeTest : public StartUpFixture
{
protected:
    void OpenTable()
    {
        MinigameSolitaireSceneController::ForcedDealOrder = FriendlyDeal;
        StartAndArrive();
        _opened.clear();
        ControllerManager::Instance->SceneLoadingController->SceneChanging.Subscribe(
            [this](const std::string& last, const std::string& next)
            {
                _opened += next + " ";
                if (last == "MinigameSolitaireScene")
                    _tableLeft = Table();
            });
        _game = Find<MinigameSolitaireSceneController>();
    }

    solitaire::Table Table() const { return _game->_cardLogic->State(); }
    Vector2 TopCardOf(int column) const { return PlaceOf(_game->_cardLogic->BottomDeckArray()[column]->GetTopCard()); }
    void Press(const std::string& icon) { Tap(*Scenes::Root().FindChild(icon)); }

    void PlayFromMenu()
    {
        ASSERT_EQ(Scenes::ActiveName(), "MenuScene");
        Tap("Play");
        Advance(1.5);
        _game = Find<MinigameSolitaireSceneController>();
    }

    Ref<MinigameSolitaireSceneController> _game;
    std::string _opened;
    solitaire::Table _tableLeft;
};
} // namespace

TEST_F(SolitaireHomeTest, TheSameCardsWaitWheneverThePlayerWent)
{
    const struct
    {
        const char* name;
        std::function<void()> begin;
    } cases[]{
        {"at rest", [] {}},
        {"a card flies", [this] { TapAt(TopCardOf(1)); }},
        {"a card is held", [this] { PressAt(TopCardOf(1)), MoveFinger({500, 500}), MoveFinger({400, 500}); }},
        {"a hint", [this] { Press("icon_hint"); }},
        {"auto-complete", [this] { Press("icon_auto"); }},
        {"a deal", [this] { _game->ReplayGame(false); }},
        {"a shuffle", [this] { _game->_minigameSolitaireMoveController->ExecuteShuffleMove(); }},
    };
    for (const auto& c : cases)
    {
        SCOPED_TRACE(c.name);
        OpenTable();
        Advance(3);
        c.begin();
        Frames(5);
        for (int i = 0; i < 20; ++i) // as impatient people do
            PressKey("Back");
        ReleaseAt({400, 500});
        Advance(2);
        EXPECT_EQ(_opened, "MenuScene ");

        PlayFromMenu();
        EXPECT_EQ(Table(), _tableLeft);
        EXPECT_FALSE(_game->InputLock().IsLocked());
    }
}

TEST_F(SolitaireHomeTest, TheKeyIsForWhatLiesOverTheTable)
{
    OpenTable();
    Advance(3);
    Press("icon_new");
    PressKey("Back"); // it is still opening
    Advance(0.5);
    PressKey("Back");
    EXPECT_FALSE(FindActive<MinigameSolitaireNewGameUI>());

    _game->_minigameSolitaireRateUsUI->ShowUI();
    Advance(0.5);
    PressKey("Back");
    EXPECT_FALSE(FindActive<MinigameSolitaireRateUsUI>());

    ControllerManager::Instance->PopupController->ShowSettingsPopup({});
    Advance(0.5);
    PressKey("Back");
    EXPECT_FALSE(ControllerManager::Instance->PopupController->IsPopupActive());
    Advance(1);
    EXPECT_EQ(_opened, "");
}

TEST_F(SolitaireHomeTest, ADealThatWaitsForAnAdIsntLost)
{
    OpenTable();
    Player().IncreaseMinigameTotalPlayCount();
    Advance(75);
    ASSERT_TRUE(ControllerManager::Instance->AdvertisementController->IsInterstitialLoaded());
    const auto last = Table();
    _game->ReplayGame(false);
    PressKey("Back"); // the ad is on its way
    Advance(1);
    PressKey("Back");
    FindActive<TestAd>()->OnCloseButtonClicked();
    Advance(3);
    EXPECT_EQ(_opened, "");
    EXPECT_NE(Table(), last);
}

TEST_F(SolitaireHomeTest, AWonGameIsCountedBeforeThePlayerGoes)
{
    OpenTable();
    Advance(3);
    const auto solve = [this]
    {
        Press("icon_auto");
        Advance(5);
        while (_game->_cardLogic->PackDeck()->HasCards())
        {
            _game->_cardLogic->OnClickPack();
            Advance(0.4);
            TapAt(PlaceOf(_game->_cardLogic->WasteDeck()->GetTopCard()));
            Advance(_game->_cardLogic->PackDeck()->HasCards() ? 0.4 : 0);
        }
    };
    solve();
    ASSERT_TRUE(_game->IsWinPending());
    PressKey("Back");
    Advance(2);
    EXPECT_EQ(_opened, "");
    PressKey("Back"); // closes the level end
    PressKey("Back");
    Advance(2);
    EXPECT_EQ(Player().GetMinigameSolitairePlayCount(), 1);
    PlayFromMenu();
    EXPECT_FALSE(Table().IsWon());
}
