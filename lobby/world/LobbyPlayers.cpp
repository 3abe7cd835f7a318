#include "lobby/world/LobbyPlayers.h"

#include <algorithm>

#include "backend/account/UserController.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "foundation/registry/ControllerManager.h"
#include "lobby/chat/ChatUserController.h"
#include "lobby/link/LobbyConnectionController.h"
#include "lobby/link/LobbyHttpController.h"
#include "lobby/link/LobbyUdpController.h"
#include "lobby/world/ChatBubbles.h"
#include "pets/generator/PetGeneratorController.h"

void LobbyPlayers::OnCreate()
{
    _userController = ControllerManager::Instance->UserController;
    _own = AddPet(EquippedPet(), {Random::Range(-6.6f, -4.6f), Random::Range(-3.0f, -2.0f)});
    _own->IsOwn = true;
    _userController->OnEquippedPetChanged.Subscribe(this, &LobbyPlayers::OnEquippedPetChanged);
    ListenToServer();
}

void LobbyPlayers::ListenToServer()
{
    _chatUserController->OnConnectChatStart.Subscribe(this, [this]
    {
        _lobbyUdpController->ConnectToLobbyUdpServer();
        JoinLobby();
    });
    // Without the chat the player has been sent away meanwhile.
    _chatUserController->OnReconnectChatComplete.Subscribe(this, &LobbyPlayers::JoinLobby);
    _chatUserController->OnConnectChatComplete.Subscribe(this, [this](bool)
    {
        _chatUserController->SendJoinChatRequest(_own->View->LobbyPetData.name);
    });
    _chatUserController->OnUpdateChatComplete.Subscribe(this, [this](bool, const UpdateChatResponseMessageDTO* message)
    {
        if (message)
            OnChat(*message);
    });

    auto& link = *_lobbyUdpController;
    link.OnJoinLobbyOtherMessageReceive.Subscribe(this, [this](const auto& message) { Welcome(message.lobbyClient); });
    link.OnChangePetLobbyOtherMessageReceive.Subscribe(this, [this](const auto& message) { Welcome(message.lobbyClient); });
    link.OnLeaveLobbyOtherMessageReceive.Subscribe(this, [this](const auto& message) { Remove(message.id); });
    link.OnUpdateLobbyClientStateMessageReceive.Subscribe(this, &LobbyPlayers::OnClientState);
    link.OnUpdateLobbyWorldStateMessageReceive.Subscribe(this, &LobbyPlayers::OnWorldState);
}

Ref<IslandPet> LobbyPlayers::AddPet(const LobbyPetDTO& record, Vector2 place)
{
    const auto pet = Build<IslandPet>(IslandPetTemplate, *_petParent);
    pet->Dress(record);
    pet->StandAt(place);
    pet->SteppedInto.Subscribe(this, [this](const std::string& plant, bool isOwn) { SteppedInto.Raise(plant, isOwn); });
    return pet;
}

LobbyPetDTO LobbyPlayers::EquippedPet() const
{
    return LobbyPetDTO(*ControllerManager::Instance->PetGeneratorController->EquippedOrDefaultPet());
}

void LobbyPlayers::JoinLobby()
{
    const Vector2 place = _own->Object().Position().XY();
    _lobbyHttpController->JoinLobbyRequest(_own->View->LobbyPetData, {place.x, place.y},
                                           Guard(this, [this](const JoinLobbyResponseDTO& answer) { OnJoined(answer); }));
}

void LobbyPlayers::OnJoined(const JoinLobbyResponseDTO& answer)
{
    if (answer.isSuccess)
    {
        _ownId = answer.selfLobbyClient.id;
        Remove(_ownId);
        for (const LobbyClient& client : answer.otherLobbyClients)
            Welcome(client);
    }
    _lobbyConnectionController->OnJoinLobbyComplete(answer.isSuccess);
}

void LobbyPlayers::OnEquippedPetChanged()
{
    _own->Dress(EquippedPet());
    _lobbyHttpController->ChangePetRequest(_own->View->LobbyPetData, {});
}

// Whoever comes, or comes in another pet. Before the server has said who the player is, nobody can be told apart.
void LobbyPlayers::Welcome(const LobbyClient& client)
{
    if (_ownId.empty() || client.id == _ownId)
        return;
    if (client.lobbyClientLocation == LobbyClientLocations::InMiniGame)
        return Remove(client.id);
    const auto known = _others.find(client.id);
    if (known != _others.end())
        return known->second->Dress(client.pet);
    if (_others.size() < MostOthers)
        _others[client.id] = AddPet(client.pet, {client.lobbyClientPosition.x, client.lobbyClientPosition.y});
}

void LobbyPlayers::Remove(const std::string& id)
{
    const auto known = _others.find(id);
    if (known == _others.end())
        return;
    known->second->Object().Destroy();
    _others.erase(known);
}

Ref<IslandPet> LobbyPlayers::Find(const std::string& id) const
{
    if (id == _ownId)
        return _own;
    const auto known = _others.find(id);
    return known == _others.end() ? Ref<IslandPet>() : known->second;
}

void LobbyPlayers::OnClientState(const UpdateLobbyClientStateResponseMessageDTO& state)
{
    std::vector<std::string> gone;
    for (const auto& [id, pet] : _others)
        if (std::ranges::find(state.lobbyClientIds, id) == state.lobbyClientIds.end())
            gone.push_back(id);
    for (const std::string& id : gone)
        Remove(id);
    for (const LobbyClient& client : state.lobbyClients)
        Welcome(client);
}

void LobbyPlayers::OnWorldState(const UpdateLobbyWorldStateResponseMessageDTO& state)
{
    for (const LobbyWorldStatePayload& client : state.lobbyWorldStatePayloads)
        if (const auto pet = Find(client.id))
            pet->WalkTo({client.lobbyClientPosition.x, client.lobbyClientPosition.y});
    _lobbyConnectionController->OnUpdateLobbyWorldStateComplete(true);
}

void LobbyPlayers::OnAppPause(bool isPaused)
{
    if (!isPaused)
        _returnFrame = Time::Frame();
}

void LobbyPlayers::OnChat(const UpdateChatResponseMessageDTO& message)
{
    const bool wasSaidDuringAbsence = Time::Frame() <= _returnFrame + 1; // all that has waited comes at once
    if (wasSaidDuringAbsence)
        return;
    const auto& [id, words] = message.chatMessagePayload;
    if (const auto speaker = id == _chatUserController->ChatUserSessionId ? _own : Find(id))
        _chatBubbles->Say(speaker->Object(), words);
}
