#pragma once
#include "backend/crypto/Cipher.h"
#include "backend/crypto/Secrets.h"
#include "engine/core/Random.h"
#include "engine/ui/UiBuilder.h"
#include "lobby/chat/ChatSocketController.h"
#include "lobby/chat/ChatUserController.h"
#include "lobby/link/LobbyConnectionController.h"
#include "lobby/link/LobbyHttpController.h"
#include "lobby/link/LobbyUdpController.h"
#include "lobby/world/ChatBubbles.h"
#include "lobby/world/LobbyPlayers.h"
#include "lobby/world/PetChatComponent.h"
#include "pets/body/BodyConfigController.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/generator/RarityController.h"
#include "tests/backend/account/OnlinePlayerFixture.h"
#include "tests/engine/net/DatagramPeer.h"
#include "tests/engine/net/SocketIoResponder.h"
#include "tests/lobby/link/Datagram.h"

inline std::string Enciphered(const std::string& json)
{
    return *Cipher::Encrypt(json, Secrets::Get().cipherIv, Secrets::Get().cipherKey);
}

inline std::string Deciphered(const std::string& text)
{
    return Cipher::Decrypt(text, Secrets::Get().cipherIv, Secrets::Get().cipherKey).value_or("");
}

// Everybody on the island, without its pictures. The stand-in lets the player in; then the test can become the
// server, which may be of another kind.
class IslandFixture : public OnlinePlayerFixture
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
        const std::string message = "42/lobbychat,[\"message\",\"";
        for (const std::string& packet : std::exchange(_chat.packets, {}))
            if (packet.starts_with("40"))
                _chat.Say(R"(40/lobbychat,{"sid":"2"})");
            else if (packet.starts_with(message))
                _heard += Deciphered(packet.substr(message.size(), packet.size() - message.size() - 2));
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

    DatagramPeer _peer;
    SocketIoResponder _chat;
    std::optional<sockaddr_in> _game;
    std::string _heard; // in the chat
    Ref<LobbyUdpController> _udp;
    Ref<LobbyHttpController> _http;
    Ref<LobbyConnectionController> _connection;
    Ref<ChatSocketController> _socket;
    Ref<ChatUserController> _users;
    Ref<LobbyPlayers> _players;
};
