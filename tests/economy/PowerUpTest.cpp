/*
 * Checks how power-up amounts move between the user's stock, the pending change amounts and the
 * back end. The class adds shorthands over the fixture's user, controller and network; the tests
 * drive the controller and then compare stock, pending changes and what was sent. Use and purchase
 * add to the pending changes, while a successful claim or the next level end carries them off and
 * leaves zeros.
 */
#include "tests/economy/EconomyFixture.h"

class PowerUps : public EconomyFixture
{
protected:
    int Amount(PowerUpTypes type) { return _powerUps->GetAppropriatePowerUpDataFromType(type).PowerUpAmount; }

    // Of type 1 and type 2.
    std::pair<int, int> Changes() const
    {
        const auto& changes = _user->GetPowerUpsChangeAmounts();
        return {changes[0].PowerUpAmount, changes[1].PowerUpAmount};
    }

    std::string Claim(const std::string& answerJson)
    {
        // A fresh answer comes first, because the parser fills the object inside the optional; it
        // also drops fields left by an earlier claim.
        _network->powerUpAnswer.emplace();
        EXPECT_TRUE(FromJson(answerJson, *_network->powerUpAnswer));
        std::string result;
        // The callback appends to a local that is returned right away, so this relies on the
        // network answering within the call. A second callback would show as doubled text.
        _powerUps->ClaimPowerUpWithRewardedVideo(PowerUpTypes::Type1, [&](ReturnCodes code, const auto* answer)
        {
            result += NameOf(code) + (answer ? " with answer" : "");
        });
        return result;
    }

    static constexpr auto Type1 = PowerUpTypes::Type1;
    static constexpr auto Type2 = PowerUpTypes::Type2;
};

TEST_F(PowerUps, AreUsedAndBoughtInAllGamesAlike)
{
    std::string events;
    _powerUps->OnPowerUpUse.Subscribe([&](PowerUpTypes type) { events += "use " + std::string(NameOf(type)) + "; "; });
    _powerUps->OnPowerUpEarn.Subscribe([&](PowerUpTypes type) { events += "earn " + std::string(NameOf(type)) + "; "; });

    _user->SetPowerUpAmount(Type1, 1);
    _powerUps->UsePowerUp(MinigameTypes::Redezo, Type1);
    _powerUps->UsePowerUp(MinigameTypes::Zivivar, Type1); // none is left
    // With a stock of 1, the first use leaves 0 and the second is refused: it adds no usage,
    // change, event or message.
    EXPECT_EQ(Amount(Type1), 0);
    EXPECT_EQ(_user->GetPowerUpUsageAmount(Type1), 1);
    EXPECT_EQ(Changes(), std::pair(-1, 0));

    _powerUps->EarnPowerUpFromGold(MinigameTypes::Redezo, Type1);
    // The purchase gives 3, so the pending change is the net of both steps: -1 + 3 = 2.
    EXPECT_EQ(Amount(Type1), 3);
    EXPECT_EQ(Changes(), std::pair(2, 0));
    EXPECT_EQ(events, "use Type1; earn Type1; ");
    EXPECT_EQ(Sent(), "use Type1; gold Type1; ");
}

TEST_F(PowerUps, AreClaimedThroughTheBackEnd)
{
    // Gives the claims below a pending change of -1 to carry.
    _powerUps->UsePowerUp(MinigameTypes::Redezo, Type2);
    EXPECT_EQ(Claim(R"({"returnCode":500})"), "InternalError");
    EXPECT_EQ(_network->sentChanges, _user->GetPowerUpsChangeAmounts());
    EXPECT_EQ(Changes(), std::pair(0, -1)); // for a later report

    // A refusal with an answer still updates the limits: a claim count of 1 closes type 1 and
    // leaves type 2 open. The pending -1 stays.
    EXPECT_EQ(Claim(R"({"returnCode":71,"powerUpType":1,"powerUpLimitData":{"type1ClaimCount":1}})"),
              "PowerUpAlreadyClaimed with answer");
    EXPECT_FALSE(_powerUps->IsClaimPowerUpAvailable(Type1));
    EXPECT_TRUE(_powerUps->IsClaimPowerUpAvailable(Type2));
    EXPECT_EQ(Changes(), std::pair(0, -1));

    // On success the amounts in the answer replace the stock, and the pending changes go back to
    // zero because the request carried them.
    EXPECT_EQ(Claim(R"({"returnCode":200,"powerUpType":1,)"
                    R"("powerUps":[{"powerUpType":1,"powerUpAmount":5},{"powerUpType":2,"powerUpAmount":3}]})"),
              "OK with answer");
    EXPECT_EQ(Amount(Type1), 5);
    EXPECT_EQ(Changes(), std::pair(0, 0));
    EXPECT_FALSE(_powerUps->IsClaimPowerUpAvailable(Type1));

    // Asking changes state: the first call returns true and opens type 1 for claims again, so the
    // second returns false.
    EXPECT_TRUE(_powerUps->IsClaimPowerUpTimestampFinished());
    EXPECT_FALSE(_powerUps->IsClaimPowerUpTimestampFinished());
    EXPECT_TRUE(_powerUps->IsClaimPowerUpAvailable(Type1));
    EXPECT_EQ(_powerUps->GetRemainingTimestampToClaimPowerUpFinish(),
              Midnight - static_cast<int>(DeviceClock::UtcSeconds()));
}

TEST_F(PowerUps, TravelWithTheNextLevelEnd)
{
    _powerUps->UsePowerUp(MinigameTypes::Redezo, Type1);
    _user->AddClaimWeeklyMinigameLeaderboardRewardId("early");
    _sync->AddLevelEndServerSyncItem(MinigameTypes::Redezo, 10, 200, 150);
    EXPECT_EQ(Changes(), std::pair(0, 0));

    // A prize that is claimed while the item waits travels with it.
    _user->AddClaimWeeklyMinigameLeaderboardRewardId("late");
    const auto item = _user->GetLevelEndServerSyncItems().at(0);
    EXPECT_EQ(item.ServerSyncType, ServerSyncTypes::LevelEnd);
    EXPECT_EQ(item.Id.size(), 36u);
    EXPECT_EQ(item.WeeklyScore, 150);
    EXPECT_EQ(*item.ClaimWeeklyMinigameLeaderboardRewardIdList, (std::vector<std::string>{"early", "late"}));
    EXPECT_EQ(item.ChangePowerUpsAmountsList, (std::vector<PowerUpData>{{Type1, -1}, {Type2, 0}}));

    // The item must keep both ids after the user's list is reset. A reset that emptied a list
    // shared with the item would lose the prizes.
    _user->ResetClaimWeeklyMinigameLeaderboardRewardIdList();
    EXPECT_EQ(item.ClaimWeeklyMinigameLeaderboardRewardIdList->size(), 2u);
}
