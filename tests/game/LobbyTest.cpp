#include "foundation/time/TimeController.h"
#include "lobby/chat/ChatUserController.h"
#include "lobby/hud/LobbyDailyLimitBarUI.h"
#include "tests/game/LobbyFixture.h"

using LobbyTest = LobbyFixture;

TEST_F(LobbyTest, SomebodyIsThereAndAnswers)
{
    EnterLobby();
    ASSERT_TRUE(_players->Own()) << "at once, without the network";
    ASSERT_TRUE(WaitFor([this] { return _players->Others().size() == 6; }));
    ASSERT_TRUE(WaitFor([this] { return Find<ChatUserController>()->HasJoined(); }));

    Type("<size=500>x", "Return");
    EXPECT_TRUE(WaitFor([this] { return Says("<size=500>x"); })) << "as typed";
    Type("   ", "Return");
    EXPECT_EQ(Scenes::Root().FindInChildren<InputField>()->GetText(), "");

    const std::string forty(40, 'a');
    std::string sent;
    Find<ChatUserController>()->OnUpdateChatStart.Subscribe([&](const std::string& message) { sent += std::to_string(message.size()) + " "; });
    Type(forty, "Return");
    Type(forty, "Done");
    EXPECT_EQ(sent, "40 35 ");
}

TEST_F(LobbyTest, FailedLookupsWaitLonger)
{
    _server.Spoil("matchmaker/* refuse 500 3");
    EnterLobby();
    ASSERT_TRUE(WaitFor([this] { return _players->Others().size() == 6; }));
    EXPECT_EQ(_server.Requests("matchmaker/getAppropriateGameServer").size(), 4u);
}

TEST_F(LobbyTest, ShowsWhenThereAreCrystalsAgain)
{
    StartAndArrive();
    const int now = ControllerManager::Instance->TimeController->GetServerLocalTimestampInSeconds();
    Player().SetCollectCrystalNextResetTimestamp(now + 6130);
    Player().SetCollectedCrystalAmount(1000000);
    Scenes::Load("LobbyScene");
    Frames(3);
    const auto limit = Find<LobbyDailyLimitBarUI>();
    EXPECT_EQ(limit->_countdownTimerText->GetText(), "01:42:10");
    EXPECT_EQ(limit->_clockRectTransform->AnchoredPosition(), Vector2(-98, 0));
}
