#include "engine/input/Input.h"
#include "engine/ui/InputField.h"
#include "foundation/time/TimeController.h"
#include "lobby/LobbySceneController.h"
#include "lobby/chat/ChatUserController.h"
#include "lobby/hud/LobbyDailyLimitBarUI.h"
#include "lobby/world/LobbyPlayers.h"
#include "lobby/world/PetChatComponent.h"
#include "tests/game/OnlineGameFixture.h"

namespace
{
class LobbyTest : public OnlineGameFixture
{
protected:
    void EnterLobby()
    {
        StartAndArrive();
        Advance(1);
        Scenes::Load("LobbyScene");
        Frames(3);
        _players = Find<LobbyPlayers>();
    }

    // In real time: the server's word would otherwise seem to be late.
    template <class Condition>
    bool WaitFor(Condition isReached)
    {
        for (int frame = 0; frame < 60 * 15 && !isReached(); ++frame)
        {
            Frame();
            usleep(15'000);
        }
        return isReached();
    }

    bool Says(const std::string& words) const
    {
        for (const auto& chat : Scenes::Root().FindAllInChildren<PetChatComponent>())
            if (chat->Object().IsActive() && chat->_chatText->GetText() == words)
                return true;
        return false;
    }

    void Type(const std::string& text, const char* key)
    {
        Tap(Scenes::Root().FindInChildren<InputField>()->Object());
        Input::Type(text);
        Frames(2);
        PressKey(key);
    }

    Ref<LobbyPlayers> _players;
};
} // namespace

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
