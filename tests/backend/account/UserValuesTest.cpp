/*
 * Exercises the setters and getters of UserController on a player who has already started:
 * balances, scores, names, queues, pets, installed games and server answers. SetUp empties the
 * stored record once the player is running, and HasSaved() then tells whether a call wrote it
 * again. Tests subscribe to the controller's events to check what is announced and in which order.
 * Values are read from _user and not from storage, because HasSaved() leaves the stored text
 * empty.
 */
#include "tests/backend/account/PlayerFixture.h"

namespace
{
class UserValuesTest : public PlayerFixture
{
protected:
    void SetUp() override
    {
        PlayerFixture::SetUp();
        StartAndPlay();
        // Saving during the start would otherwise count as the test's first save.
        Preferences::SetText("current_user", "");
    }

    // Whether the record has been saved since the last call.
    static bool HasSaved()
    {
        // A save is recognised by the key no longer being empty, so writing an unchanged record
        // counts as well. Emptying it again makes each call cover only the time since the previous
        // one.
        const bool hasSaved = !Preferences::GetText("current_user").empty();
        Preferences::SetText("current_user", "");
        return hasSaved;
    }
};

using Changes = std::vector<std::pair<int, int>>;
}

TEST_F(UserValuesTest, BalancesAreNeverNegative)
{
    Changes changes;
    _user->OnCrystalUpdated.Subscribe([&](int change, int balance) { changes.emplace_back(change, balance); });

    using Operation = void (UserController::*)(int);
    // The steps run in order on one player, so each starts from the balance the previous one left.
    // Consuming 50 from 30 is refused outright, not cut down to 0.
    const struct { const char* name; Operation operation; int amount; int balance; bool isSaved; } steps[] = {
        {"a start",            &UserController::SetCrystal, 30, 30, true},
        {"more than there is", &UserController::ConsumeCrystal, 50, 30, false},
        {"a negative balance", &UserController::SetCrystal, -1, 30, false},
        {"nothing earned",     &UserController::EarnCrystal, 0, 30, false},
        {"a negative price",   &UserController::ConsumeCrystal, -5, 30, false},
        {"all there is",       &UserController::ConsumeCrystal, 30, 0, true},
        {"the same again",     &UserController::SetCrystal, 0, 0, true},
    };
    for (const auto& step : steps)
    {
        (*_user.*step.operation)(step.amount);
        EXPECT_EQ(_user->GetCrystal(), step.balance) << step.name;
        EXPECT_EQ(HasSaved(), step.isSaved) << step.name;
    }
    // Refused steps raise no event. Setting 0 over 0 is accepted, so it is saved and announced
    // with a change of 0.
    EXPECT_EQ(changes, (Changes{{30, 30}, {-30, 0}, {0, 0}}));
}

TEST_F(UserValuesTest, AmountsStopAtTheLargest)
{
    // Only 47 more fit into an int here, so earning 100 has to stop at 2147483647 and not overflow
    // into a negative balance.
    _user->SetGold(2147483600);
    _user->EarnGold(100);
    EXPECT_EQ(_user->GetGold(), 2147483647);

    _user->SetPowerUpAmount(PowerUpTypes::Type1, 2147483647);
    _user->IncreasePowerUpAmount(PowerUpTypes::Type1, 5);
    EXPECT_EQ(_user->GetPowerUps()[0].PowerUpAmount, 2147483647);

    _user->SetMinigameTotalPlayCount(2147483647);
    _user->IncreaseMinigameTotalPlayCount();
    EXPECT_EQ(_user->GetMinigameTotalPlayCount(), 2147483647);
}

TEST_F(UserValuesTest, HighScoresOnlyRise)
{
    // The 499 is ignored because 500 is already stored. All-time and weekly scores are kept apart,
    // so the weekly one stays 0.
    _user->SetAllTimeMinigameLeaderboardHighScore(MinigameTypes::ZodOdoro, 500);
    _user->SetAllTimeMinigameLeaderboardHighScore(MinigameTypes::ZodOdoro, 499);
    EXPECT_TRUE(HasSaved());
    EXPECT_EQ(_user->GetAllTimeMinigameLeaderboardHighScore(MinigameTypes::ZodOdoro), 500);
    EXPECT_EQ(_user->GetWeeklyMinigameLeaderboardHighScore(MinigameTypes::ZodOdoro), 0);
    // A game without an entry, even a number outside the named ones, answers 0.
    EXPECT_EQ(_user->GetAllTimeMinigameLeaderboardHighScore(static_cast<MinigameTypes>(41)), 0);
}

