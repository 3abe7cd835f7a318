/*
 * Checks how the player record under "current_user" is created, loaded, repaired, reset and wiped.
 * Where a test needs a given record, it puts the text into storage before the start, because that
 * is when the record is read. Results are then compared in two views: _user is the live
 * controller, and Stored() is what has been saved. Frames have to run before pets are checked,
 * since the first pet is made only some frames after the start.
 */
#include <regex>

#include "tests/backend/account/PlayerFixture.h"

class UserStore : public PlayerFixture
{
};

TEST_F(UserStore, BeginsWithANewPlayer)
{
    Start();
    EXPECT_TRUE(_user->IsFirstOpening());
    const auto user = Stored();
    EXPECT_EQ(user.SessionCount, 1);
    EXPECT_EQ(user.PowerUps, (std::vector<PowerUpData>{{PowerUpTypes::Type1, 3}, {PowerUpTypes::Type2, 3}}));
    EXPECT_EQ(user.InstalledMinigames,
              (std::vector<MinigameInstalledDTO>{{MinigameTypes::Zivivar, user.FirstOpenTimestamp}}));
    EXPECT_EQ(user.RegisterTimestamp, user.FirstOpenTimestamp);
    // The clock starts at 1'700'000'000, which is 22:13:20 UTC, so the day ends 6400 seconds
    // later.
    EXPECT_EQ(user.CollectCrystalNextResetTimestamp, 1'700'006'400); // midnight
    EXPECT_TRUE(user.ShouldCreateDefaultPet);
    EXPECT_TRUE(user.PetInventory.empty());

    // Until these frames have run, the pet exists only as the saved flag ShouldCreateDefaultPet;
    // making the pet also clears the flag in storage.
    Frames(2);
    ASSERT_EQ(_user->GetPetInventory().size(), 1u);
    EXPECT_EQ(_user->GetEquippedPet(), _user->GetPetInventory()[0]);
    EXPECT_TRUE(std::regex_match(_user->GetNickname(), std::regex("Pet[0-9]{5}")));
    EXPECT_FALSE(Stored().ShouldCreateDefaultPet);
}

TEST_F(UserStore, GoesOnWithTheSamePlayer)
{
    StartAndPlay();
    const auto petId = _user->GetEquippedPetId();
    StartAndPlay();
    EXPECT_FALSE(_user->IsFirstOpening());
    EXPECT_EQ(_user->GetSessionCount(), 2);
    EXPECT_EQ(_user->GetEquippedPetId(), petId);
    EXPECT_EQ(_user->GetPetInventory().size(), 1u);
}

TEST_F(UserStore, RepairsOlderRecords)
{
    // A record with most fields absent, a null pet and a minimum of 500. Loading raises the
    // minimum to 1000 and drops the null entry, but keeps the amount of 0 and doesn't add Type2.
    // Since a record existed, the player gets neither a first pet nor a generated nickname.
    Preferences::SetText("current_user", R"({"ShowEggExclamationMarkMinCrystalAmount":500,"PetInventory":[null],)"
                                         R"("PowerUps":[{"PowerUpType":1,"PowerUpAmount":0}]})");
    StartAndPlay();
    EXPECT_EQ(_user->GetShowEggExclamationMarkMinCrystalAmount(), 1000);
    EXPECT_EQ(_user->GetPowerUps(), (std::vector<PowerUpData>{{PowerUpTypes::Type1, 0}}));
    EXPECT_TRUE(_user->GetPetInventory().empty());
    EXPECT_EQ(_user->GetNickname(), "");
}

TEST_F(UserStore, StartsAnewWhenTheRecordIsUnreadable)
{
    // The closing brace is left out, so parsing fails. The text must survive unchanged under a
    // second key, while the log reports the failure without quoting the content.
    const std::string broken = R"({"Key1":"secret","CrystalAmount":70)";
    Preferences::SetText("current_user", broken);
    StartAndPlay();
    EXPECT_TRUE(_user->IsFirstOpening());
    EXPECT_EQ(_user->GetPetInventory().size(), 1u);
    EXPECT_EQ(Preferences::GetText("current_user_unreadable"), broken);

    const auto log = SupportLog();
    EXPECT_NE(log.find("ERROR [UserController] The player record can't be read"), log.npos) << log;
    EXPECT_EQ(log.find("secret"), log.npos);
}

TEST_F(UserStore, SavesNothingBeforeTheRecordIsLoaded)
{
    Preferences::SetText("current_user", R"({"CrystalAmount":70})");
    Open("PlayerScene");
    // The setter runs before any record has been loaded. If it saved, an unloaded player would
    // replace the stored balance of 70.
    Find<UserController>()->SetTotalPlayTime(5);
    EXPECT_EQ(Stored().CrystalAmount, 70);
}

// A wipe or a second check may come before the frame in which the first pet is due.
TEST_F(UserStore, MakesTheFirstPetOnceAndOnlyWhileItIsWanted)
{
    Start();
    // The second check comes while the first pet is still due, and the two together must still
    // give one pet.
    _user->CheckDefaultVariables();
    Frames(3);
    EXPECT_EQ(_user->GetPetInventory().size(), 1u);

    _user->ClearUser();
    // The account change comes last, so a pet that was still due must not turn up in the frames
    // that follow.
    _user->ClearUserForAccountChange();
    Frames(3);
    EXPECT_TRUE(_user->GetPetInventory().empty());
}

TEST_F(UserStore, WipesEverythingForAnotherAccount)
{
    StartAndPlay();
    Preferences::SetText("settings", "{}");
    _user->SetUserEmailPassword({"a", "b", "c"});
    _user->ClearUserForAccountChange();
    EXPECT_FALSE(Preferences::Has("settings"));
    EXPECT_FALSE(_user->IsUserHaveEmailPassword());
    EXPECT_FALSE(_user->GetIsServerFirstSyncCompleted());
    // The wiped player isn't quite a new one: the tutorial stays completed, and the session count
    // is saved as 0, not 1.
    EXPECT_TRUE(_user->GetIsTutorialCompleted());
    EXPECT_EQ(Stored().SessionCount, 0);
}

// The player's midnight ends the day; the week ends for everybody at the same moment.
TEST_F(UserStore, ResetsWhatHasEnded)
{
    DeviceClock::SetUtcOffset(3 * 3600);
    StartAndPlay();
    const int utc = 1'700'000'000;
    _user->SetWeeklyMinigameLeaderboardData(account::WeeklyMinigameLeaderboardDataDTO{"week", utc + 3600});
    // The gift's end is compared with local time, which is UTC plus 10800 seconds. Local time
    // reaches utc + 10860 when the device clock shows utc + 60, so at utc + 59 the count of 2
    // still stands.
    _user->SetDailyGiftData(DailyGiftDataDTO{1, 2, 1, utc + 3 * 3600 + 60});
    _user->SetWeeklyMinigameLeaderboardHighScore(MinigameTypes::Solitaire, 500);

    DeviceClock::Set(utc + 59);
    _user->CheckDefaultVariables();
    EXPECT_EQ(_user->GetThreeTimeWithAdDailyGiftUsageCount(), 2);

    DeviceClock::Set(utc + 60);
    _user->CheckDefaultVariables();
    EXPECT_EQ(_user->GetThreeTimeWithAdDailyGiftUsageCount(), 0);
    EXPECT_EQ(_user->GetLastDailyGiftDataResetTimestamp(), utc + 3 * 3600 + 60);

    // Its end has passed on the player's wall clock, but not yet in truth.
    EXPECT_EQ(_user->GetWeeklyMinigameLeaderboardData()->leaderboardBaseId, "week");
    EXPECT_EQ(_user->GetWeeklyMinigameLeaderboardHighScoreWithResetIfNecessary(MinigameTypes::Solitaire), 500);

    // The week's end is compared with UTC itself, so the three-hour offset doesn't bring it
    // forward.
    DeviceClock::Set(utc + 3600);
    _user->CheckDefaultVariables();
    EXPECT_EQ(_user->GetWeeklyMinigameLeaderboardData()->leaderboardBaseId, "");
    EXPECT_EQ(_user->GetWeeklyMinigameLeaderboardHighScore(MinigameTypes::Solitaire), 0);

    // Once for each end: scores of the new week stay.
    _user->SetWeeklyMinigameLeaderboardHighScore(MinigameTypes::Solitaire, 70);
    EXPECT_EQ(_user->GetWeeklyMinigameLeaderboardHighScoreWithResetIfNecessary(MinigameTypes::Solitaire), 70);
}

TEST_F(UserStore, DescribesThePlayerToSupport)
{
    StartAndPlay();
    _user->SetUserEmailPassword({"key-one", "key-two", "key-three"});
    _user->LogUserDataSimplify();
    const auto log = SupportLog();
    EXPECT_NE(log.find("INFO [UserController] UserId:  /// FacebookId:  /// Country:  /// Crystal: 0 /// "
                       "RegisterTimestamp: 1700000000"),
              log.npos)
        << log;
    // The three values share the prefix "key-", so one search shows that none of them reached the
    // log.
    EXPECT_EQ(log.find("key-"), log.npos);
}
