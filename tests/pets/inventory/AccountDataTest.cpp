#include "backend/accountdata/AccountDataController.h"
#include "backend/sync/ServerSyncController.h"
#include "pets/inventory/PetDataController.h"
#include "pets/inventory/PetInventoryController.h"
#include "services/analytics/AnalyticsController.h"
#include "tests/backend/account/OnlinePlayerFixture.h"

namespace
{
// A player who has signed in.
class AccountData : public OnlinePlayerFixture
{
protected:
    void SetUp() override
    {
        OnlinePlayerFixture::SetUp();
        Frames(3);
        SignIn();
    }

    void AddControllers(ControllerManager& registry) override
    {
        OnlinePlayerFixture::AddControllers(registry);
        registry.AnalyticsController = registry.Object().Add<AnalyticsController>();
        registry.Add(&ControllerManager::ServerSyncController);
        registry.Add(&ControllerManager::PetInventoryController);
        _account = registry.Add(&ControllerManager::AccountDataController);
        _pets = registry.Add(&ControllerManager::PetDataController);
    }

    // Calls back with the code, and notes whether there was an answer too.
    auto Note()
    {
        return [this](ReturnCodes code, const auto* answer) { _results += NameOf(code) + (answer ? "+ " : " "); };
    }

    std::string Results(size_t count)
    {
        EXPECT_TRUE(WaitFor([&] { return std::ranges::count(_results, ' ') == static_cast<std::ptrdiff_t>(count); }));
        return std::exchange(_results, "");
    }

    // On the server too, past the daily cap.
    void GiveCrystals(int amount)
    {
        std::vector<CrystalTransactionServerSyncItem> items{
            {{ServerSyncTypes::CrystalTransaction, "gift", _time->GetClientUTCTimestampInSeconds()},
             CoinTransactionTypes::Earn, amount}};
        bool isGiven = false;
        _network->SyncCrystalTransactionItemListRequest(items, [&](const auto*) { isGiven = true; });
        ASSERT_TRUE(WaitFor([&] { return isGiven; }));
    }

    Ref<AccountDataController> _account;
    Ref<PetDataController> _pets;
    std::string _results;
};
}

TEST_F(AccountData, HatchesEquipsAndRenames)
{
    GiveCrystals(1000);
    _pets->OpenEgg(PetEggTypes::Bronze, Note());
    EXPECT_EQ(Results(1), "OK+ ");
    ASSERT_EQ(_user->GetPetInventory().size(), 2u);
    EXPECT_EQ(_user->GetTotalPetsCount(), 2);
    EXPECT_EQ(_user->GetCrystal(), 0);

    const auto first = _user->GetPetInventory()[0];
    const auto second = _user->GetPetInventory()[1];
    const auto nameOfSecond = second->name;
    _pets->SetEquippedPetId(second, Note());
    _pets->ChangePetName(first, "Rex", Note());
    EXPECT_EQ(Results(2), "OK+ OK+ ");
    EXPECT_EQ(_user->GetEquippedPetId(), second->petId);
    EXPECT_EQ(first->name, "Rex");
    EXPECT_EQ(second->name, nameOfSecond);

    // The second of these fails; the first one's answer, though it comes later, still means its own pet.
    _server.Spoil("user/setEquippedPetId late 0.05\nuser/setEquippedPetId status 500");
    _pets->SetEquippedPetId(first, Note());
    ASSERT_TRUE(WaitFor([this] { return _server.Requests("user/setEquippedPetId").size() == 2; }));
    _pets->SetEquippedPetId(second, Note());
    const std::string results = Results(2);
    EXPECT_TRUE(results == "InvalidResponse OK+ " || results == "OK+ InvalidResponse ") // on a busy machine
        << results;
    EXPECT_EQ(_user->GetEquippedPetId(), first->petId);

    _pets->SetEquippedPetId(nullptr, Note());
    _pets->ChangePetName(nullptr, "Rex", Note());
    EXPECT_EQ(Results(2), "InternalError InternalError ");
}

TEST_F(AccountData, TakesTheBackEndsBalanceWhenAnEggIsTooDear)
{
    _user->SetCrystal(5000);
    _pets->OpenEgg(PetEggTypes::Bronze, Note());
    EXPECT_EQ(Results(1), "InsufficientCrystal ");
    EXPECT_EQ(_user->GetCrystal(), 0);
    EXPECT_EQ(_user->GetPetInventory().size(), 1u);
}

TEST_F(AccountData, TakesOverWhatTheBackEndAnswers)
{
    _account->SetNickname("Anna", Note());
    _account->SetMiniGameHighScore(7, MinigameTypes::Redezo, Note());
    _account->GetWeeklyMinigameLeaderboardInfo(Note());
    _account->ClaimWeeklyMinigameLeaderboardReward({}, Note());
    EXPECT_EQ(Results(4), "OK+ OK+ OK+ OK+ ");
    EXPECT_EQ(_user->GetNickname(), "Anna");
    EXPECT_EQ(_user->GetAllTimeMinigameLeaderboardHighScore(MinigameTypes::Redezo), 7);
    EXPECT_TRUE(_user->GetWeeklyMinigameLeaderboardData());

    _server.Spoil("* refuse 34");
    _account->SetNickname("Ben", Note());
    EXPECT_EQ(Results(1), "NicknameAlreadyExist ");
    EXPECT_EQ(_user->GetNickname(), "Anna");

    EXPECT_FALSE(_user->GetIsUserBlocked());
    _server.Spoil("* refuse 423");
    _account->SetNickname("Ben", Note());
    EXPECT_EQ(Results(1), "Locked ");
    EXPECT_TRUE(_user->GetIsUserBlocked());
}
