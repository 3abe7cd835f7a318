// A server that does things in its own way.
#include <limits>

#include "tests/lobby/world/IslandFixture.h"

namespace
{
class ForeignServerTest : public IslandFixture
{
protected:
    void SetUp() override
    {
        IslandFixture::SetUp();
        JoinStandIn();
        BecomeServer();
    }

    LobbyClient At(const std::string& id, LobbyClientPosition place) const
    {
        LobbyClient client = Somebody();
        client.id = id;
        client.lobbyClientPosition = place;
        return client;
    }

    void Tell(const std::string& datagram)
    {
        _peer.Say(*_game, datagram);
        Frame();
    }

    // "a 1 2, b 3 4": who can be seen, after they have walked there.
    std::string InSight(const std::string& ids)
    {
        Advance(0.2);
        std::string text;
        for (const char id : ids)
            if (const auto pet = _players->Others().at({id}); pet->Object().IsActive())
                text += Format("{0} {1:0} {2:0} ", std::string(1, id), pet->Object().Position().x, pet->Object().Position().y);
        return text;
    }
};
} // namespace

TEST_F(ForeignServerTest, OnlyWhoIsOffTheIslandIsNotSeen)
{
    const float nowhere = std::numeric_limits<float>::quiet_NaN();
    Tell(Of(UpdateLobbyClientStateResponseMessageDTO{{}, {}, {"a", "b"}, {At("a", {1, 2}), At("b", {1e30f, 0})}},
            ServerLobbyMessageTypes::UpdateClientState));
    Tell(Of(LobbyClientMessage{{}, {}, At("c", {nowhere, 0})}, ServerLobbyMessageTypes::JoinOther));
    EXPECT_EQ(InSight("abc"), "a 1 2 ");

    const auto tellWhere = [this](LobbyClientPosition a, LobbyClientPosition b, LobbyClientPosition c)
    {
        UpdateLobbyWorldStateResponseMessageDTO state;
        state.lobbyWorldStatePayloads = {{"a", 0, {}, a}, {"b", 0, {}, b}, {"c", 0, {}, c}, {"nobody", 0, {}, a}};
        Tell(Of(state, ServerLobbyMessageTypes::UpdateWorldState));
    };
    tellWhere({2, 2}, {nowhere, 0}, {3, 4});
    EXPECT_EQ(InSight("abc"), "a 2 2 c 3 4 ");
    tellWhere({13, 2}, {-3, 1}, {3, 5});
    EXPECT_EQ(InSight("abc"), "b -3 1 c 3 5 ");
}

TEST_F(ForeignServerTest, WhoHasLeftMeanwhileIsGoneAfterTheNextJoin)
{
    Tell(Of(LobbyClientMessage{{}, {}, At("a", {1, 2})}, ServerLobbyMessageTypes::JoinOther));
    EXPECT_EQ(_players->Others().size(), 7u);
    _users->OnReconnectChatComplete.Raise();
    Tell(Of(LobbyClientMessage{{}, {}, At("b", {1, 2})}, ServerLobbyMessageTypes::JoinOther));
    EXPECT_TRUE(WaitFor([this] { return !_players->Others().contains("a"); }));
    EXPECT_EQ(_players->Others().size(), 7u) << "those whom the answer names, and who came after the question";
}

// It has sent the player away meanwhile.
TEST_F(ForeignServerTest, IsAskedAgainWhenTheChatTookLong)
{
    Tell(Of(LobbyClientMessage{{}, {}, At("a", {1, 2})}, ServerLobbyMessageTypes::JoinOther));
    Advance(5);
    _users->OnConnectChatComplete.Raise(true);
    EXPECT_TRUE(WaitFor([this] { return !_players->Others().contains("a"); })) << "the answer doesn't name them";
}

TEST_F(ForeignServerTest, AChatThatItClosesOrRefusesIsBackWithinTenSeconds)
{
    _connection->Object().SetActive(true);
    _connection->LookForServerAgain = [this] { _users->ConnectChat(); };
    const auto canTalk = [this]
    {
        StepChat();
        _connection->OnUpdateLobbyWorldStateComplete(true);
        return _users->IsSendMessageAvailable();
    };
    for (const char* end : {"41/lobbychat,", "44/lobbychat,{\"message\":\"full\"}", "41/lobbychat,"})
    {
        _chat.Say(end);
        ASSERT_TRUE(WaitFor([&] { return !canTalk(); }));
        const double start = Now();
        ASSERT_TRUE(WaitFor(canTalk));
        EXPECT_LT(Now() - start, 10) << end;
    }
}

// Otherwise it may keep the player in everybody's list.
TEST_F(ForeignServerTest, HearsWhenThePlayerLeavesTheChat)
{
    const std::string leave = R"({"chatMessageType":20,"id":""})";
    const bool isRestart = true;
    for (const bool how : {!isRestart, isRestart})
    {
        if (how == isRestart)
        {
            BuildLobby();
            BecomeServer();
            _heard.clear();
            ControllerManager::Instance->Object().Destroy();
            Frame();
        }
        _players->Object().Destroy();
        EXPECT_TRUE(WaitFor([this] { StepChat(); return !_chat.HasGuest(); }));
        EXPECT_TRUE(_heard.ends_with(leave)) << how << _heard;
    }
}
