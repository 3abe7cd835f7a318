#include "engine/net/ServerAddress.h"
#include "engine/net/SocketIoClient.h"

#include "tests/engine/net/NetFixture.h"
#include "tests/engine/net/SocketIoResponder.h"

namespace
{
class SocketIoClientTest : public NetFixture
{
protected:
    void SetUp() override
    {
        NetFixture::SetUp();
        _client.Connected.Subscribe([this] { _story += "connected "; });
        _client.Disconnected.Subscribe([this](const std::string&) { _story += "disconnected "; });
        _client.Failed.Subscribe([this](const std::string& reason) { _story += "failed: " + reason + " "; });
        _client.ReconnectAttempted.Subscribe([this] { _story += "again "; });
        _client.Reconnected.Subscribe([this] { _story += "reconnected "; });
        _client.Received.Subscribe([this](const std::string& event, const std::string& text)
        {
            _story += event + "=" + text.substr(0, 20) + " ";
        });
    }

    void StepNet() override
    {
        _server.Step();
        _client.Step();
    }

    void Join()
    {
        _client.Open(_server.Address(), "/chat", R"({"token":"t"})");
        ASSERT_TRUE(WaitFor([this] { return Tells(R"(40/chat,{"token":"t"})"); }));
        _server.Say(R"(40/chat,{"sid":"2"})");
        ASSERT_TRUE(WaitFor([this] { return _client.IsConnected(); }));
        _story.clear();
    }

    bool Tells(const std::string& packet) const { return std::ranges::find(_server.packets, packet) != _server.packets.end(); }
    bool Happens(const std::string& part)
    {
        return WaitFor([&] { return _story.find(part) != _story.npos; }, 60);
    }

    SocketIoResponder _server;
    SocketIoClient _client;
    std::string _story;
};
} // namespace

TEST_F(SocketIoClientTest, JoinsTalksAndAnswersPings)
{
    Join();
    _client.Send("message", "a \"b\"\n");
    EXPECT_TRUE(WaitFor([this] { return Tells(R"(42/chat,["message","a \"b\"\n"])"); }));
    _server.Say(R"(42/chat,["message","hello"])");
    _server.Say("2");
    EXPECT_TRUE(Happens("message=hello"));
    _server.Say(R"(42/chat,17["message","did you hear"])"); // it wants a receipt
    EXPECT_TRUE(Happens("message=did you hear"));
    EXPECT_TRUE(WaitFor([this] { return Tells("3"); }));

    _client.Close();
    EXPECT_TRUE(WaitFor([this] { return Tells("41/chat,"); })) << "the goodbye still goes out";
    EXPECT_TRUE(WaitFor([this] { return !_server.HasGuest(); }));
}

// Whatever isn't an event with one text is dropped, and the next good one counts.
TEST_F(SocketIoClientTest, SurvivesWhatStrangersSay)
{
    Join();
    for (const char* packet : {"", "4", "42", "42/chat", "42/chat,", "42/chat,[", "42/chat,[1,2]", "42/chat,{}", "42/chat,[\"message\"]",
                               "42/other,[\"message\",\"x\"]", "44", "99", "42/chat,[\"message\",5]", "42/chat,[[[[[[[["})
        _server.Say(packet);
    _server.Say("42/chat,[\"message\",\"x\"]", WSLAY_BINARY_FRAME);
    _server.Say(R"(42/chat,["message","good"])");
    EXPECT_TRUE(Happens("good"));
    EXPECT_EQ(_story, "message=good ");
}

TEST_F(SocketIoClientTest, AFloodHoldsUpNoFrame)
{
    Join();
    int count = 0;
    _client.Received.Subscribe([&](const auto&...) { ++count; });
    for (int i = 0; i < 500; ++i)
        _server.Say("42/chat,[\"message\",\"" + std::string(1000, 'x') + "\"]");
    _server.Step();
    _client.Step();
    EXPECT_GT(count, 0);
    EXPECT_LT(count, 100);
    EXPECT_TRUE(WaitFor([&] { return count == 500; }));
}

TEST_F(SocketIoClientTest, ComesBackAfterADropAndJoinsAnew)
{
    Join();
    _server.packets.clear();
    _server.Drop();
    EXPECT_TRUE(Happens("again"));
    ASSERT_TRUE(WaitFor([this] { return Tells(R"(40/chat,{"token":"t"})"); }));
    _server.Say(R"(40/chat,{"sid":"3"})");
    EXPECT_TRUE(Happens("connected connected"));
    EXPECT_EQ(_story, "disconnected again reconnected connected ");
    EXPECT_EQ(_server.guests, 2);
}

TEST_F(SocketIoClientTest, EndsWhatCantGoOn)
{
    const struct
    {
        const char* name;
        double latest; // silence alone would end it after half a minute
        Callback<SocketIoResponder&> act;
    } cases[] = {
        {"silence", 35, [](SocketIoResponder&) {}},
        {"a text that is too long", 10, [](SocketIoResponder& server) { server.Say(std::string(WebSocket::LongestText + 1, 'x')); }},
        {"a broken frame", 10, [](SocketIoResponder& server) { server.SayBytes(std::string(16, '\xff')); }},
    };
    for (const auto& c : cases)
    {
        Join();
        const double start = Now();
        c.act(_server);
        EXPECT_TRUE(Happens("disconnected")) << c.name;
        EXPECT_LT(Now() - start, c.latest) << c.name;
        _client.Close();
        WaitFor([this] { return !_server.HasGuest(); }, 1);
        _server.Drop();
        _server.packets.clear();
    }

    _server.upgrade = "HTTP/1.1 400 Bad Request\r\n";
    _client.Open(_server.Address(), "/chat", "{}");
    EXPECT_TRUE(Happens("failed: the server refuses: HTTP/1.1 400 Bad Request"));
}

// Or everybody would be back every second.
TEST_F(SocketIoClientTest, AServerThatDropsAtOnceIsAskedLaterAndLater)
{
    Join();
    for (const double wait : {1, 2, 4, 5})
    {
        _server.Drop();
        ASSERT_TRUE(Happens("disconnected"));
        const double start = Now();
        ASSERT_TRUE(Happens("again"));
        EXPECT_NEAR(Now() - start, wait, 0.1);
        _server.packets.clear();
        ASSERT_TRUE(WaitFor([this] { return Tells(R"(40/chat,{"token":"t"})"); }));
        _server.Say(R"(40/chat,{"sid":"3"})");
        ASSERT_TRUE(WaitFor([this] { return _client.IsConnected(); }));
        _story.clear();
    }
}

TEST(ServerAddress, KnowsBothKindsOfNumbers)
{
    EXPECT_EQ(ServerAddress("https", "127.0.0.1", 81), "https://127.0.0.1:81");
    EXPECT_EQ(ServerAddress("http", "::1", 81), "http://[::1]:81");
}
