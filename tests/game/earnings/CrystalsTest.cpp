#include "backend/sync/ServerSyncController.h"
#include "economy/CurrencyDataController.h"
#include "economy/DailyGiftController.h"
#include "economy/PowerUpController.h"
#include "engine/core/Time.h"
#include "foundation/ui/screens/PageController.h"
#include "menu/store/StoreMenuPage.h"
#include "menu/strip/MenuUI.h"
#include "pets/eggs/pages/OpenEggPage.h"
#include "pets/inventory/PetDataController.h"
#include "pets/inventory/PetInventoryController.h"
#include "tests/game/OnlineGameFixture.h"

// From the first crystal to an egg, and the next start with the back end's word on all of it.
TEST_F(OnlineGameFixture, CrystalsBuyAnEggThatIsStillThereTomorrow)
{
    StartOnNewDevice();
    const auto& controllers = *ControllerManager::Instance;
    controllers.CurrencyDataController->EarnCrystalFromMinigame(MinigameTypes::Solitaire, 1000);
    controllers.ServerSyncController->AddLevelEndServerSyncItem(MinigameTypes::Solitaire, 1000, 0, 0);
    ASSERT_TRUE(WaitFor([&] { return controllers.ServerSyncController->IsServerFullySynced(); }));
    EXPECT_EQ(Player().GetCrystal(), 1000);

    controllers.DailyGiftController->ClaimDailyGift(DailyGiftTypes::OneTimeFree, {});
    EXPECT_TRUE(WaitFor([] { return Player().GetCrystal() == 1100; }));
    controllers.PetDataController->OpenEgg(PetEggTypes::Bronze, {});
    ASSERT_TRUE(WaitFor([] { return Player().GetPetInventory().size() == 2; }));
    EXPECT_EQ(Player().GetCrystal(), 100);

    const auto pet = *Player().GetPetInventory().back();
    Player().SetCrystal(0); // what the device holds doesn't count
    StartAndSignIn();
    EXPECT_EQ(Player().GetCrystal(), 100);
    ASSERT_EQ(Player().GetPetInventory().size(), 2u);
    EXPECT_TRUE(*Player().GetPetInventory().back() == pet);
}

// Whoever has opened the game during an outage asks in vain once; the next attempt to sign in would be minutes away.
TEST_F(OnlineGameFixture, AGiftCanBeHadAsSoonAsTheBackEndIsThereAgain)
{
    StartOnNewDevice();
    _server.Kill();
    Start();
    Advance(300);
    _server.Start(DeviceClock::UtcSeconds());
    const double end = Now();
    ControllerManager::Instance->DailyGiftController->ClaimDailyGift(DailyGiftTypes::OneTimeFree, {});
    ASSERT_TRUE(WaitFor([] { return Player().IsUserAuthFlowCompleted(); }, 600));
    EXPECT_LT(Now() - end, 45); // the server answers in real time
}

// The next start may have no network, and can only show what was saved.
TEST_F(OnlineGameFixture, WhatTheBackEndHasGivenIsStillThereAfterAKill)
{
    StartOnNewDevice();
    const auto hammers = [] { return Player().GetPowerUps()[0].PowerUpAmount; };
    const auto has = [&](int crystals, int powerUps, size_t pets)
    {
        return Player().GetCrystal() == crystals && hammers() == powerUps && Player().GetPetInventory().size() == pets;
    };
    const auto surviveKill = [&](int crystals, int powerUps, size_t pets)
    {
        ASSERT_TRUE(WaitFor([&] { return has(crystals, powerUps, pets); }));
        Kill();
        Start();
        EXPECT_TRUE(has(crystals, powerUps, pets)) << Player().GetCrystal() << " " << hammers();
        ASSERT_TRUE(WaitFor([] { return Player().IsUserAuthFlowCompleted(); }));
    };
    const auto controllers = []() -> const ControllerManager& { return *ControllerManager::Instance; };
    controllers().DailyGiftController->ClaimDailyGift(DailyGiftTypes::OneTimeFree, {});
    surviveKill(100, GivenPowerUps, 1);
    controllers().PowerUpController->ClaimPowerUpWithRewardedVideo(PowerUpTypes::Type1, {});
    surviveKill(100, GivenPowerUps + 2, 1);
    controllers().CurrencyDataController->EarnExtraCrystalFromMinigame(MinigameTypes::Solitaire, 1000);
    controllers().PetDataController->OpenEgg(PetEggTypes::Bronze, {});
    surviveKill(100, GivenPowerUps + 2, 2);
}

