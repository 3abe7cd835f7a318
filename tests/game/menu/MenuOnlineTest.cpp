// The menu's pages and the back end.
#include <random>

#include "backend/sync/ServerSyncController.h"
#include "economy/CurrencyDataController.h"
#include "economy/DailyGiftController.h"
#include "economy/PowerUpController.h"
#include "economy/purchases/PurchaseController.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "menu/pages/InventoryMenuPage.h"
#include "menu/pages/MainMenuPage.h"
#include "menu/rewards/EarnPowerUpPopup.h"
#include "menu/store/DailyGiftOfferUI.h"
#include "menu/store/StoreMenuPage.h"
#include "menu/strip/MenuUI.h"
#include "pets/inventory/PetDataController.h"
#include "services/advertising/provider/TestAd.h"
#include "game/TrialMinigame.h"
#include "minigames/frame/bars/MinigameGoldBarUI.h"
#include "tests/game/OnlineGameFixture.h"

namespace
{
constexpr const char* PetPages = "user/getPetInventoryForwardWithPagination";

class MenuOnlineTest : public OnlineGameFixture
{
protected:
    void OpenPage(MenuPages page)
    {
        if (Scenes::ActiveName() != GameConstants::TOKEN_SCENE_NAME_MENU)
            Open(GameConstants::TOKEN_SCENE_NAME_MENU);
        Menu().SetCurrentMenuPage(page);
        Advance(1);
    }
    MenuUI& Menu() { return *Find<MenuUI>(); }

    void WatchAd()
    {
        Advance(1);
        const auto ad = Find<TestAd>();
        ASSERT_TRUE(ad);
        Advance(6);
        ad->OnCloseButtonClicked();
        Frames(2);
    }

    void StartWithStore()
    {
        std::string settings;
        ASSERT_TRUE(ReadFile(_server.SettingsFile(), settings));
        ASSERT_TRUE(ReplaceFile(DataFolder() + "/settings.json", settings));
        Set(R"("storeProvider":"simulated")");
        StartOnNewDevice();
        const auto& controllers = *ControllerManager::Instance;
        ASSERT_TRUE(WaitFor([&] { return controllers.PurchaseController->IsInitialized(); }));
    }

    // Paid for with crystals from the simulated store.
    void StartWithPets(int count)
    {
        StartWithStore();
        const auto& controllers = *ControllerManager::Instance;
        controllers.PurchaseController->BuyProduct(ProductTypes::Crystal200000);
        ASSERT_TRUE(WaitFor([] { return Player().GetCrystal() > 0; }));
        Player().SetIsFreeBronzeEggClaimable(false);
        for (int owned = 1; owned < count; ++owned)
        {
            controllers.PetDataController->OpenEgg(PetEggTypes::Bronze, {});
            ASSERT_TRUE(WaitFor([=] { return Player().GetTotalPetsCount() > owned; }));
        }
    }
};
} // namespace

TEST_F(MenuOnlineTest, ADayBringsFiveGifts)
{
    constexpr double noon = 1'700'049'600; // the day must not end before the gifts do
    DeviceClock::Set(noon);
    DeviceClock::SetUtcOffset(0);
    _server.Kill();
    _server.Start(noon);
    StartOnNewDevice();
    OpenPage(MenuPages::StoreMenu);
    Advance(75); // for an ad
    const auto gifts = Scenes::Root().FindAllInChildren<DailyGiftOfferUI>();
    ASSERT_EQ(gifts.size(), 3u);
    Tap(gifts[0]->_claimButton);
    ASSERT_TRUE(WaitFor([] { return Player().GetCrystal() == 100; }, 20));
    EXPECT_TRUE(gifts[0]->_timer->IsActive());

    for (const char* left : {"3", "2", "1"})
    {
        EXPECT_EQ(gifts[1]->_remainingUsagesCountText->GetText(), left);
        const int before = Player().GetCrystal();
        Tap(gifts[1]->_claimButton);
        PressKey("Back");
        WatchAd();
        ASSERT_TRUE(WaitFor([&] { return Player().GetCrystal() > before; }, 20));
        Advance(75);
    }
    EXPECT_TRUE(gifts[1]->_timer->IsActive());
    Tap(gifts[2]->_claimButton);
    WatchAd();
    EXPECT_TRUE(WaitFor([] { return Player().GetCrystal() == 850; }, 20));
    EXPECT_EQ(Player().GetCollectedCrystalAmount(), 0);
    EXPECT_TRUE(Menu().IsDragActive());
}

