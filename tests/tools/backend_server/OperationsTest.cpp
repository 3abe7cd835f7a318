#include <cmath>

#include "tests/tools/backend_server/BackEndTest.h"
#include "tools/backend_server/rules/PetMaker.h"

namespace
{
using OperationsTest = BackEndTest;

std::string Gift(int type)
{
    return R"("dailyGiftType":)" + std::to_string(type);
}
}

TEST_F(OperationsTest, GivesEachGiftAsOftenAsItMayUntilLocalMidnight)
{
    DeviceClock::SetUtcOffset(9 * Hour); // 21:00 there
    const struct
    {
        int type;
        const char* code;
        const char* balance;
    } claims[] = {{10, "200", "100"}, {10, "70", "100"},  {30, "200", "400"}, {30, "70", "400"}, {20, "200", "550"},
                  {20, "200", "700"}, {20, "200", "850"}, {20, "70", "850"},  {15, "400", "850"}};
    for (const auto& claim : claims)
    {
        const std::string answer = Ask("user/claimDailyGift", Gift(claim.type));
        EXPECT_EQ(Code(answer), claim.code) << claim.type;
        EXPECT_EQ(All(answer, "coinAmount"), claim.balance) << claim.type;
        EXPECT_EQ(All(answer, "claimDailyGiftNextResetTimestamp"), std::to_string(Noon + 12 * Hour));
        EXPECT_EQ(All(answer, "collectedCoinAmount"), "0");
    }
    DeviceClock::Advance(3 * Hour - 1);
    EXPECT_EQ(Code(Ask("user/claimDailyGift", Gift(10))), "70");
    DeviceClock::Advance(1);
    EXPECT_EQ(Code(Ask("user/claimDailyGift", Gift(10))), "200");
}

