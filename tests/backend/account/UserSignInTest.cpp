#include "engine/core/Time.h"
#include "engine/data/Files.h"
#include "foundation/registry/GameConstants.h"
#include "tests/backend/account/OnlinePlayerFixture.h"

namespace
{
class UserSignInTest : public OnlinePlayerFixture
{
protected:
    std::string Record() const { return Preferences::GetText("current_user"); }
};
} // namespace

TEST_F(UserSignInTest, RegistersOnceAndSignsInFromThenOn)
{
    std::string order;
    _user->OnUserAuthFlowCompleted.Subscribe([&] { order += _user->IsUserAuthFlowCompleted() ? "event " : "early "; });
    _user->StartUserAuthFlow([&](bool isSuccess) { order += isSuccess ? "callback" : "failure"; });
    ASSERT_TRUE(WaitFor([&] { return order.find(' ') != order.npos; }));
    EXPECT_EQ(order, "event callback");

    const auto userId = _user->GetUserId();
    const auto nickname = _user->GetNickname();
    const auto petName = _user->GetEquippedPet()->name;
    EXPECT_NE(userId, "");
    EXPECT_TRUE(_user->IsOnlineOperationsAvailable());

    // Killed before anything else was saved.
    Restart();
    EXPECT_EQ(_user->GetUserId(), "");
    EXPECT_TRUE(TryToSignIn());
    EXPECT_EQ(_user->GetUserId(), userId);
    EXPECT_EQ(_user->GetNickname(), nickname);
    EXPECT_EQ(_user->GetEquippedPet()->name, petName);
    EXPECT_EQ(_server.Requests("user/registerUserV5").size(), 1u);
    EXPECT_EQ(_server.Requests("user/loginUserV5").size(), 1u);
}

TEST_F(UserSignInTest, AFailureChangesNothing)
{
    for (const char* fault : {"identity/signUp refuse 21", "identity/signUp status 500", "user/registerUserV5 refuse 500"})
    {
        _server.Spoil(fault);
        EXPECT_FALSE(TryToSignIn()) << fault;
        EXPECT_FALSE(_user->IsUserHaveEmailPassword()) << fault;
    }
    SignIn();
    Restart();

    const auto record = Record();
    for (const char* fault : {"identity/signIn refuse 20", "identity/signIn refuse 31", "identity/signIn empty",
                              "user/loginUserV5 status 401", "user/loginUserV5 refuse 429"})
    {
        _server.Spoil(fault);
        EXPECT_FALSE(TryToSignIn()) << fault;
        EXPECT_FALSE(_user->IsUserAuthFlowCompleted()) << fault;
        EXPECT_TRUE(Record() == record) << fault;
    }
    EXPECT_TRUE(TryToSignIn());
}

TEST_F(UserSignInTest, ADeletedAccountGivesWayToANewOne)
{
    SignIn();
    const auto oldEmail = _user->GetUserEmail();
    _user->EarnGold(5);
    bool isDeleted = false;
    _network->DeleteUserAuthRequest([&](const auto* answer) { isDeleted = answer->returnCode == ReturnCodes::OK; });
    ASSERT_TRUE(WaitFor([&] { return isDeleted; }));

    Restart();
    Scenes::Register(GameConstants::TOKEN_SCENE_NAME_GAME_LOADER, [](SceneObject&) {});
    _user->StartUserAuthFlow([](bool) { ADD_FAILURE() << "the game begins anew"; });
    ASSERT_TRUE(WaitFor([&] { return !ControllerManager::Instance; }));
    StartControllers();
    _user->InitUser({});
    SignIn();
    EXPECT_NE(_user->GetUserEmail(), oldEmail);
    EXPECT_EQ(_user->GetGold(), 0);
    EXPECT_EQ(_user->GetPetInventory().size(), 1u);
}

TEST_F(UserSignInTest, ABlockedPlayerIsMarked)
{
    SignIn();
    _server.Spoil("user/loginUserV5 refuse 423");
    EXPECT_FALSE(TryToSignIn());
    EXPECT_TRUE(_user->GetIsUserBlocked());
}

TEST_F(UserSignInTest, PowerUpsBoughtMeanwhileAreStillToldLater)
{
    SignIn();
    _user->IncreasePowerUpChangeAmount(PowerUpTypes::Type1, 2);
    std::optional<bool> isSignedIn;
    _user->StartUserAuthFlow([&](bool isSuccess) { isSignedIn = isSuccess; });
    ASSERT_TRUE(WaitFor([&] { return _server.Requests("user/loginUserV5").size() == 1; }));
    _user->IncreasePowerUpChangeAmount(PowerUpTypes::Type1, 3);
    ASSERT_TRUE(WaitFor([&] { return isSignedIn.has_value(); }));
    EXPECT_EQ(_user->GetPowerUpsChangeAmounts()[0].PowerUpAmount, 3);
}

TEST_F(UserSignInTest, ANewTokenComesInTime)
{
    SignIn();
    const std::string token = _firebase->Token;
    std::string newToken;
    _firebase->OnUpdateToken.Subscribe([&](const std::string& text) { newToken = text; });
    Advance(25 * 60); // the sign-in took some time, too
    EXPECT_EQ(newToken, "");
    Advance(4 * 60);
    ASSERT_TRUE(WaitFor([&] { return !newToken.empty(); }));
    EXPECT_NE(newToken, token);
    EXPECT_EQ(_firebase->Token, newToken);
}

