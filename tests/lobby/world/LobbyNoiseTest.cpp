// Whatever the lobby's server says: nothing breaks, and the next good word counts.
#include <cstdlib>
#include <malloc.h>

#include "tests/lobby/world/IslandFixture.h"

namespace
{
// LOBBY_NOISE=1000000 for a long run.
int MessageCount()
{
    const char* const count = std::getenv("LOBBY_NOISE");
    return count ? std::atoi(count) : 20'000;
}

// Bytes are changed, cut off or added; or all is random.
std::string Spoilt(std::string text)
{
    const auto byte = [] { return static_cast<char>(Random::Range(0, 256)); };
    const int length = static_cast<int>(text.size());
    switch (Random::Range(0, 5))
    {
    case 0: text.resize(Random::Range(0, length + 1)); break;
    case 1: text.insert(Random::Range(0, length + 1), Random::Range(1, 40), byte()); break;
    case 2: text = std::string(Random::Range(0, 300), byte()); [[fallthrough]];
    default:
        for (int i = Random::Range(0, 8); i > 0 && !text.empty(); --i)
            text[Random::Range(0, static_cast<int>(text.size()))] = byte();
    }
    return text;
}

class LobbyNoiseTest : public IslandFixture
{
protected:
    std::string GoodDatagram() const
    {
        switch (Random::Range(0, 5))
        {
        case 0: return Of(LobbyClientMessage{{}, {}, Somebody()}, ServerLobbyMessageTypes::JoinOther);
        case 1: return Of(LobbyClientMessage{{}, {}, Somebody()}, ServerLobbyMessageTypes::ChangePetOther);
        case 2: return Of(LeaveLobbyOtherResponseMessageDTO{{}, {}, Somebody().id}, ServerLobbyMessageTypes::LeaveOther);
        case 3:
        {
            const LobbyClient one = Somebody(), other = Somebody();
            return Of(UpdateLobbyClientStateResponseMessageDTO{{}, {}, {one.id, other.id}, {one, other}},
                      ServerLobbyMessageTypes::UpdateClientState);
        }
        default: return Where(Somebody());
        }
    }

    void MakeNoise()
    {
        if (Random::Range(0, 2) == 0)
            _peer.Say(*_game, Spoilt(GoodDatagram()));
        else
            SayInChat(Random::Value() < 0.002f ? Spoilt(Enciphered(Words("hi"))) : Enciphered(Spoilt(Words("hi"))));
    }

    // Whoever an answer names gets a pet.
    JoinLobbyResponseDTO Join()
    {
        std::optional<JoinLobbyResponseDTO> answer;
        _http->JoinLobbyRequest(_players->Own()->View->LobbyPetData, {-5, -2}, [&](const auto& joined) { answer = joined; });
        while (!answer)
            Frame(0.001); // the server needs real time
        for (const LobbyClient& client : answer->otherLobbyClients)
            _udp->OnJoinLobbyOtherMessageReceive.Raise({{}, {}, client});
        return *answer;
    }
};
} // namespace

TEST_F(LobbyNoiseTest, BreaksNothing)
{
    JoinStandIn();
    BecomeServer();
    const int count = MessageCount();
    size_t memory = 0;
    for (int i = 0; i < count; ++i)
    {
        MakeNoise();
        Frame();
        if (i == count / 2)
            memory = mallinfo2().uordblks;
    }
    Advance(6); // what was said is over
    ASSERT_TRUE(WaitFor([this] { StepChat(); return _socket->IsConnectedToChatSocketServer(); }));
    EXPECT_LT(mallinfo2().uordblks, memory + 2'000'000);

    const LobbyClient newcomer = Somebody();
    _peer.Say(*_game, Of(UpdateLobbyClientStateResponseMessageDTO{{}, {}, {newcomer.id}, {newcomer}},
                         ServerLobbyMessageTypes::UpdateClientState));
    SayInChat(Enciphered(Words("good")));
    EXPECT_TRUE(WaitFor([this] { return Says("good"); }));
    EXPECT_TRUE(WaitFor([&] { return _players->Others().contains(newcomer.id); }));
}

TEST_F(LobbyNoiseTest, InAnswersToRequestsBreaksNothing)
{
    JoinStandIn();
    _socket->DestroyChatSocket(); // time flies here, and a silent chat would join, too
    _server.Spoil("lobby/* noise always");
    int readable = 0;
    size_t memory = 0;
    const int count = MessageCount() / 40; // each takes milliseconds
    for (int i = 0; i < count; ++i)
    {
        readable += Join().isSuccess;
        if (i == count / 2)
            memory = mallinfo2().uordblks;
    }
    EXPECT_LT(mallinfo2().uordblks, memory + 2'000'000);
    EXPECT_GT(readable, 0);
    EXPECT_LT(readable, count);

    _server.Spoil("");
    const JoinLobbyResponseDTO good = Join();
    EXPECT_TRUE(good.isSuccess);
    EXPECT_EQ(good.otherLobbyClients.size(), 6u);
}
