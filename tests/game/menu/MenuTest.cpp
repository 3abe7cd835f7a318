#include "backend/requests/ConnectivityProbe.h"
#include "menu/store/StoreMenuPage.h"
#include "menu/strip/MenuUIScroll.h"
#include "pets/offers/ExclamationMarkController.h"
#include "plugins/providers/ServiceJournal.h"
#include "tests/game/menu/MenuFixture.h"

using MenuTest = MenuFixture;

TEST_F(MenuTest, ShowsTheGameToPlayAndWhatThePlayerHas)
{
    OpenMenu();
    EXPECT_TRUE(Sees("Solitaire"));
    EXPECT_TRUE(Sees("0/1000"));
    EXPECT_EQ(Menu().MenuGoldBarUI->Icons->Number(), 0);
    Player().SetGold(500);
    Player().SetCrystal(1200);
    EXPECT_TRUE(Sees("500"));
    EXPECT_TRUE(Sees("1200"));
    EXPECT_FALSE(Menu()._eggExclamationMark->IsVisible()) << "not in the first visit";

    OpenMenu();
    EXPECT_TRUE(Menu()._eggExclamationMark->IsVisible());
    ControllerManager::Instance->ExclamationMarkController->IncreaseShowEggExclamationMarkMinCrystalAmount();
    EXPECT_FALSE(Menu()._eggExclamationMark->IsVisible()) << "the player has seen this egg";
    Tap("Egg");
    EXPECT_EQ(Menu().CurrentMenuPage(), MenuPages::StoreMenu);

    GoTo(MenuPages::MainMenu);
    Tap("Play");
    Advance(2);
    EXPECT_EQ(Scenes::ActiveName(), "MinigameSolitaireScene");
}

TEST_F(MenuTest, EggLeadsToTheEggsWhateverWasLastLookedAtInTheStore)
{
    OpenMenu();
    GoTo(MenuPages::StoreMenu);
    const auto offers = Find<StoreMenuPage>()->_storeScrollRect;
    offers->SetNormalizedPosition({0, 0});
    GoTo(MenuPages::MainMenu);
    Tap("Egg");
    EXPECT_FLOAT_EQ(offers->NormalizedPosition().y, 1);
}

TEST_F(MenuTest, CountsThePetThatHatchesOffline)
{
    OpenMenu();
    EXPECT_TRUE(Sees("0 Pet"));
    Player().SetIsFreeBronzeEggClaimable(false);
    EXPECT_TRUE(Sees("1 Pet"));
}

TEST_F(MenuTest, GlidesToThePageOfAButton)
{
    OpenMenu();
    Tap(Menu()._bottomBar->_bottomBarMenuScrollItemUIList[4]);
    Advance(0.4);
    EXPECT_NE(Menu()._scrollRectTransform->AnchoredPosition().x, -2160);
    Advance(0.45);
    EXPECT_EQ(Menu()._scrollRectTransform->AnchoredPosition().x, -2160);
    const float places[] = {-450, -270, -90, 90, 360};
    for (int i = 0; i < MenuPageCount; ++i)
        EXPECT_NEAR(Menu()._bottomBar->_bottomBarMenuScrollItemUIList[i]->Object().LocalPosition().x, places[i], 0.01f);
    EXPECT_NEAR(Menu()._bottomBar->_indicator->AnchoredPosition().x, 360, 0.01f);

    // Another window: all stands right at once.
    Screen::SetNative({1536, 2048}, {{0, 0}, {1536, 2048}});
    Frame();
    EXPECT_NEAR(Menu()._scrollRectTransform->AnchoredPosition().x, -2880, 1);
    EXPECT_NEAR(Menu()._bottomBar->_bottomBarMenuScrollItemUIList[4]->Object().LocalPosition().x, 480, 1);
}

TEST_F(MenuTest, FollowsAFingerWhenItMay)
{
    OpenMenu();
    int starts = 0;
    int ends = 0;
    Menu().OnScrollPageStart.Subscribe([&] { ++starts; });
    Menu().OnScrollPageEnd.Subscribe([&] { ++ends; });
    const Vector2 screen = Screen::Size();
    const auto swipe = [&](float from, float to)
    {
        Drag({screen.x * from, screen.y / 2}, {screen.x * to, screen.y / 2}, 0.5);
        Advance(1);
    };

    swipe(0.9f, 0.2f);
    EXPECT_EQ(Menu().CurrentMenuPage(), MenuPages::MainMenu) << "pages change by buttons";
    Menu()._menuUIScroll->SetEnabled(true);
    swipe(0.9f, 0.2f);
    EXPECT_EQ(Menu().CurrentMenuPage(), MenuPages::GamesMenu);
    swipe(0.9f, 0.2f);
    swipe(0.9f, 0.2f);
    EXPECT_EQ(Menu().CurrentMenuPage(), MenuPages::LeaderboardMenu);
    EXPECT_NEAR(Menu()._scrollRectTransform->AnchoredPosition().x, -2160, 1);
    EXPECT_EQ(starts, 3);
    EXPECT_EQ(ends, 3);

    ControllerManager::Instance->PageController->ShowPetInventoryPage({});
    swipe(0.1f, 0.8f);
    EXPECT_EQ(Menu().CurrentMenuPage(), MenuPages::LeaderboardMenu) << "a page lies over the menu";
}

TEST_F(MenuTest, ReportsReturningPlayersOnce)
{
    StartAndArrive();
    constexpr int day = 24 * 60 * 60;
    Player().SetRegisterTimestamp(static_cast<int>(DeviceClock::UtcSeconds()) - 40 * day);
    std::string sent;
    Subscription listening = ServiceJournal::Written().Subscribe([&](const std::string& line)
    {
        const auto start = line.find("\"retention");
        if (start != std::string::npos && line.find("\"analytics\"") != std::string::npos)
            sent += line.substr(start + 10, line.find('"', start + 1) - start - 10) + " ";
    });
    OpenMenu();
    EXPECT_EQ(sent, "1 2 3 4 5 6 7 14 30 ");
    OpenMenu();
    EXPECT_EQ(sent, "1 2 3 4 5 6 7 14 30 ");
    listening.End();
}

TEST_F(MenuTest, CountsTheDaysCrystalsAndThenTheTime)
{
    constexpr int midnight = 1'700'006'400;
    ConnectivityProbe::Set(true);
    DeviceClock::Set(midnight - 5 * 3600);
    StartAndArrive();
    const auto pet = std::make_shared<PetDTO>(*Player().GetEquippedPet());
    pet->petId = "two stars";
    pet->star = 2;
    Player().AddPetToPetInventory(pet);
    OpenMenu();
    Player().SetCollectedCrystalAmount(350);
    EXPECT_TRUE(Sees("350/1000"));
    Player().SetEquippedPet(pet);
    EXPECT_TRUE(Sees("350/2000"));
    EXPECT_NEAR(Menu().MenuDailyLimitBarUI->_progressFillForegroundImage->Share(), 0.175f, 0.001f);

    DeviceClock::Set(midnight - 3725);
    Player().SetCollectedCrystalAmount(2000);
    EXPECT_TRUE(Sees("01:02:05"));
    DeviceClock::Set(midnight - 65);
    Advance(2);
    EXPECT_TRUE(Sees("01:04") || Sees("01:03"));
    DeviceClock::Set(midnight);
    Advance(1.1);
    EXPECT_TRUE(Sees("0/2000"));
    ConnectivityProbe::UseSystem();
}