TEST_F(OperationsTest, GivesNoMoreOnTheLastDayThatFitsInto32Bits)
{
    DeviceClock::Set(2'147'483'000);
    EXPECT_EQ(Code(Ask("user/claimDailyGift", Gift(10))), "200");
    EXPECT_EQ(Code(Ask("user/claimDailyGift", Gift(10))), "70");
    _me->weeklyScores["3550"]["50"] = 1'000'000; // this week
    EXPECT_EQ(All(Ask("user/getWeeklyMinigameLeaderboardInfo"), "rank"), "");
}

TEST_F(OperationsTest, SellsEggsToWhoeverCanPay)
{
    _me->crystals = 1'100;
    const std::string answer = Ask("user/openEggV2", R"("petEggType":10)");
    EXPECT_EQ(Code(answer), "200");
    EXPECT_EQ(All(answer, "coinAmount"), "100");
    EXPECT_EQ(All(answer, "petId"), _me->pets.back().petId);

    const std::string refusal = Ask("user/openEggV2", R"("petEggType":10)");
    EXPECT_EQ(Code(refusal), "40");
    EXPECT_EQ(All(refusal, "coinAmount"), "100");
    EXPECT_EQ(_me->pets.size(), 2u);
}

TEST_F(OperationsTest, HatchesRarePetsAsOftenAsPromised)
{
    const struct
    {
        PetEggTypes egg;
        double percent[5];
    } cases[] = {{PetEggTypes::Bronze, {70, 22, 6, 1.7, 0.3}},
                 {PetEggTypes::Silver, {20, 45, 25, 8, 2}},
                 {PetEggTypes::Gold, {0, 15, 45, 30, 10}}};
    constexpr int Eggs = 20'000;
    for (const auto& c : cases)
    {
        int hatched[5] = {};
        int betterItems = 0;
        for (int i = 0; i < Eggs; i++)
        {
            const PetDTO pet = PetMaker::Hatch(c.egg);
            const int rarity = static_cast<int>(pet.rarity);
            hatched[rarity - 1]++;
            betterItems += static_cast<int>(pet.totalStar) - 8 * rarity;
            ASSERT_EQ(pet.star, std::floor(pet.totalStar / 0.8f) / 10);
        }
        // Five deviations: fails once in a million runs.
        const auto tolerance = [](double share, double count)
        {
            return 5 * std::sqrt(share * (1 - share) * count) + 1;
        };
        for (int i = 0; i < 5; i++)
            EXPECT_NEAR(hatched[i], c.percent[i] / 100 * Eggs, tolerance(c.percent[i] / 100, Eggs)) << c.percent[i];
        const int items = 8 * (Eggs - hatched[4]); // There is nothing better than a legendary one.
        EXPECT_NEAR(betterItems, items / 4.0, tolerance(0.25, items));
    }
}

TEST_F(OperationsTest, ListsTwelvePetsAPage)
{
    for (int i = 1; i < 24; i++)
    {
        PetDTO pet = PetMaker::OfRarity(PetRarityTitles::Rare, i);
        pet.createdTimestamp += i;
        _me->Own(pet);
    }
    const auto page = [this](const std::string& direction, const std::string& member, const std::string& petId)
    {
        return Ask("user/getPetInventory" + direction + "WithPagination",
                   R"("petInventorySortMode":1,")" + member + R"(":")" + petId + '"');
    };
    const auto lastOf = [](const std::string& answer)
    {
        const std::string ids = All(answer, "petId");
        return ids.substr(ids.rfind(' ') + 1);
    };
    const std::string first = page("Forward", "startAfterPetId", "");
    const std::string second = page("Forward", "startAfterPetId", lastOf(first));
    EXPECT_EQ(Code(second), "200");
    EXPECT_EQ(All(first, "petId").size(), 12u * 37 - 1);
    EXPECT_EQ(lastOf(second), _me->pets.front().petId);
    EXPECT_EQ(Code(page("Forward", "startAfterPetId", lastOf(second))), "61");
    EXPECT_EQ(All(page("Backward", "endBeforePetId", _me->pets[11].petId), "petId"), All(first, "petId"));
}

TEST_F(OperationsTest, TellsOfAnAccountOnlyToWhoeverProvesToOwnIt)
{
    const std::string proven = R"("facebookId":"f1","facebookAccessToken":"proof-of-f1")";
    EXPECT_EQ(Code(Ask("user/getUserFromFacebookId", proven)), "20");
    EXPECT_EQ(Code(Ask("user/linkFacebook", R"("facebookId":"f1")")), "401");
    EXPECT_EQ(Code(Ask("user/linkFacebook", proven)), "200");
    EXPECT_EQ(Code(Ask("user/getUserFromFacebookId", proven)), "25");

    Register("ben");
    EXPECT_EQ(Code(Ask("user/linkFacebook", proven)), "21");
    EXPECT_EQ(All(Ask("user/getUserFromFacebookId", R"("facebookId":"f1","facebookAccessToken":"x")"), "password"), "");
    const std::string anna = Ask("user/getUserFromFacebookId", proven);
    EXPECT_EQ(All(anna, "email"), "anna@example.com");
    const auto signIn = [this](const std::string& password)
    {
        return Code(AskAsStranger("identity/signIn", R"("email":"anna@example.com","password":")" + password + '"'));
    };
    EXPECT_EQ(signIn(All(anna, "password")), "200");
    EXPECT_EQ(signIn("secret"), "200"); // The first device goes on.
    EXPECT_EQ(signIn("guessed"), "31");
}

TEST_F(OperationsTest, KnowsWhoWasDeletedFromWhoWasNeverThere)
{
    EXPECT_EQ(Code(Ask("user/deleteUserAuth")), "200");
    const std::string password = R"(","password":"secret")";
    EXPECT_EQ(Code(AskAsStranger("identity/signIn", R"("email":"anna@example.com)" + password)), "200");
    EXPECT_EQ(Code(Ask("user/loginUserV5")), "20");
    EXPECT_EQ(Code(Ask("store/reportPurchase", R"("transactionId":"t1","productType":10)")), "20");
    EXPECT_EQ(Code(AskAsStranger("identity/signIn", R"("email":"nobody@example.com)" + password)), "20");
}

TEST_F(OperationsTest, BooksAPurchaseOnce)
{
    const std::string purchase = R"("transactionId":"t1","productType":10,"priceInUsd":1.99)";
    Ask("store/reportPurchase", purchase);
    EXPECT_EQ(All(Ask("store/reportPurchase", purchase), "coinAmount"), "2000");
    EXPECT_EQ(All(Ask("store/reportPurchase", R"("transactionId":"t2","productType":200)"), "totalPaymentInUsd"), "1.99");
    const std::string login = Ask("user/loginUserV5");
    EXPECT_EQ(All(login, "isAdsRemoved"), "true");
    EXPECT_EQ(All(login, "coinAmount"), "2000");
    EXPECT_EQ(All(login, "totalPaymentInUsd"), "1.99");

    // The device reports it again for whoever plays there next.
    Register("ben");
    const std::string answer = Ask("store/reportPurchase", purchase);
    EXPECT_EQ(All(answer, "wasBooked"), "true");
    EXPECT_EQ(All(answer, "coinAmount"), "0");
}

TEST_F(OperationsTest, PutsThePlayerAmongInventedOnes)
{
    const struct
    {
        int score;
        bool isThere;
    } cases[] = {{0, false}, {1, true}, {300, true}, {1'000'000, true}};
    for (const auto& c : cases)
    {
        _me->highScores["50"] = c.score;
        const std::string board = Ask("leaderboard/getMinigameLeaderboards", R"("minigameType":50)");
        const std::string allTime = board.substr(0, board.find("weeklyMinigameLeaderboard"));
        std::istringstream ranks(All(allTime, "rank"));
        std::istringstream scores(All(allTime, "score"));
        int count = 0;
        for (int rank, score, last = 0, least = 1'000'000; ranks >> rank && scores >> score; count++)
        {
            EXPECT_TRUE(rank > last && score <= least && (rank <= 3 || count >= 3)) << rank;
            last = rank;
            least = score;
        }
        EXPECT_EQ(count, 20);
        EXPECT_EQ(board.find(R"("userId":")" + _me->userId) != board.npos, c.isThere) << c.score;
    }
}