TEST_F(UserValuesTest, NicknamesFollowFromASeedWithoutAnEvent)
{
    int events = 0;
    _user->OnNicknameChanged.Subscribe([&](const std::string&) { events++; });
    // The same seed must give the same name, so the exact digits can be checked. Unlike
    // SetNickname, this path doesn't announce the name.
    _user->SetNicknameWithCustomRandom(0);
    EXPECT_EQ(_user->GetNickname(), "Pet31237");
    EXPECT_EQ(events, 0);

    // A name counts as unchanged if it is empty or is exactly "Pet" and five digits, with case
    // mattering. In UTF-8 the last case also has five bytes after "Pet", but four of them belong
    // to accented letters, so counting bytes isn't enough.
    const struct { const char* nickname; bool isChanged; } cases[] = {
        {"Pet12345", false}, {"", false},        {"Pet1234", true},
        {"Pet123456", true}, {"pet12345", true}, {"Pet\u00e9\u00e91", true},
    };
    for (const auto& c : cases)
    {
        _user->SetNickname(c.nickname);
        EXPECT_EQ(_user->IsNicknameChanged(), c.isChanged) << c.nickname;
    }
    // One event for each of the six names, the empty one included.
    EXPECT_EQ(events, 6);
}

TEST_F(UserValuesTest, TellsOfABlockOnlyWhenItChanges)
{
    std::vector<bool> told;
    _user->OnUserBlocked.Subscribe([&](bool isBlocked) { told.push_back(isBlocked); });
    _user->SetIsUserBlocked(true);
    EXPECT_TRUE(HasSaved());
    // Repeating the current state neither saves nor raises the event.
    _user->SetIsUserBlocked(true);
    EXPECT_FALSE(HasSaved());
    EXPECT_EQ(told, std::vector<bool>{true});
}

TEST_F(UserValuesTest, PowerUpListsAddWhatIsMissing)
{
    // This list leaves out Type2. Decreasing it first adds the type with its starting amount of 3
    // and then takes 1 away, which gives 2.
    _user->SetPowerUps({{PowerUpTypes::Type1, 3}});
    _user->DecreasePowerUpAmount(PowerUpTypes::Type2, 1);
    EXPECT_EQ(_user->GetPowerUps(), (std::vector<PowerUpData>{{PowerUpTypes::Type1, 3}, {PowerUpTypes::Type2, 2}}));

    // Change amounts record a difference, so unlike balances they may fall below zero: 0 less 1 is
    // -1.
    _user->DecreasePowerUpChangeAmount(PowerUpTypes::Type1, 1);
    EXPECT_EQ(_user->GetPowerUpsChangeAmounts()[0].PowerUpAmount, -1);
    _user->IncreasePowerUpUsageAmount(PowerUpTypes::Type2, 4);
    EXPECT_EQ(_user->GetPowerUpUsageAmount(PowerUpTypes::Type2), 4);

    const auto log = SupportLog();
    EXPECT_NE(log.find("Power Up Decreased. Type: Type2 - Decrease Amount: 1"), log.npos);
    EXPECT_NE(log.find("Power Up Change Amount Decreased. Type: Type1 - Decrease Amount: 1"), log.npos);
}

TEST_F(UserValuesTest, QueuesKeepTheirOrder)
{
    const auto item = [](const char* id)
    {
        return CrystalTransactionServerSyncItem{{ServerSyncTypes::CrystalTransaction, id, 0}, {}, 0};
    };
    const auto idsOf = [](const auto& items)
    {
        std::string ids;
        for (const auto& i : items)
            ids += i.Id;
        return ids;
    };
    for (const char* id : {"A", "B", "C", "D"})
        _user->AddCrystalTransactionServerSyncItem(item(id));
    // The result is dropped on purpose: the call clears the mark left by the four additions, so
    // the next check concerns only the repeated "B".
    HasSaved();
    _user->AddCrystalTransactionServerSyncItem(item("B"));
    EXPECT_FALSE(HasSaved());

    // Items are counted from the newest, so 2 gives "DC". A count beyond the size gives the whole
    // queue, and zero or less gives nothing.
    const struct { int count; const char* ids; } cases[] = {{2, "DC"}, {10, "DCBA"}, {0, ""}, {-1, ""}};
    for (const auto& c : cases)
        EXPECT_EQ(idsOf(_user->GetCrystalTransactionServerSyncItemsWithCount(c.count)), c.ids);

    // The unknown "X" is skipped without harm, and what remains keeps its order of arrival.
    _user->RemoveCrystalTransactionServerSyncItemsWithIdList({"C", "X", "A"});
    EXPECT_EQ(idsOf(_user->GetCrystalTransactionServerSyncItems()), "BD");
    EXPECT_TRUE(HasSaved());
    EXPECT_EQ(_user->GetCrystalTransactionServerSyncItemWithId("D")->Id, "D");
    EXPECT_FALSE(_user->GetCrystalTransactionServerSyncItemWithId("C"));

    // Removal by count also takes from the newest end, so "D" goes and "B" stays.
    _user->RemoveCrystalTransactionServerSyncItemsWithCount(1);
    EXPECT_EQ(idsOf(_user->GetCrystalTransactionServerSyncItems()), "B");
}

