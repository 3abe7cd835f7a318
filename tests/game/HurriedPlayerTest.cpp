// Somebody who taps everything twice, with two fingers at once, swipes off buttons, and leaves the app in the middle of
// it, while the back end is slow, refuses or isn't heard.
#include <algorithm>
#include <cstdlib>
#include <random>

#include "app/loading/SceneLoadingController.h"
#include "app/warnings/AppWarnings.h"
#include "backend/sync/ServerSyncController.h"
#include "economy/purchases/PurchaseController.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "foundation/ui/screens/AnyScreen.h"
#include "menu/strip/MenuUI.h"
#include "minigames/frame/boards/MinigameResultPopup.h"
#include "services/advertising/provider/TestAd.h"
#include "tests/game/OnlineGameFixture.h"

namespace
{
// What the back end knows of a player.
struct KnownPlayer
{
    std::string userId;
    int32_t crystals = 0;
    int32_t gold = 0;
    std::vector<PetDTO> pets;

    RECORD_FIELDS(userId, crystals, gold, pets)
};

// SEED=2 for another player.
int Seed()
{
    const char* seed = std::getenv("SEED");
    return seed ? std::atoi(seed) : 6;
}

class HurriedPlayerTest : public OnlineGameFixture
{
protected:
    void SetUp() override
    {
        OnlineGameFixture::SetUp();
        Replace([](ControllerManager&) {}); // with the usual time-outs
        std::string settings;
        ASSERT_TRUE(ReadFile(_server.SettingsFile(), settings));
        ASSERT_TRUE(ReplaceFile(DataFolder() + "/settings.json", settings));
        Set(R"("storeProvider":"simulated")");
        StartOnNewDevice();
        const auto store = ControllerManager::Instance->PurchaseController;
        ASSERT_TRUE(WaitFor([&] { return store->IsInitialized(); }));
        store->BuyProduct(ProductTypes::Crystal200000);
        ASSERT_TRUE(WaitFor([] { return Player().GetCrystal() > 0; }));
    }

    void TearDown() override
    {
        StarterScene::OtherFirstScene.clear();
        OnlineGameFixture::TearDown();
    }

    int Any(int below) { return std::uniform_int_distribution(0, below - 1)(_chance); }
    void Wait(double seconds)
    {
        WaitFor([] { return false; }, seconds);
    }

    // The middle of a button that can be touched.
    Vector2 AnyButton()
    {
        std::vector<Vector2> places{Screen::Size() / 2};
        World::VisitActive([&](Component& component)
        {
            if (!dynamic_cast<Button*>(&component))
                return;
            const Vector2 place = PlaceOf(component.Object());
            const bool isOnScreen = Rect{{0, 0}, Screen::Size()}.Contains(place);
            const auto element = UiPointers::ElementAt(place);
            if (isOnScreen && element && element->Object().IsInside(component.Object()))
                places.push_back(place);
        });
        return places[Any(static_cast<int>(places.size()))];
    }

    void TapWithTwoFingers(Vector2 one, Vector2 other)
    {
        Input::Press(0, one);
        Input::Press(1, other);
        Frame();
        Input::Release(0, one);
        Input::Release(1, other);
        Frame();
    }

    void DoAnything()
    {
        const int kind = Any(18);
        const Vector2 place = AnyButton();
        if (kind < 9)
            for (int taps = 1 + Any(3); taps > 0; --taps)
                TapAt(place), Frames(Any(15));
        else if (kind < 11)
            TapWithTwoFingers(place, AnyButton());
        else if (kind < 13)
            Drag(place, AnyButton(), 0.05 * (1 + Any(8)));
        else if (kind < 15)
            PressKey("Back");
        else if (kind == 15)
            StayAway(Any(3) > 0 ? 1 : 400);
        else if (kind == 16)
            SpoilAnswers();
        else if (Input::IsKeyboardWanted())
            Type("Momo"), PressKey("Return");
        if (const auto ad = FindActive<TestAd>(); ad && Any(3) == 0)
            ad->OnCloseButtonClicked();
        Wait(0.02 * Any(20));
    }