TEST_F(MenuOnlineTest, TheFreeEggHatchesIntoTheFirstPet)
{
    StartOnNewDevice();
    OpenPage(MenuPages::InventoryMenu);
    EXPECT_TRUE(Sees("0 Pet"));
    OpenPage(MenuPages::StoreMenu);
    Tap(Find<StoreMenuPage>()->_freeBronzeEggButton);
    Advance(1);
    EXPECT_TRUE(ControllerManager::Instance->PageController->IsPageActive());
    EXPECT_TRUE(Find<StoreMenuPage>()->_bronzeEggButton->IsActive());
    EXPECT_TRUE(Sees("1 Pet"));
}

TEST_F(MenuOnlineTest, BalancesAreRightAsSoonAsTheBackEndHasToldThem)
{
    StartOnNewDevice();
    ControllerManager::Instance->ServerSyncController->AddLevelEndServerSyncItem(MinigameTypes::Solitaire, 850, 0, 0);
    ASSERT_TRUE(WaitFor([] { return ControllerManager::Instance->ServerSyncController->IsServerFullySynced(); }));
    Player().SetCrystal(0);
    ConnectivityProbe::Set(false);
    StarterScene::OtherFirstScene = GameConstants::TOKEN_SCENE_NAME_MENU;
    Start();
    ASSERT_TRUE(WaitFor([] { return Scenes::ActiveName() == GameConstants::TOKEN_SCENE_NAME_MENU; }));
    StarterScene::OtherFirstScene.clear();
    ASSERT_FALSE(Player().IsUserAuthFlowCompleted());
    EXPECT_EQ(Menu().MenuCrystalBarUI->Icons->Number(), 0);
    ConnectivityProbe::Set(true);
    ASSERT_TRUE(WaitFor([] { return Player().IsUserAuthFlowCompleted(); }));
    EXPECT_EQ(Menu().MenuCrystalBarUI->Icons->Number(), 850);
}

TEST_F(MenuOnlineTest, PetsComePageByPage)
{
    StartWithPets(30);
    OpenPage(MenuPages::InventoryMenu);
    EXPECT_TRUE(Sees("30 Pets"));
    const auto list = Find<InventoryMenuPage>()->_petGrid->_listView;
    ASSERT_TRUE(WaitFor([&] { return list->TotalCount() >= 12; }, 20));
    list->ScrollToCell(12);
    ASSERT_TRUE(WaitFor([&] { return list->TotalCount() >= 24; }, 20));
    list->ScrollToCell(24);
    ASSERT_TRUE(WaitFor([&] { return list->TotalCount() == 30; }, 20));
    list->ScrollToCell(0);
    Advance(2);
    EXPECT_EQ(_server.Requests(PetPages).size(), 3u);
}

