#include "lobby/world/LobbyPlayers.h"

#include <algorithm>

#include "backend/account/UserController.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "lobby/chat/ChatUserController.h"
#include "lobby/link/Island.h"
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
        _lobbyConnectionController->OnConnectLobbyStart();
        _lobbyUdpController->ConnectToLobbyUdpServer();
        JoinLobby();
    });
    // Whoever has no chat for a while is sent away.
    _chatUserController->OnReconnectChatComplete.Subscribe(this, &LobbyPlayers::JoinLobby);
    _chatUserController->OnConnectChatComplete.Subscribe(this, [this](bool)
    {
        constexpr double longestWithoutChat = 4; // seconds
        if (Time::SinceStart() - _askedAt > longestWithoutChat)
            JoinLobby();
        _chatUserController->SendJoinChatRequest(_own->View->LobbyPetData.name);
        _lobbyConnectionController->OnConnectChatComplete();
    });
    _chatUserController->OnReconnectChatFail.Subscribe(this, [this] { _lobbyConnectionController->OnReconnectChatFail(); });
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
    _askedAt = Time::SinceStart();
    const Vector2 place = _own->Object().Position().XY();
    std::vector<std::string> known;
    for (const auto& [id, pet] : _others)
        known.push_back(id);
    const auto onAnswer = [this, known](const JoinLobbyResponseDTO& answer) { OnJoined(answer, known); };
    _lobbyHttpController->JoinLobbyRequest(_own->View->LobbyPetData, {place.x, place.y}, Guard(this, onAnswer));
}

void LobbyPlayers::OnJoined(const JoinLobbyResponseDTO& answer, const std::vector<std::string>& known)
{
    if (answer.isSuccess)
    {
        _ownId = answer.selfLobbyClient.id;
        Remove(_ownId);
        MeetAgain(known, answer.otherLobbyClients);
    }
    else
        ControllerManager::Instance->SupportLogController->Log(
            "The game server doesn't let the player in: " + std::string(NameOf(answer.returnCode)), typeid(*this), SupportLogType::INFO);
    _lobbyConnectionController->OnJoinLobbyComplete(answer.isSuccess);
}

// While there was no link others may have left, come or moved. Who has come since the question was asked stays.
void LobbyPlayers::MeetAgain(const std::vector<std::string>& known, const std::vector<LobbyClient>& others)
{
    for (const std::string& id : known)
        if (!std::ranges::count(others, id, &LobbyClient::id))
            Remove(id);
    for (const LobbyClient& client : others)
    {
        Welcome(client);
        Move(client.id, client.lobbyClientPosition);
    }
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
    if (_others.size() >= MostOthers)
        return;
    const auto pet = _others[client.id] = AddPet(client.pet, {});
    pet->Object().SetActive(false);
    Move(client.id, client.lobbyClientPosition);
}

// Nobody is seen off the island, whatever is told of them; they appear when they come.
void LobbyPlayers::Move(const std::string& id, const LobbyClientPosition& place)
{
    const auto pet = Find(id);
    if (!pet)
        return;
    const bool isThere = Island::Holds(place);
    if (isThere)
        pet->WalkTo({place.x, place.y});
    if (!pet->IsOwn)
        pet->Object().SetActive(isThere);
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
        Move(client.id, client.lobbyClientPosition);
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
    const auto speaker = id == _chatUserController->ChatUserSessionId ? _own : Find(id);
    if (speaker && speaker->Object().IsActive())
        _chatBubbles->Say(speaker->Object(), words);
}
