#pragma once
#include <map>

#include "lobby/world/IslandPet.h"

class ChatBubbles;
class ChatUserController;
class LobbyConnectionController;
class LobbyHttpController;
class LobbyUdpController;
class UserController;
struct JoinLobbyResponseDTO;
struct UpdateChatResponseMessageDTO;
struct UpdateLobbyClientStateResponseMessageDTO;
struct UpdateLobbyWorldStateResponseMessageDTO;

// Everybody on the island: the player's own pet, there from the start and without a network too, and a pet for
// each of the others of whom the game server tells. Says hello to the server whenever the chat begins to connect.
class LobbyPlayers : public Component
{
public:
    static constexpr size_t MostOthers = 50;

    // Set by the scene.
    Ref<LobbyHttpController> _lobbyHttpController;
    Ref<LobbyUdpController> _lobbyUdpController;
    Ref<LobbyConnectionController> _lobbyConnectionController;
    Ref<ChatUserController> _chatUserController;
    Ref<SceneObject> _petParent;
    Ref<ChatBubbles> _chatBubbles;

    Event<const std::string&, bool> SteppedInto; // a plant, and whether it was the player's own pet

    Ref<IslandPet> Own() const { return _own; }
    const std::map<std::string, Ref<IslandPet>>& Others() const { return _others; }

protected:
    void OnCreate() override;
    void OnAppPause(bool isPaused) override;

private:
    Ref<IslandPet> AddPet(const LobbyPetDTO& pet, Vector2 place);
    LobbyPetDTO EquippedPet() const;
    void ListenToServer();

    void JoinLobby();
    void OnJoined(const JoinLobbyResponseDTO& answer, const std::vector<std::string>& known);
    void MeetAgain(const std::vector<std::string>& known, const std::vector<LobbyClient>& others);
    void OnEquippedPetChanged();

    void Welcome(const LobbyClient& client);
    void Move(const std::string& id, const LobbyClientPosition& place);
    void Remove(const std::string& id);
    Ref<IslandPet> Find(const std::string& id) const; // nobody: there is none
    void OnClientState(const UpdateLobbyClientStateResponseMessageDTO& state);
    void OnWorldState(const UpdateLobbyWorldStateResponseMessageDTO& state);
    void OnChat(const UpdateChatResponseMessageDTO& message);

    Ref<UserController> _userController;
    std::string _ownId; // as the server has it
    Ref<IslandPet> _own;
    std::map<std::string, Ref<IslandPet>> _others;
    double _askedAt = 0;      // to be let in: real seconds since the app started
    int64_t _returnFrame = 0; // when the app last came back
};
