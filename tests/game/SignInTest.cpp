// The three ways in which start-up signs the player in.
#include "backend/accountdata/AccountDataController.h"
#include "backend/firebase/FirebaseController.h"
#include "backend/requests/ConnectivityProbe.h"
#include "economy/DailyGiftController.h"
#include "economy/PowerUpController.h"
#include "economy/purchases/PurchaseController.h"
#include "engine/core/Time.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/WarningController.h"
#include "menu/strip/MenuUI.h"
#include "pets/info/PetInfoPage.h"
#include "tests/game/StartUpFixture.h"

namespace
{
struct ReadyFirebase : FirebaseController
{
    bool IsInitialized() const override { return true; }
};

struct TestUser : UserController
{
    void StartUserAuthFlow(Callback<bool> onCompleteUserAuthFlow) override
    {
        attempts.push_back(Time::Now());
        const bool isSuccess = static_cast<int>(attempts.size()) > failures;
        if (isLate)
            answer = [=] { onCompleteUserAuthFlow(isSuccess); };
        else
            onCompleteUserAuthFlow(isSuccess);
    }
    static inline std::vector<double> attempts;
    static inline int failures = 0;
    static inline bool isLate = false; // then the answer waits here
    static inline Callback<> answer;
};

class SignInTest : public StartUpFixture
{
protected:
    void SetUp() override
    {
        StartUpFixture::SetUp();
        Fail(0);
        ConnectivityProbe::Set(true);
        Replace([](ControllerManager& registry)
        {
            registry.FirebaseController = registry.Object().Add<ReadyFirebase>();
            registry.UserController = registry.Object().Add<TestUser>();
        });
    }
    void TearDown() override
    {
        ConnectivityProbe::UseSystem();
        StartUpFixture::TearDown();
    }

    // Beginning with the next start.
    static void Fail(int times)
    {
        TestUser::attempts.clear();
        TestUser::failures = times;
        TestUser::isLate = false;
        TestUser::answer = {};
    }
    static double Pause(int i) { return TestUser::attempts.at(i + 1) - TestUser::attempts.at(i); }
};
} // namespace

TEST_F(SignInTest, SilentlyItTriesAgainAfterGrowingPauses)
{
    ConnectivityProbe::Set(false);
    Fail(3);
    StartAndArrive();
    EXPECT_EQ(Scenes::ActiveName(), "MinigameSolitaireScene");
    Advance(5);
    EXPECT_TRUE(TestUser::attempts.empty()) << "there is no network";

    ConnectivityProbe::Set(true);
    Advance(20);
    ASSERT_EQ(TestUser::attempts.size(), 4u);
    EXPECT_NEAR(Pause(0), 1, 0.1);
    EXPECT_NEAR(Pause(1), 1, 0.1);
    EXPECT_NEAR(Pause(2), 2, 0.1);
}

TEST_F(SignInTest, WhoWaitsForItWaitsNoLongerWhenTheAttemptUnderWayFails)
{
    Fail(9);
    StartAndArrive();
    Advance(10);
    TestUser::isLate = true;
    Advance(10);
    ASSERT_TRUE(TestUser::answer);
    Player().OnUserAuthFlowAwaited.Raise();
    TestUser::answer();
    const size_t attempts = TestUser::attempts.size();
    Advance(0.1);
    EXPECT_EQ(TestUser::attempts.size(), attempts + 1);
    TestUser::answer();
    Advance(2);
    EXPECT_EQ(TestUser::attempts.size(), attempts + 1) << "only once";
}

// The next attempt would be minutes away, though the back end may be there again.
TEST_F(SignInTest, WhateverNeedsTheBackEndSignsInAtOnce)
{
    Fail(1000);
    StartAndArrive();
    Advance(60);
    const auto& controllers = *ControllerManager::Instance;
    const struct { const char* name; std::function<void()> act; } cases[] = {
        {"a gift", [&] { controllers.DailyGiftController->ClaimDailyGift(DailyGiftTypes::OneTimeFree, {}); }},
        {"a power-up", [&] { controllers.PowerUpController->ClaimPowerUpWithRewardedVideo(PowerUpTypes::Type1, {}); }},
        {"a nickname", [&] { controllers.AccountDataController->SetNickname("Rosa", {}); }},
        {"a purchase", [&] { controllers.PurchaseController->BuyProduct(ProductTypes::Gold1000); }},
        {"the menu", [&] { Open(GameConstants::TOKEN_SCENE_NAME_MENU); }},
        {"a page of it", [&] { Find<MenuUI>()->SetCurrentMenuPage(MenuPages::InventoryMenu); }},
        {"a pet's name", [&]
        {
            PetInfoPageArgs pet;
            pet.PetDTO = Player().GetEquippedPet();
            controllers.PageController->ShowPetInfoPage(pet);
            Find<PetInfoPage>()->OnInputNameSubmit("Rosa");
        }},
        {"the lobby", [&] { Open(GameConstants::TOKEN_SCENE_NAME_LOBBY); }},
    };
    for (const auto& c : cases)
    {
        const size_t attempts = TestUser::attempts.size();
        c.act();
        Frames(2);
        EXPECT_EQ(TestUser::attempts.size(), attempts + 1) << c.name;
        Advance(5);
    }
}

// Who waits on a page may touch nothing more.
TEST_F(SignInTest, WhoBeginsToWaitJustBeforeAnOutageEndsWaitsForSeconds)
{
    Fail(1000);
    StartAndArrive();
    Advance(60);
    Player().SignInAtOnce();
    Advance(1);
    TestUser::failures = 0;
    const size_t attempts = TestUser::attempts.size();
    Advance(10);
    EXPECT_EQ(TestUser::attempts.size(), attempts + 1) << "the next one would come after 22 seconds";
}

TEST_F(SignInTest, AFreedAccountPlaysOn)
{
    Start();
    Player().SetIsUserBlocked(true);
    Fail(1);
    StartAndArrive();
    Advance(18);
    EXPECT_TRUE(Sees("Account Blocked"));
    Advance(4);
    EXPECT_FALSE(ControllerManager::Instance->WarningController->IsWarningActive());
    EXPECT_EQ(Scenes::ActiveName(), "MinigameSolitaireScene");
}

// Or the next start would turn its player away, without a network for as long as there is none.
TEST_F(SignInTest, AnAccountFreedDuringTheGameIsNoLongerBlocked)
{
    Fail(3);
    StartAndArrive();
    Player().SetIsUserBlocked(true);
    Advance(2);
    EXPECT_TRUE(Player().GetIsUserBlocked());
    Advance(2);
    EXPECT_FALSE(Player().GetIsUserBlocked());
}

TEST_F(SignInTest, AWaitingPlayerIsAskedToRetry)
{
    Start();
    Player().SetIsServerFirstSyncCompleted(false);
    Fail(1);
    StartAndArrive();
    Tap("Retry");
    Advance(1);
    EXPECT_EQ(Scenes::ActiveName(), "MinigameSolitaireScene");
}