// The back end hears of the crystals long after the player has spent them.
TEST_F(OnlineGameFixture, AnEggCanBeHadInTheMomentAfterAWin)
{
    StartOnNewDevice();
    Player().SetIsFreeBronzeEggClaimable(false);
    Player().SetIsTutorialCompleted(true);
    Open(GameConstants::TOKEN_SCENE_NAME_MENU);
    const auto menu = Find<MenuUI>();
    menu->SetCurrentMenuPage(MenuPages::InventoryMenu);
    Advance(1);
    menu->SetCurrentMenuPage(MenuPages::StoreMenu);
    Advance(1);

    const auto& controllers = *ControllerManager::Instance;
    _server.Spoil("sync/* late 1\nuser/changePetName late 1");
    controllers.CurrencyDataController->EarnCrystalFromMinigame(MinigameTypes::Solitaire, 1000);
    controllers.ServerSyncController->AddLevelEndServerSyncItem(MinigameTypes::Solitaire, 1000, 0, 0);
    Tap(Find<StoreMenuPage>()->_bronzeEggButton);
    Advance(0.5);
    Tap("1000");
    ASSERT_TRUE(WaitFor([&] { return controllers.PageController->IsPageActive(); }));
    Advance(0.5);

    const auto page = Find<OpenEggPage>();
    for (int tap = 0; tap < 4; ++tap)
    {
        Tap(page->_eggButton);
        Advance(0.3);
    }
    Advance(4.5);
    page->_nameField->Field->SetText("Bello");
    page->_nameField->Submit();
    // Both lists are asked for while the name is on its way.
    for (const auto order : {PetInventorySortModes::Rarity, PetInventorySortModes::Latest})
    {
        bool isAnswered = false;
        controllers.PetInventoryController->GetPetInventoryForwardWithPagination(
            order, "", [&](ReturnCodes, const auto*) { isAnswered = true; });
        ASSERT_TRUE(WaitFor([&] { return isAnswered; }));
    }
    ASSERT_TRUE(WaitFor([] { return Player().GetPetInventory().back()->name == "Bello"; }));
    EXPECT_EQ(Player().GetCrystal(), 0);
    for (const auto order : {PetInventorySortModes::Rarity, PetInventorySortModes::Latest})
    {
        const auto& pets = controllers.PetInventoryController->GetPetInventoryWithPagination(order);
        EXPECT_EQ(std::ranges::count(pets, "Bello", [](const SharedPet& pet) { return pet->name; }), 1);
    }
}

TEST_F(OnlineGameFixture, ATakenGiftStaysTakenUntilLocalMidnight)
{
    constexpr double Nine = 1'700'049'600; // in the evening, nine hours east of Greenwich
    constexpr int Hour = 3600;
    DeviceClock::Set(Nine);
    DeviceClock::SetUtcOffset(9 * Hour);
    _server.Kill();
    _server.Start(Nine, 9 * Hour);
    StartOnNewDevice();

    auto& gifts = *ControllerManager::Instance->DailyGiftController;
    gifts.ClaimDailyGift(DailyGiftTypes::OneTimeFree, {});
    ASSERT_TRUE(WaitFor([] { return Player().GetCrystal() == 100; }));
    DeviceClock::Set(Nine + 3 * Hour - 60);
    EXPECT_FALSE(gifts.IsDailyGiftFinished());
    EXPECT_FALSE(gifts.IsOneTimeFreeDailyGiftAvailable());
    DeviceClock::Set(Nine + 3 * Hour + 60);
    EXPECT_TRUE(gifts.IsDailyGiftFinished());
    EXPECT_TRUE(gifts.IsOneTimeFreeDailyGiftAvailable());
}

TEST_F(OnlineGameFixture, TheStoreMarksNewGiftsEachDay)
{
    for (int day = 0; day < 3; ++day)
    {
        DeviceClock::Set(1'700'049'600 + 24 * 3600 * day);
        _server.Kill();
        _server.Start(DeviceClock::UtcSeconds());
        StartAndSignIn();
        Player().SetIsGamesTutorialCompleted(true);
        for (int visit = 0; visit < 3; ++visit)
        {
            Open(GameConstants::TOKEN_SCENE_NAME_MENU);
            Advance(1);
            const auto menu = Find<MenuUI>();
            // Not in a new player's first visit.
            EXPECT_EQ(menu->_storeButtonExclamationMark->IsVisible(), visit == (day == 0 ? 1 : 0)) << day << visit;
            menu->SetCurrentMenuPage(MenuPages::StoreMenu);
            Advance(1);
            EXPECT_FALSE(menu->_storeButtonExclamationMark->IsVisible());
        }
    }
}
