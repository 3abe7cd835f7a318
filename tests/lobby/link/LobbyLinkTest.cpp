#include "foundation/log/SupportLogController.h"
#include "lobby/link/LobbyConnectionController.h"
#include "lobby/link/LobbyUdpController.h"
#include "tests/backend/requests/BackEndFixture.h"
#include "tests/engine/net/DatagramPeer.h"
#include "tests/lobby/link/Datagram.h"

namespace
{
// The player's side of the link; the test is the game server.
class LobbyLink : public BackEndFixture
{
protected:
    void SetUp() override
    {
        BackEndFixture::SetUp();
        auto& link = Scenes::PersistentRoot().AddChild("Link");
        link.SetActive(false);
        _udp = link.Add<LobbyUdpController>();
        _watch = link.Add<LobbyConnectionController>();
        _watch->_lobbyUdpController = _udp;
        _watch->LookForServerAgain = [this] { ++_searches; };
        link.SetActive(true);
        _udp->InitializeLobbyUdp("127.0.0.1", _server.Port());
        _udp->ConnectToLobbyUdpServer();
    }

    void AddControllers(ControllerManager& registry) override
    {
        BackEndFixture::AddControllers(registry);
        registry.Add(&ControllerManager::SupportLogController);
    }

    testing::AssertionResult SearchesAfter(double seconds)
    {
        _searches = 0;
        Advance(seconds - 0.1);
        const int early = _searches;
        Advance(0.2);
        return early == 0 && _searches == 1 ? testing::AssertionSuccess()
                                            : testing::AssertionFailure() << early << " too early, " << _searches << " after " << seconds;
    }

    DatagramPeer _server;
    Ref<LobbyUdpController> _udp;
    Ref<LobbyConnectionController> _watch;
    int _searches = 0;
};
} // namespace

TEST_F(LobbyLink, SaysHelloThreeTimesAndHearsOneMessageAFrame)
{
    const std::string hello(3, '\0');
    const auto game = _server.Hear(hello);
    ASSERT_TRUE(game && _server.Hear(hello) && _server.Hear(hello));
    EXPECT_FALSE(_server.Hear(hello));

    std::string heard;
    _udp->OnErrorOnUdp.Subscribe([&](const std::string&) { heard += "error"; });
    _udp->OnLeaveLobbyOtherMessageReceive.Subscribe([&](const auto& message) { heard += message.id + " left"; });
    LeaveLobbyOtherResponseMessageDTO leave;
    leave.lobbyMessageType = ServerLobbyMessageTypes::LeaveOther;
    leave.id = "abc";
    const std::string datagram = Datagram(leave);
    const struct { std::string datagram, heard; } cases[] = {
        {datagram.substr(0, datagram.size() - 1), "error"}, // the last byte is missing
        {std::string("\xc8\0\x96\0\0", 5), ""},             // of a kind that says nothing
        {"", "error"},
        {datagram, "abc left"},
    };
    for (const auto& c : cases)
        _server.Say(*game, c.datagram);
    for (const auto& c : cases)
    {
        Frame();
        EXPECT_EQ(std::exchange(heard, ""), c.heard);
    }
}

TEST_F(LobbyLink, ATextThatNoDatagramHoldsIsAnError)
{
    std::string error;
    _udp->OnErrorOnUdp.Subscribe([&](const std::string& text) { error = text; });
    JoinLobbyRequestMessageDTO join;
    join.token = std::string(300, 'a'); // signed tokens are as long
    _udp->SendUdpSocketMessageWithoutConnect(join);
    EXPECT_EQ(error, "String is to big to be serialized");
}

TEST_F(LobbyLink, IsBuiltAnewAfterFourSecondsOfSilence)
{
    _watch->OnJoinLobbyComplete(true);
    Advance(3);
    _watch->OnUpdateLobbyWorldStateComplete(true);
    Advance(3);
    EXPECT_EQ(_searches, 0);
    Advance(3);
    EXPECT_EQ(_searches, 1);
    EXPECT_FALSE(_udp->IsConnectedToLobbyUdpServer());
}

TEST_F(LobbyLink, RefusedJoinsAreRepeatedLaterAndLater)
{
    for (const double wait : {1, 1, 2, 3})
    {
        _watch->OnJoinLobbyComplete(false);
        EXPECT_TRUE(SearchesAfter(wait));
    }
}

TEST_F(LobbyLink, ANewLinkIsntEndedByAnOlderFailure)
{
    _watch->OnJoinLobbyComplete(false);
    _watch->OnJoinLobbyComplete(false);
    _watch->OnConnectLobbyStart(); // the chat's search was faster
    _watch->OnJoinLobbyComplete(true);
    Advance(3);
    EXPECT_EQ(_searches, 0);
    EXPECT_TRUE(_udp->IsConnectedToLobbyUdpServer());
}

TEST_F(LobbyLink, AClosedChatIsLookedForLaterAndLaterUntilOneLasts)
{
    for (const double wait : {1, 1, 2, 3, 4, 6, 8, 8})
    {
        _watch->OnConnectChatComplete();
        Advance(1);
        _watch->OnReconnectChatFail();
        EXPECT_TRUE(SearchesAfter(wait));
    }
    _watch->OnConnectChatComplete();
    Advance(11);
    _watch->OnReconnectChatFail();
    EXPECT_TRUE(SearchesAfter(1));
}
