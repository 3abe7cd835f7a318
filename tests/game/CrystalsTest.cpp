#include "backend/sync/ServerSyncController.h"
#include "economy/CurrencyDataController.h"
#include "economy/DailyGiftController.h"
#include "engine/core/Time.h"
#include "pets/inventory/PetDataController.h"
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
