#include <chrono>

#include "lobby/link/LobbyHttpController.h"
#include "lobby/link/LobbyUdpController.h"
#include "tests/backend/account/OnlinePlayerFixture.h"

namespace
{
// A player who has signed in, and the way to the island.
class GameServer : public OnlinePlayerFixture
{
protected:
    void SetUp() override
    {
        OnlinePlayerFixture::SetUp();
        Frames(3);
        SignIn();
        auto& link = Scenes::PersistentRoot().AddChild("Link");
        _http = link.Add<LobbyHttpController>();
        _udp = link.Add<LobbyUdpController>();

        std::optional<GetAppropriateGameServerResponseDTO> server;
        _network->GetAppropriateGameServerRequest("", [&](const auto* answer) { server = *answer; });
        ASSERT_TRUE(WaitFor([&] { return server.has_value(); }));
        ASSERT_EQ(server->returnCode, ReturnCodes::OK);
        _http->InitializeLobbyHttp(server->serverIp, server->serverHttpPort, server->serverHttpsPort);
        _udp->InitializeLobbyUdp(server->serverIp, server->serverUdpPort);
    }

    JoinLobbyResponseDTO Join()
    {
        std::optional<JoinLobbyResponseDTO> answer;
        _http->JoinLobbyRequest(LobbyPetDTO(*_user->GetEquippedPet()), {-5, -2}, [&](const auto& joined) { answer = joined; });
        EXPECT_TRUE(WaitFor([&] { return answer.has_value(); }));
        return answer.value_or(JoinLobbyResponseDTO());
    }

    Ref<LobbyHttpController> _http;
    Ref<LobbyUdpController> _udp;
};
} // namespace

TEST_F(GameServer, BringsEverybodyAndTellsWhereTheyGo)
{
    const auto joined = Join();
    ASSERT_TRUE(joined.isSuccess);
    EXPECT_EQ(joined.selfLobbyClient.pet, LobbyPetDTO(*_user->GetEquippedPet()));
    EXPECT_EQ(joined.selfLobbyClient.lobbyClientPosition, (LobbyClientPosition{-5, -2}));
    EXPECT_EQ(joined.otherLobbyClients.size(), 6u);

    std::vector<std::string> ids;
    std::map<std::string, LobbyClientPosition> places;
    bool isMoving = false;
    _udp->OnErrorOnUdp.Subscribe([](const std::string& error) { ADD_FAILURE() << error; });
    _udp->OnUpdateLobbyClientStateMessageReceive.Subscribe([&](const auto& state)
    {
        ids = state.lobbyClientIds;
        EXPECT_EQ(state.lobbyClients.size(), ids.size());
    });
    _udp->OnUpdateLobbyWorldStateMessageReceive.Subscribe([&](const auto& state)
    {
        for (const auto& client : state.lobbyWorldStatePayloads)
        {
            const auto [known, isNew] = places.try_emplace(client.id, client.lobbyClientPosition);
            isMoving |= !isNew && known->second != client.lobbyClientPosition;
        }
    });
    _udp->ConnectToLobbyUdpServer();
    EXPECT_TRUE(WaitFor([&] { return isMoving && !ids.empty(); }));
    EXPECT_EQ(ids.size(), 7u);
    EXPECT_EQ(places.size(), 7u);
    EXPECT_TRUE(std::ranges::count(ids, joined.selfLobbyClient.id));
}

// As when the player goes home: the request is still on its way when the scene ends.
TEST_F(GameServer, HearsOfWhoLeavesTheSceneAtOnce)
{
    ASSERT_TRUE(Join().isSuccess);
    size_t players = 0;
    _udp->OnUpdateLobbyClientStateMessageReceive.Subscribe([&](const auto& state) { players = state.lobbyClientIds.size(); });
    _udp->ConnectToLobbyUdpServer();
    ASSERT_TRUE(WaitFor([&] { return players == 7; }));

    const auto start = std::chrono::steady_clock::now();
    _http->LeaveLobbyRequest([](const auto&) { ADD_FAILURE() << "nobody is there to hear it"; });
    _http->Destroy();
    EXPECT_TRUE(WaitFor([&] { return players == 6; }));
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(3)) << "not only when the server misses them";
}

TEST_F(GameServer, AnswersThatCantBeReadAreFailures)
{
    for (const std::string fault : {"status 500", "lost", "empty", "padding", "json"})
    {
        _server.Spoil("lobby/joinLobby " + fault);
        const auto answer = Join();
        EXPECT_FALSE(answer.isSuccess) << fault;
        EXPECT_EQ(answer.returnCode, ReturnCodes::NotSent) << fault;
    }
    EXPECT_TRUE(Join().isSuccess);
}

TEST_F(GameServer, OnThisDeviceIsReachedWithoutTheProxy)
{
    setenv("https_proxy", "http://127.0.0.1:9", 1);
    EXPECT_TRUE(Join().isSuccess);
    unsetenv("https_proxy");
}

TEST_F(GameServer, LetsNobodyInWithoutAToken)
{
    _user->SetThirdPartyJwt("guessed");
    EXPECT_FALSE(Join().isSuccess);
}