TEST_F(UserValuesTest, PetsAreAddedEquippedAndRenamed)
{
    std::string events;
    _user->OnPetInventoryUpdated.Subscribe([&] { events += "inventory "; });
    _user->OnEquippedPetChanged.Subscribe([&] { events += "equipped "; });
    _user->OnPetNameChanged.Subscribe([&] { events += "name "; });

    const auto pet = std::make_shared<PetDTO>();
    pet->petId = "new";
    pet->star = 2.5f;
    // The pet isn't in the inventory yet, so equipping adds it first; that is why "inventory"
    // comes before "equipped".
    _user->SetEquippedPet(pet);
    EXPECT_EQ(_user->GetEquippedPetStar(), 2.5f);

    // Whoever shows the pet sees its new name.
    _user->ChangePetNameOnPetInventory(std::make_shared<PetDTO>(*pet), "Momo");
    EXPECT_EQ(pet->name, "Momo");
    _user->ChangePetNameOnPetInventory(std::make_shared<PetDTO>(), "Nobody");
    EXPECT_EQ(events, "inventory equipped inventory name ");

    _user->RemovePetFromPetInventory(pet);
    EXPECT_EQ(_user->GetEquippedPetStar(), 1);
}

TEST_F(UserValuesTest, GamesStandInTheOrderOfTheirLastPlay)
{
    const auto order = [this]
    {
        std::string names;
        for (const auto& entry : _user->GetInstalledMinigames())
            names += std::string(NameOf(entry.minigameType)) + " ";
        return names;
    };
    _user->AddMinigameToInstalledMinigames(MinigameTypes::Redezo);
    // The second addition leaves the single entry as it is. The game played last stands at the
    // end, so playing Zivivar moves it behind Redezo.
    _user->AddMinigameToInstalledMinigames(MinigameTypes::Redezo);
    EXPECT_EQ(order(), "Zivivar Redezo ");
    _user->UpdateInstalledMinigameLastPlayedTimestamp(MinigameTypes::Zivivar);
    EXPECT_EQ(order(), "Redezo Zivivar ");
    _user->RemoveMinigameFromInstalledMinigames(MinigameTypes::Redezo);
    EXPECT_EQ(order(), "Zivivar ");
}

TEST_F(UserValuesTest, AnswersReplaceOnlyWhatTheyHold)
{
    _user->SetCrystal(5);
    _user->SetAllTimeMinigameLeaderboardHighScore(MinigameTypes::Solitaire, 900);
    _user->SetAllTimeMinigameLeaderboardHighScore(MinigameTypes::Redezo, 900);
    int events = 0;
    _user->OnCrystalUpdated.Subscribe([&](int, int) { events++; });

    AccountDataDTO accountData;
    // Only the fields named here may change. Redezo falls from 900 to 7, which the ordinary setter
    // would refuse, while Solitaire isn't mentioned and keeps 900.
    ASSERT_TRUE(FromJson(R"({"nickname":"Anna","sessionCount":1,"minigameHighScores":{"redezoHighScore":7},)"
                         R"("purchasedProductTypes":[200]})", accountData));
    _user->AssignAccountDataToLocalUserData(accountData);
    // An empty pet answer doesn't empty the inventory.
    _user->AssignPetDataToLocalUserData({});
    _user->AssignCoinDataToLocalUserData({70, 60, 50, 40});

    EXPECT_EQ(_user->GetNickname(), "Anna");
    EXPECT_EQ(_user->GetPetInventory().size(), 1u);
    EXPECT_TRUE(_user->GetDailyGiftData());
    EXPECT_EQ(_user->GetAllTimeMinigameLeaderboardHighScore(MinigameTypes::Redezo), 7);
    EXPECT_EQ(_user->GetAllTimeMinigameLeaderboardHighScore(MinigameTypes::Solitaire), 900);
    EXPECT_EQ(_user->GetPurchasedProductTypes(), std::vector<ProductTypes>{ProductTypes::RemoveAds});
    EXPECT_EQ(_user->GetCrystal(), 70);
    EXPECT_EQ(_user->GetGold(), 40);
    // Balances from an answer are taken over silently, although 5 became 70.
    EXPECT_EQ(events, 0);
}
