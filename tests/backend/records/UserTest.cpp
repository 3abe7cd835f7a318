#include "backend/records/User.h"

#include <gtest/gtest.h>

namespace
{
// Something other than the default in every field, whatever its type.
struct Filler
{
    int next = 1;

    template <class T>
    void VisitField(std::string_view, T& value)
    {
        Fill(value);
    }

    template <class T>
    void Fill(T& value)
    {
        if constexpr (std::is_same_v<T, bool>)
            value = !value;
        else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>)
            value = static_cast<T>(next++ % 200 + 1);
        else if constexpr (std::is_base_of_v<std::string, T>)
            value = "text " + std::to_string(next++);
        else if constexpr (RecordType<T>)
            value.VisitFields(*this);
        else if constexpr (ListType<T>)
            for (int i = 0; i < 2; i++)
                Fill(value.emplace_back());
        else if constexpr (requires { value.emplace(); })
            Fill(value.emplace());
        else
            Fill(*(value = std::make_shared<typename T::element_type>()));
    }
};

struct MemberNames
{
    std::vector<std::string> all;

    template <class T>
    void VisitField(std::string_view name, const T&)
    {
        all.emplace_back(name);
    }
};
}

TEST(UserRecord, ReadsBackWhatWasWritten)
{
    User user("45", 1000);
    Filler filler;
    user.VisitFields(filler);
    const auto json = ToJson(user);

    User back;
    ASSERT_TRUE(FromJson(json, back));
    EXPECT_EQ(ToJson(back), json);
}

// Saved records of players live in this form.
TEST(UserRecord, KeepsItsMembers)
{
    MemberNames names;
    User().VisitFields(names);
    ASSERT_EQ(names.all.size(), 106u);

    const struct { int place; const char* name; } some[] = {
        {0, "Key1"}, {17, "SessionCount"}, {25, "GeneratePetSeed"}, {60, "IsServerInMaintenance"},
        {84, "FirstShowedMinigameType"}, {97, "PetInventory"}, {105, "PurchasedProductTypes"},
    };
    for (const auto& s : some)
        EXPECT_EQ(names.all[s.place], s.name);

    const auto json = ToJson(User("45", 1000));
    for (const char* part : {"\"PetLastPosition\":{\"x\":0,\"y\":0}",
                             "\"InstalledMinigames\":[{\"minigameType\":10,\"lastPlayedTimestamp\":1000}]",
                             "\"ClaimWeeklyMinigameLeaderboardRewardIdList\":[]", "\"FirstShowedMinigameType\":50",
                             "\"WeeklyMinigameLeaderboardData\":{\"leaderboardBaseId\":\"\",\"endTimestamp\":0}"})
        EXPECT_NE(json.find(part), json.npos) << part;
}

// A record of an older version must not get a new player's pet and nickname once more.
TEST(UserRecord, ReadsMissingMembersAsNothing)
{
    User user;
    ASSERT_TRUE(FromJson("{\"CrystalAmount\":70}", user));
    EXPECT_EQ(user.CrystalAmount, 70);
    EXPECT_FALSE(user.ShouldCreateDefaultPet);
    EXPECT_EQ(user.ShowEggExclamationMarkMinCrystalAmount, 0);
    EXPECT_TRUE(user.InstalledMinigames.empty());
    EXPECT_FALSE(user.DailyGiftData);
}

TEST(UserRecord, KeepsKeysOutOfLogs)
{
    User user;
    user.Key1 = "secret-1";
    user.Key2 = "secret-2";
    user.Key3 = "secret-3";
    user.ThirdPartyJwt = "secret-4";
    user.PetInventory.push_back(std::make_shared<PetDTO>());
    user.PetInventory[0]->token = "secret-5";
    EXPECT_NE(ToJson(user).find("secret-4"), std::string::npos);
    EXPECT_EQ(ToLogText(user).find("secret"), std::string::npos);
}

TEST(SyncItems, StandInJsonWithNumbersAndLists)
{
    const GoldTransactionServerSyncItem gold{
        {ServerSyncTypes::GoldTransaction, "id", 5}, CoinTransactionTypes::Consume, 900};
    EXPECT_EQ(ToJson(gold),
              R"({"ServerSyncType":12,"Id":"id","Timestamp":5,"GoldTransactionType":20,"GoldAmount":900})");
    const auto levelEnd = ToJson(LevelEndServerSyncItem());
    EXPECT_NE(levelEnd.find(R"("ClaimWeeklyMinigameLeaderboardRewardIdList":[],"ChangePowerUpsAmountsList":[])"),
              levelEnd.npos);
}