TEST_F(MenuOnlineTest, AnEggIsPaidForOnceWhenItsAnswerGetsLost)
{
    StartWithPets(1);
    const auto pets = ControllerManager::Instance->PetDataController;
    const auto open = [&]
    {
        std::optional<ReturnCodes> result;
        pets->OpenEgg(PetEggTypes::Gold, [&](ReturnCodes code, const auto*) { result = code; });
        EXPECT_TRUE(WaitFor([&] { return result.has_value(); }));
        return result;
    };
    _server.Spoil("user/openEggV2 lost");
    EXPECT_EQ(open(), ReturnCodes::OK);
    EXPECT_EQ(Player().GetTotalPetsCount(), 2);
    EXPECT_EQ(Player().GetCrystal(), 100'000);

    // Nothing can be heard for a while: then the next try brings that egg.
    _server.Spoil("user/* lost 2");
    EXPECT_EQ(open(), ReturnCodes::InvalidResponse);
    DeviceClock::Advance(600); // it sleeps: no time passes for the game
    _server.Kill();
    _server.Start(std::time(nullptr) + 600);
    EXPECT_EQ(open(), ReturnCodes::OK);
    EXPECT_EQ(Player().GetTotalPetsCount(), 3);
    EXPECT_EQ(Player().GetCrystal(), 0);
    EXPECT_EQ(_server.Requests("user/openEggV2").size(), 2u);

    // The back end never got to it.
    _server.Kill();
    EXPECT_EQ(open(), ReturnCodes::InvalidResponse);
    _server.Start();
    EXPECT_EQ(open(), ReturnCodes::InsufficientCrystal);
}

// Other answers may have told the balance before the pet is found, or just before the egg was paid for.
TEST_F(MenuOnlineTest, AnEggWhoseAnswerGetsLostLeavesTheRightBalance)
{
    StartWithPets(1);
    const auto& controllers = *ControllerManager::Instance;
    const auto open = [&]
    {
        bool isOver = false;
        controllers.PetDataController->OpenEgg(PetEggTypes::Bronze, [&](auto&&...) { isOver = true; });
        EXPECT_TRUE(WaitFor([&] { return isOver; }));
    };
    _server.Spoil("user/* lost 2");
    open();
    // Just what the egg has cost. Its pet comes as soon as the back end can be heard again.
    controllers.CurrencyDataController->EarnExtraCrystalFromMinigame(MinigameTypes::Solitaire, 1000);
    ASSERT_TRUE(WaitFor([] { return Player().GetTotalPetsCount() == 2; }));
    ASSERT_TRUE(WaitFor([&] { return controllers.ServerSyncController->IsServerFullySynced(); }));
    EXPECT_EQ(Player().GetCrystal(), 200'000);

    _server.Spoil("user/openEggV2 lost");
    controllers.DailyGiftController->ClaimDailyGift(DailyGiftTypes::OneTimeFree, {});
    open();
    EXPECT_EQ(Player().GetTotalPetsCount(), 3);
    EXPECT_EQ(Player().GetCrystal(), 199'100);
}

// Its pet is on its way already when the player tries again.
TEST_F(MenuOnlineTest, AnUnheardEggIsNotPaidForAgainWhileItsPetComes)
{
    StartWithPets(1);
    const auto& controllers = *ControllerManager::Instance;
    int answers = 0;
    const auto buy = [&] { controllers.PetDataController->OpenEgg(PetEggTypes::Bronze, [&](auto&&...) { ++answers; }); };
    _server.Spoil("user/* lost 2");
    buy();
    ASSERT_TRUE(WaitFor([&] { return answers == 1; }));
    controllers.CurrencyDataController->EarnExtraCrystalFromMinigame(MinigameTypes::Solitaire, 1);
    buy();
    ASSERT_TRUE(WaitFor([&] { return answers == 2; }));
    EXPECT_FALSE(WaitFor([] { return Player().GetTotalPetsCount() != 2; }, 20));
}

TEST_F(MenuOnlineTest, TwoEggsAtOnceAreTwoPets)
{
    StartWithPets(1);
    _server.Spoil("user/openEggV2 late 0.2");
    int answers = 0;
    const auto onAnswer = [&](ReturnCodes code, const auto*) { answers += code == ReturnCodes::OK; };
    for (int i = 0; i < 2; ++i)
        ControllerManager::Instance->PetDataController->OpenEgg(PetEggTypes::Gold, onAnswer);
    EXPECT_TRUE(WaitFor([&] { return answers == 2; }));
    Advance(1);
    EXPECT_EQ(answers, 2);
    EXPECT_EQ(Player().GetTotalPetsCount(), 3);
    EXPECT_EQ(Player().GetCrystal(), 0);
}

TEST_F(MenuOnlineTest, AFailingServerIsAskedLessAndLess)
{
    StartOnNewDevice();
    _server.Spoil(std::string(PetPages) + " status 500 always");
    Player().SetIsFreeBronzeEggClaimable(false);
    OpenPage(MenuPages::InventoryMenu);
    for (int i = 0; i < 12; ++i)
    {
        Menu().SetCurrentMenuPage(i % 2 == 0 ? MenuPages::MainMenu : MenuPages::InventoryMenu);
        WaitFor([end = Now() + 1, this] { return Now() >= end; });
    }
    EXPECT_GT(_server.Requests(PetPages).size(), 2u);
    EXPECT_LE(_server.Requests(PetPages).size(), 6u);
}

TEST_F(MenuOnlineTest, TwoQuickTapsBuyAGameWithoutAdsOnce)
{
    StartWithStore();
    OpenPage(MenuPages::MainMenu);
    const auto button = Find<MainMenuPage>()->_removeAdsButton;
    Tap(button);
    Tap(button);
    EXPECT_FALSE(Sees("Purchase Failed"));
    ASSERT_TRUE(WaitFor([] { return Player().GetIsAdsRemoved(); }));
    Frames(2);
    EXPECT_FALSE(button->Object().IsActive());
}

TEST_F(MenuOnlineTest, BoughtGoldFliesIntoThePausedGame)
{
    StartWithStore();
    const auto& controllers = *ControllerManager::Instance;
    controllers.ServerSyncController->AddGoldTransactionServerSyncItem(CoinTransactionTypes::Earn, 500);
    ASSERT_TRUE(WaitFor([&] { return controllers.ServerSyncController->IsServerFullySynced(); }));
    Player().SetGold(500);
    Open(TrialMinigame::SceneName);
    const auto game = Find<TrialMinigame>();
    game->SetIsGamePaused(true);
    game->MinigameGoldBarUI->SetStatus(true);
    StoreGoldPageArgs args;
    args.MinigameGoldBarUI = game->MinigameGoldBarUI;
    controllers.PageController->ShowStoreGoldPage(args);
    Advance(0.5);
    Tap(controllers.PurchaseController->GetProductPriceString("tovaro.gold5000"));

    std::vector<int> shown{500};
    ASSERT_TRUE(WaitFor([&]
    {
        const int number = game->MinigameGoldBarUI->Icons->Number();
        if (number != shown.back())
            shown.push_back(number);
        return number == 5500;
    }));
    EXPECT_EQ(shown, (std::vector<int>{500, 1500, 2500, 3500, 4500, 5500}));
}

TEST_F(MenuOnlineTest, APowerUpIsGivenForAnAdOnceADay)
{
    StartOnNewDevice();
    Open(TrialMinigame::SceneName);
    Advance(75); // for an ad
    EarnPowerUpPopupArgs args;
    args.MinigameType = MinigameTypes::ZodOdoro;
    args.PowerUpType = PowerUpTypes::Type1;
    const auto& controllers = *ControllerManager::Instance;
    const auto amount = [&]
    { return controllers.PowerUpController->GetAppropriatePowerUpDataFromType(PowerUpTypes::Type1).PowerUpAmount; };
    const int before = amount();
    controllers.PopupController->ShowEarnPowerUpPopup(args);
    Advance(0.5);
    Tap("Free");
    PressKey("Back"); // the ad is on its way
    WatchAd();
    ASSERT_TRUE(WaitFor([&] { return !controllers.PopupController->IsPopupActive(); }));
    EXPECT_EQ(amount(), before + 2);

    controllers.PopupController->ShowEarnPowerUpPopup(args);
    Advance(0.5);
    EXPECT_FALSE(Sees("Free"));
    EXPECT_TRUE(Find<EarnPowerUpPopup>()->_dailyPowerUpCountdownUI->IsActive());
}

TEST_F(MenuOnlineTest, NoOtherAdIsNeededWhenAnAnswerGetsLost)
{
    StartOnNewDevice();
    OpenPage(MenuPages::StoreMenu);
    Advance(75); // for an ad
    const auto gift = Scenes::Root().FindAllInChildren<DailyGiftOfferUI>().back();
    _server.Spoil("user/claim* lost");
    Tap(gift->_claimButton);
    Advance(1);
    ConnectivityProbe::Set(false);
    WatchAd();
    EXPECT_TRUE(Sees("No Connection Available"));
    ConnectivityProbe::Set(true);
    Advance(2);
    Tap(gift->_claimButton);
    ASSERT_TRUE(WaitFor([&] { return Sees("Try Again Later"); }));
    Tap(gift->_claimButton);
    EXPECT_TRUE(WaitFor([] { return Player().GetCrystal() > 0; }, 20));

    Open(TrialMinigame::SceneName);
    Advance(75);
    EarnPowerUpPopupArgs args;
    args.MinigameType = MinigameTypes::ZodOdoro;
    args.PowerUpType = PowerUpTypes::Type1;
    const auto popups = ControllerManager::Instance->PopupController;
    popups->ShowEarnPowerUpPopup(args);
    Advance(0.5);
    _server.Spoil("user/claim* lost");
    Tap("Free");
    WatchAd();
    ASSERT_TRUE(WaitFor([&] { return Sees("Try Again Later"); }));
    Tap("Free");
    EXPECT_TRUE(WaitFor([&] { return !popups->IsPopupActive(); }, 20));
    EXPECT_FALSE(FindActive<TestAd>());
    EXPECT_EQ(Player().GetPowerUps()[0].PowerUpAmount, GivenPowerUps + 2);

    DeviceClock::Advance(24 * 60 * 60);
    popups->ShowEarnPowerUpPopup(args);
    Advance(75);
    Tap("Free");
    Advance(1);
    EXPECT_TRUE(FindActive<TestAd>()) << "tomorrow's cost another";
}

TEST_F(MenuOnlineTest, OneAdBringsOneGift)
{
    StartOnNewDevice();
    OpenPage(MenuPages::StoreMenu);
    Advance(75); // for an ad
    const auto claim = [this]
    {
        const auto offers = Scenes::Root().FindAllInChildren<DailyGiftOfferUI>();
        Tap((*std::ranges::find(offers, DailyGiftTypes::ThreeTimeWithAd, &DailyGiftOfferUI::_dailyGiftType))->_claimButton);
    };
    _server.Spoil("user/claimDailyGift late 0.3");
    claim();
    WatchAd();
    Open(TrialMinigame::SceneName); // The answer is still on its way.
    OpenPage(MenuPages::StoreMenu);
    claim();
    ASSERT_TRUE(WaitFor([] { return Player().GetCrystal() > 0; }, 600));
    Advance(5);
    EXPECT_EQ(Player().GetThreeTimeWithAdDailyGiftUsageCount(), 1);
}

// A player who taps wherever it pleases.
TEST_F(MenuOnlineTest, WildTapsBreakNothing)
{
    StartOnNewDevice();
    OpenPage(MenuPages::MainMenu);
    std::mt19937 chance(7);
    const auto place = [&]
    {
        return Vector2{std::uniform_real_distribution<float>(0, Screen::Size().x)(chance),
                       std::uniform_real_distribution<float>(0, Screen::Size().y)(chance)};
    };
    for (int i = 0; i < 600; ++i)
    {
        if (i % 5 == 0)
            Drag(place(), place(), 0.1);
        else if (i % 17 == 0)
            PressKey("Back");
        else
            TapAt(place());
        Advance(0.08);
        if (const auto ad = FindActive<TestAd>())
            ad->OnCloseButtonClicked();
        if (Scenes::ActiveName() != GameConstants::TOKEN_SCENE_NAME_MENU)
            OpenPage(MenuPages::GamesMenu);
    }
    for (int i = 0; i < 5; ++i)
        PressKey("Back");
    Advance(3);
    Open(GameConstants::TOKEN_SCENE_NAME_MENU);
    for (const char* page : {"Store", "Pets", "Games", "Ranks", "Home"})
    {
        Tap(*Menu()._bottomBar->Object().FindChild(page));
        Advance(1);
        EXPECT_TRUE(Sees(page));
    }
}