// The player may sign in again just when the token grows old.
TEST_F(UserSignInTest, WhoeverAsksForATokenIsAnswered)
{
    SignIn();
    bool isAnswered[2]{};
    for (bool& answered : isAnswered)
        _firebase->SignIn(_user->GetUserEmail(), _user->GetUserPassword(), [&](bool) { answered = true; });
    EXPECT_TRUE(WaitFor([&] { return isAnswered[0] && isAnswered[1]; }));
}

TEST_F(UserSignInTest, AfterHoursAwayTheTokenIsNewAtOnce)
{
    SignIn();
    std::string newToken;
    _firebase->OnUpdateToken.Subscribe([&](const std::string& text) { newToken = text; });
    for (const char* when : {"long after the last one", "just after it", "a moment before the network"})
    {
        newToken.clear();
        if (std::string_view(when).ends_with("network"))
            _server.Spoil("identity/signIn lost");
        StayAway(5 * 60 * 60);
        const double back = Now();
        ASSERT_TRUE(WaitFor([&] { return !newToken.empty(); }));
        EXPECT_LT(Now() - back, 60) << when; // the server answers in real time; the next try would come a minute later
    }
}

// Whoever only looks in may have gone before the answer comes.
TEST_F(UserSignInTest, ATokenThatCameDuringAnAbsenceIsOld)
{
    SignIn();
    const auto asked = [this] { return _server.Requests("identity/signIn").size(); };
    const size_t before = asked();
    _server.Spoil("identity/signIn late 0.2");
    StayAway(5 * 60 * 60);
    ASSERT_TRUE(WaitFor([&] { return asked() == before + 1; }));
    FrameLoop::EnterBackground();
    usleep(400'000);
    DeviceClock::Advance(5 * 60 * 60);
    FrameLoop::EnterForeground(Now());
    EXPECT_TRUE(WaitFor([&] { return asked() == before + 2; }));
}

// A back end may forget them all when it is started anew.
TEST_F(UserSignInTest, ATokenThatIsRefusedIsReplacedAtOnce)
{
    SignIn();
    std::string newToken;
    _firebase->OnUpdateToken.Subscribe([&](const std::string& text) { newToken = text; });
    _firebase->Token = "forgotten";
    _network->GetPetLeaderboardRequest({});
    EXPECT_TRUE(WaitFor([&] { return !newToken.empty(); }));
}

// Whoever has played on without a network for an hour has an old one when it is back.
TEST_F(UserSignInTest, ATokenThatIsRefusedIsReplacedSoonAlsoAfterTriesInVain)
{
    SignIn();
    std::string newToken;
    _firebase->OnUpdateToken.Subscribe([&](const std::string& text) { newToken = text; });
    const auto asked = [this] { return _server.Requests("identity/signIn").size(); };
    _server.Spoil("identity/signIn lost always");
    Advance(60 * 60); // by now a minute lies between two tries
    const size_t before = asked();
    ASSERT_TRUE(WaitFor([&] { return asked() > before; }));

    _firebase->Token = "old";
    const double now = DeviceClock::UtcSeconds();
    for (int refused = 0; refused < 20;)
    {
        const int last = refused;
        _network->GetPetLeaderboardRequest([&](const auto*) { ++refused; });
        ASSERT_TRUE(WaitFor([&] { return DeviceClock::Set(now), refused > last; }));
    }
    EXPECT_LT(asked() - before, 5u) << "who can't sign in anybody isn't asked at each refusal";
    _server.Spoil("");
    EXPECT_TRUE(WaitFor([&] { return DeviceClock::Set(now + 15), !newToken.empty(); }));
}

TEST_F(UserSignInTest, NoLogHoldsAPasswordOrToken)
{
    KivoLogController::IsLoggingEnabled = true;
    SignIn();
    Restart();
    SignIn();
    KivoLogController::IsLoggingEnabled = false;
    FrameLoop::LoseFocus();
    FrameLoop::RegainFocus();

    std::string logs;
    for (const auto& message : Messages())
        logs += message.text;
    for (const auto& line : _server.Requests())
        logs += line;
    std::string supportLog;
    ASSERT_TRUE(ReadFile(DataFolder() + "/support.log", supportLog));
    logs += supportLog;
    EXPECT_NE(logs.find("identity/signUp"), logs.npos);
    EXPECT_NE(logs.find("user/loginUserV5"), logs.npos);
    EXPECT_EQ(logs.find(_user->GetUserPassword()), logs.npos);
    EXPECT_EQ(logs.find(_firebase->Token), logs.npos);
}

TEST_F(UserSignInTest, OfflineItNeverAnswers)
{
    UseSettings(R"({"onlineMode":false})");
    Frames(3);
    const auto record = Record();
    _user->StartUserAuthFlow([](bool) { ADD_FAILURE(); });
    Advance(30);
    EXPECT_TRUE(Record() == record);
    EXPECT_TRUE(_server.Requests().empty());
}