    void SpoilAnswers()
    {
        const char* faults[] = {"",         "* late 0.1 always", "* late 0.4 always", "* lost 3",
                                "* silent", "* status 500 2",    "* refuse 500 2"};
        _server.Spoil(faults[Any(std::size(faults))]);
        ConnectivityProbe::Set(Any(8) > 0);
    }

    void GoToMenu()
    {
        ControllerManager::Instance->SceneLoadingController->OpenScene(GameConstants::TOKEN_SCENE_NAME_MENU, true);
        Wait(2);
    }

    // The back key leaves every screen but a game's result, at the latest when the last time-outs are over.
    void LeaveAllScreens()
    {
        _server.Spoil("");
        ConnectivityProbe::Set(true);
        for (int i = 0; i < 40 && (IsAnyScreenShown() || FindActive<TestAd>()); ++i)
        {
            if (const auto ad = FindActive<TestAd>())
                ad->OnCloseButtonClicked();
            else if (const auto warning = FindActive<NoConnectionWarning>())
                Tap(warning->_messageText);
            else if (const auto result = FindActive<MinigameResultPopup>())
                Tap(result->_nextButton);
            else
                PressKey("Back");
            Wait(2);
        }
        EXPECT_FALSE(IsAnyScreenShown());
    }

    void ExpectMenuToWork()
    {
        const auto menu = Find<MenuUI>();
        EXPECT_EQ(menu->MenuCrystalBarUI->Icons->Number(), Player().GetCrystal());
        EXPECT_EQ(menu->MenuGoldBarUI->Icons->Number(), Player().GetGold());
        for (const char* page : {"Store", "Pets", "Games", "Home"})
        {
            Tap(*menu->_bottomBar->Object().FindChild(page));
            Advance(1);
            EXPECT_TRUE(Sees(page));
        }
    }

    // The next sign-in brings what lost answers have held back.
    void ExpectToOwnWhatTheBackEndKnows()
    {
        const auto sync = ControllerManager::Instance->ServerSyncController;
        ASSERT_TRUE(WaitFor([&] { return sync->IsServerFullySynced(); }, 400));
        StarterScene::OtherFirstScene = GameConstants::TOKEN_SCENE_NAME_MENU;
        Start();
        ASSERT_TRUE(WaitFor([] { return Player().IsUserAuthFlowCompleted(); }));
        Wait(10);

        const std::string settings = _server.SettingsFile();
        std::string state;
        std::vector<KnownPlayer> players;
        ASSERT_TRUE(ReadFile(settings.substr(0, settings.rfind('/')) + "/state.json", state));
        ASSERT_TRUE(FromJson(state, players));
        const auto known = std::ranges::find(players, Player().GetUserId(), &KnownPlayer::userId);
        ASSERT_NE(known, players.end());
        EXPECT_EQ(known->crystals, Player().GetCrystal());
        EXPECT_EQ(known->gold, Player().GetGold());
        EXPECT_EQ(static_cast<int>(known->pets.size()), Player().GetTotalPetsCount());
    }

    std::mt19937 _chance{static_cast<unsigned>(Seed())};
};
} // namespace

TEST_F(HurriedPlayerTest, LosesNothingAndIsNeverStuck)
{
    constexpr int visits = 5;
    for (int visit = 0; visit < visits; ++visit)
    {
        GoToMenu();
        if (const auto menu = FindActive<MenuUI>())
            menu->SetCurrentMenuPage(static_cast<MenuPages>(visit - 2));
        for (int i = 0; i < 40; ++i)
            DoAnything();
        LeaveAllScreens();
    }
    Wait(45); // for answers that nobody waits for any more
    GoToMenu();
    LeaveAllScreens();
    ExpectMenuToWork();
    ExpectToOwnWhatTheBackEndKnows();
}
