#include "tests/tools/backend_server/BackEndTest.h"
#include "tools/backend_server/rules/InventedPlayers.h"
#include "tools/backend_server/rules/Tournament.h"

namespace
{
class SyncTest : public BackEndTest
{
protected:
    static std::string Item(const std::string& id, int time, const std::string& members)
    {
        return R"({"requestId":")" + id + R"(","requestTimestamp":)" + std::to_string(time) + "," + members + "}";
    }

    static std::string Earning(const std::string& id, int amount, int time = Noon)
    {
        return Item(id, time, R"("crystalTransactionType":10,"crystalAmount":)" + std::to_string(amount));
    }

    std::string SyncCrystals(const std::string& items)
    {
        return Ask("sync/syncCrystalTransactionItemListV1", R"("syncCrystalTransactionItemList":[)" + items + "]");
    }

    std::string SyncLevelEnds(const std::string& items)
    {
        return Ask("sync/syncLevelEndItemListV2", R"("syncLevelEndItemList":[)" + items + "]");
    }
};
}

TEST_F(SyncTest, CutsEarningsToTheCapOfTheirHalfDay)
{
    const struct
    {
        const char* name;
        int utcOffset;
        std::vector<std::pair<int, int>> earnings; // amount, time
        const char* codes; // the batch's own first
        const char* balances;
        const char* collected; // in the half day of now
    } cases[] = {
        {"up to the cap", 0, {{600, Noon}, {400, Noon}}, "200 200 200", "600 1000", "600 1000"},
        {"past it", 0, {{600, Noon}, {600, Noon}, {1, Noon}}, "200 200 41 41", "600 1000 1000", "600 1000 1000"},
        {"both in turn", 0, {{9, Noon}, {9, Noon - 1}, {9, Noon}}, "200 200 200 200", "9 18 27", "9 9 18"},
        {"local half days", 9 * Hour, {{900, Noon}, {900, Noon - 1}}, "200 200 41", "900 1000", "900 1000"},
        {"a clock that is fast", 0, {{900, Noon}, {900, Noon + Day}}, "200 200 41", "900 1000", "900 1000"},
        {"nothing earned at the cap", 0, {{1000, Noon}, {0, Noon}}, "200 200 200", "1000 1000", "1000 1000"},
    };
    for (const auto& c : cases)
    {
        Register(c.name);
        DeviceClock::SetUtcOffset(c.utcOffset);
        std::string items;
        for (const auto& [amount, time] : c.earnings)
            items += (items.empty() ? "" : ",") + Earning("id" + std::to_string(items.size()), amount, time);
        const std::string answer = SyncCrystals(items);
        EXPECT_EQ(All(answer, "returnCode"), c.codes) << c.name;
        EXPECT_EQ(All(answer, "coinAmount"), c.balances) << c.name;
        EXPECT_EQ(All(answer, "collectedCoinAmount"), c.collected) << c.name;
    }
}

TEST_F(SyncTest, HasAHigherCapForABetterPet)
{
    _me->pets.front().star = 1.8f;
    EXPECT_EQ(All(SyncCrystals(Earning("a", 5000)), "coinAmount"), "1800");
}

// The answer to the first batch got lost, and the game made another item since.
TEST_F(SyncTest, CountsEachItemOnceAlsoAfterAKill)
{
    SyncCrystals(Earning("a", 700) + "," + Earning("b", 700));
    Start();
    const std::string newItem = Earning("c", 10, Noon - Day);
    const std::string answer = SyncCrystals(newItem + "," + Earning("a", 700) + "," + Earning("b", 700));
    EXPECT_EQ(All(answer, "requestId"), "c a b");
    EXPECT_EQ(All(answer, "returnCode"), "200 200 200 41");
    EXPECT_EQ(All(answer, "coinAmount"), "1010 1010 1010");
}

TEST_F(SyncTest, PaysPrizesWhenTheWeekEnds)
{
    const std::string best = R"("minigameType":40,"score":1000000,"weeklyScore":1000000,"crystalAmount":5)";
    const std::string solitaire = R"("minigameType":50,"weeklyScore":1000000)";
    EXPECT_EQ(All(SyncLevelEnds(Item("a", Noon, best) + "," + Item("b", Noon, solitaire)), "rewardId"), "");

    DeviceClock::Set(Noon + 7 * Day);
    const std::string prizes = Ask("user/getWeeklyMinigameLeaderboardInfo");
    EXPECT_EQ(All(prizes, "rank"), "1 1");
    EXPECT_EQ(All(prizes, "minigameType"), "40 50");
    EXPECT_EQ(All(prizes, "coinAmount"), "200005 100000 100000");

    const std::string ids = All(prizes, "rewardId");
    const std::string first = '"' + ids.substr(0, ids.find(' ')) + '"';
    const std::string second = '"' + ids.substr(ids.find(' ') + 1) + '"';
    const std::string claim = R"("crystalAmount":1,"claimWeeklyMinigameLeaderboardRewardIdList":[)";
    const std::string claimed = SyncLevelEnds(Item("c", Noon + 7 * Day, claim + first + "]"));
    EXPECT_EQ(All(claimed, "coinAmount"), "200006 100000 100000");
    // It comes again with a prize that was claimed since.
    const std::string again = SyncLevelEnds(Item("c", Noon + 7 * Day, claim + first + "," + second + "]"));
    EXPECT_EQ(All(again, "coinAmount"), "200006");
    EXPECT_EQ(All(again, "rewardId"), "");
}

TEST_F(SyncTest, GivesThePrizeOfTheThirdToWhoeverDrawsLevel)
{
    for (int week = 2700; week < 2750; ++week)
        for (const int game : {10, 20, 30, 40, 42, 50})
            _me->weeklyScores[std::to_string(week)][std::to_string(game)] =
                InventedPlayers(game, Week(week).leaderboardBaseId).All()[2].Score;
    EXPECT_EQ(Tournament::PrizesFor(*_me).size(), 50u * 6);
}

TEST_F(SyncTest, AnOrdinaryGameWinsNothingAndIsNotTheLast)
{
    for (const auto& [game, score] : {std::pair{10, 5'000}, {20, 5}, {30, 15}, {40, 500}, {42, 10'000}, {50, 695}})
    {
        const int rank = InventedPlayers(game, "week").RankOf(score);
        EXPECT_GT(rank, 3) << game;
        EXPECT_LT(rank, 300) << game;
    }
}

TEST_F(SyncTest, KeepsBestsAndPowerUps)
{
    const auto play = [this](const std::string& id, const std::string& scores, int powerUpChange)
    {
        const std::string change = R"({"powerUpType":1,"powerUpAmount":)" + std::to_string(powerUpChange) + "}";
        const std::string changes = R"("changePowerUpsAmountsList":[)" + change + "]";
        return SyncLevelEnds(Item(id, Noon, R"("minigameType":42,)" + scores + "," + changes));
    };
    EXPECT_EQ(All(play("a", R"("score":70,"weeklyScore":60)", -2), "powerUpAmount"), "1 3");
    const std::string answer = play("b", R"("score":50,"weeklyScore":65)", -9);
    EXPECT_EQ(All(answer, "zodOdoroHighScore"), "70 65");
    EXPECT_EQ(All(answer, "powerUpAmount"), "-8 3");
    EXPECT_EQ(All(play("older", R"("score":1,"weeklyScore":1)", 9), "powerUpAmount"), "1 3");
}
