// Whatever the lobby's server says: nothing breaks, and the next good word counts.
#include <cstdlib>
#include <malloc.h>

#include "backend/crypto/Cipher.h"
#include "backend/crypto/Secrets.h"
#include "backend/messages/BaseMessages.h"
#include "engine/core/Random.h"
#include "engine/ui/UiBuilder.h"
#include "lobby/chat/ChatSocketController.h"
#include "lobby/chat/ChatUserController.h"
#include "lobby/link/LobbyConnectionController.h"
#include "lobby/link/LobbyHttpController.h"
#include "lobby/link/LobbyUdpController.h"
#include "tests/engine/net/DatagramPeer.h"
#include "tests/engine/net/SocketIoResponder.h"
#include "lobby/world/ChatBubbles.h"
#include "lobby/world/LobbyPlayers.h"
#include "lobby/world/PetChatComponent.h"
#include "pets/body/BodyConfigController.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/generator/RarityController.h"
#include "tests/backend/account/OnlinePlayerFixture.h"
#include "tests/lobby/link/Datagram.h"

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

std::string Enciphered(const std::string& json)
{
    return *Cipher::Encrypt(json, Secrets::Get().cipherIv, Secrets::Get().cipherKey);
}

class LobbyNoiseTest : public OnlinePlayerFixture
{
protected:
    void AddControllers(ControllerManager& registry) override
    {
        OnlinePlayerFixture::AddControllers(registry);
        registry.Add(&ControllerManager::BodyConfigController);
        registry.Add(&ControllerManager::RarityController);
        registry.Add(&ControllerManager::PetGeneratorController);
    }

    void BuildLobby()
    {
        SceneObject& lobby = Scenes::Root().AddChild("Lobby");
        lobby.SetActive(false);
        _users = lobby.Add<ChatUserController>();
        _users->_chatSocketController = _socket = lobby.Add<ChatSocketController>();
        _udp = lobby.Add<LobbyUdpController>();
        _http = lobby.Add<LobbyHttpController>();
        _connection = lobby.AddChild("Watch").Add<LobbyConnectionController>();
        _connection->_lobbyUdpController = _udp;
        _players = lobby.Add<LobbyPlayers>();
        _players->_chatUserController = _users;
        _players->_lobbyUdpController = _udp;
        _players->_lobbyHttpController = _http;
        _players->_lobbyConnectionController = _connection;
        _players->_petParent = &lobby;
        _players->_chatBubbles = ui::Canvas(lobby, "Bubbles", lobby.Add<Camera>())->Object().Add<ChatBubbles>();
        lobby.SetActive(true);
    }

    void JoinStandIn()
    {
        Frames(3);
        SignIn();
        BuildLobby();
        std::optional<GetAppropriateGameServerResponseDTO> server;
        _network->GetAppropriateGameServerRequest("", [&](const auto* answer) { server = *answer; });
        ASSERT_TRUE(WaitFor([&] { return server.has_value(); }));
        _http->InitializeLobbyHttp(server->serverIp, server->serverHttpPort, server->serverHttpsPort);
        _socket->InitializeChatSocket(server->serverIp, server->serverSocketPort);
        _users->ConnectChat();
        ASSERT_TRUE(WaitFor([this] { return _players->Others().size() == 6 && _users->HasJoined(); }));
    }

    // From now on this test says what the player hears in datagrams and chat.
    void BecomeServer()
    {
        _connection->Object().SetActive(false); // silence means nothing here
        _udp->InitializeLobbyUdp("127.0.0.1", _peer.Port());
        _udp->ConnectToLobbyUdpServer();
        _game = _peer.Hear(std::string(3, '\0'));
        ASSERT_TRUE(_game);
        const std::string address = _chat.Address();
        _socket->InitializeChatSocket("127.0.0.1", std::stoi(address.substr(address.rfind(':') + 1)));
        _socket->ConnectToChatSocketServer();
        ASSERT_TRUE(WaitFor([this] { StepChat(); return _socket->IsConnectedToChatSocketServer(); }));
    }

    // A text that isn't one ends the connection, and the game comes back by itself.
    void StepChat()
    {
        _chat.Step();
        for (const std::string& packet : std::exchange(_chat.packets, {}))
            if (packet.starts_with("40"))
                _chat.Say(R"(40/lobbychat,{"sid":"2"})");
    }

    LobbyClient Somebody() const
    {
        LobbyClient client;
        client.id = "p" + std::to_string(Random::Range(0, 80));
        client.pet = _players->Own()->View->LobbyPetData;
        client.lobbyClientPosition = {Random::Range(-10.0f, 10.0f), Random::Range(-10.0f, 10.0f)};
        return client;
    }

    template <class Message>
    static std::string Of(Message message, ServerLobbyMessageTypes type)
    {
        message.returnCode = ReturnCodes::OK;
        message.lobbyMessageType = type;
        return Datagram(message);
    }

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

    static std::string Where(const LobbyClient& client)
    {
        UpdateLobbyWorldStateResponseMessageDTO state;
        state.lobbyWorldStatePayloads = {{client.id, 0, {}, client.lobbyClientPosition}};
        return Of(state, ServerLobbyMessageTypes::UpdateWorldState);
    }

    std::string Words(const std::string& words) const
    {
        UpdateChatResponseMessageDTO message;
        message.isSuccess = true;
        message.chatMessageType = ServerChatMessageTypes::UpdateChat;
        message.chatMessagePayload = {_users->ChatUserSessionId, words};
        return ToJson(message);
    }

    bool Says(const std::string& words) const
    {
        for (const auto& chat : Scenes::Root().FindAllInChildren<PetChatComponent>())
            if (chat->Object().IsActive() && chat->_chatText->GetText() == words)
                return true;
        return false;
    }

    void SayInChat(const std::string& text)
    {
        if (_chat.HasGuest())
            _chat.Say("42/lobbychat,[\"message\",\"" + text + "\"]");
        StepChat();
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

    DatagramPeer _peer;
    SocketIoResponder _chat;
    std::optional<sockaddr_in> _game;
    Ref<LobbyUdpController> _udp;
    Ref<LobbyHttpController> _http;
    Ref<LobbyConnectionController> _connection;
    Ref<ChatSocketController> _socket;
    Ref<ChatUserController> _users;
    Ref<LobbyPlayers> _players;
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
    EXPECT_TRUE(_players->Others().contains(newcomer.id));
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
