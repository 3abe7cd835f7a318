#pragma once
#include "backend/records/ReturnCodes.h"
#include "lobby/link/LobbyRecords.h"

// The datagrams that travel between the lobby and its game server. A zero byte follows each of them.

enum class ClientLobbyMessageTypes : int16_t
{
    Ping = 0,
    Join = 10,
    Leave = 20,
    ChangePet = 30,
    EnterMiniGame = 40,
    Move = 50
};

enum class ServerLobbyMessageTypes : int16_t
{
    Welcome = 100,
    JoinSelf = 110,
    JoinOther = 120,
    LeaveSelf = 130,
    LeaveOther = 140,
    Reconnect = 150,
    ChangePetSelf = 160,
    ChangePetOther = 170,
    UpdateClientState = 180,
    UpdateWorldState = 200,
    StartCrystalRush = 250,
    FinishCrystalRush = 260,
    UpdateCrystalRush = 270
};

template <>
inline constexpr size_t BinaryBytes<ReturnCodes> = Serializer::ShortSize;

// To the server.

struct BaseLobbyRequestMessageDTO
{
    ClientLobbyMessageTypes lobbyMessageType;

    RECORD_FIELDS(lobbyMessageType)
};

template <class Message, ClientLobbyMessageTypes Type>
struct LobbyRequestMessage : BaseLobbyRequestMessageDTO, BinaryRecord<Message>
{
    LobbyRequestMessage() : BaseLobbyRequestMessageDTO{Type} {}
};

struct PingLobbyRequestMessageDTO : LobbyRequestMessage<PingLobbyRequestMessageDTO, ClientLobbyMessageTypes::Ping>
{
};

struct JoinLobbyRequestMessageDTO : LobbyRequestMessage<JoinLobbyRequestMessageDTO, ClientLobbyMessageTypes::Join>
{
    SecretText token;
    LobbyPetDTO pet;
    LobbyClientPosition lobbyClientPosition;

    RECORD_FIELDS_AFTER(BaseLobbyRequestMessageDTO, token, pet, lobbyClientPosition)
};

struct LeaveLobbyRequestMessageDTO : LobbyRequestMessage<LeaveLobbyRequestMessageDTO, ClientLobbyMessageTypes::Leave>
{
    std::string id;

    RECORD_FIELDS_AFTER(BaseLobbyRequestMessageDTO, id)
};

struct ChangePetLobbyRequestMessageDTO
    : LobbyRequestMessage<ChangePetLobbyRequestMessageDTO, ClientLobbyMessageTypes::ChangePet>
{
    std::string id;
    LobbyPetDTO pet;

    RECORD_FIELDS_AFTER(BaseLobbyRequestMessageDTO, id, pet)
};

struct EnterMiniGameLobbyRequestMessageDTO
    : LobbyRequestMessage<EnterMiniGameLobbyRequestMessageDTO, ClientLobbyMessageTypes::EnterMiniGame>
{
    std::string id;

    RECORD_FIELDS_AFTER(BaseLobbyRequestMessageDTO, id)
};

struct MoveLobbyRequestMessageDTO : LobbyRequestMessage<MoveLobbyRequestMessageDTO, ClientLobbyMessageTypes::Move>
{
    std::string id;
    LobbyInputPayload lobbyInputPayload;

    RECORD_FIELDS_AFTER(BaseLobbyRequestMessageDTO, id, lobbyInputPayload)
};

// From the server.

struct LobbyMessageHeader
{
    ReturnCodes returnCode = ReturnCodes::NotSent;
    ServerLobbyMessageTypes lobbyMessageType = ServerLobbyMessageTypes::Welcome;

    RECORD_FIELDS(returnCode, lobbyMessageType)
};

struct BaseLobbyResponseMessageDTO : LobbyMessageHeader, BinaryRecord<BaseLobbyResponseMessageDTO>
{
};

using PingLobbyResponseMessageDTO = BaseLobbyResponseMessageDTO;
using LeaveLobbySelfResponseMessageDTO = BaseLobbyResponseMessageDTO;

struct JoinLobbySelfResponseMessageDTO : LobbyMessageHeader, BinaryRecord<JoinLobbySelfResponseMessageDTO>
{
    LobbyClient selfLobbyClient;
    std::vector<LobbyClient> otherLobbyClients;

    RECORD_FIELDS_AFTER(LobbyMessageHeader, selfLobbyClient, otherLobbyClients)
};

struct LobbyClientMessage : LobbyMessageHeader, BinaryRecord<LobbyClientMessage>
{
    LobbyClient lobbyClient;

    RECORD_FIELDS_AFTER(LobbyMessageHeader, lobbyClient)
};

using JoinLobbyOtherResponseMessageDTO = LobbyClientMessage;
using ChangePetLobbySelfResponseMessageDTO = LobbyClientMessage;
using ChangePetLobbyOtherResponseMessageDTO = LobbyClientMessage;

struct LeaveLobbyOtherResponseMessageDTO : LobbyMessageHeader, BinaryRecord<LeaveLobbyOtherResponseMessageDTO>
{
    std::string id;

    RECORD_FIELDS_AFTER(LobbyMessageHeader, id)
};

struct UpdateLobbyClientStateResponseMessageDTO : LobbyMessageHeader,
                                                  BinaryRecord<UpdateLobbyClientStateResponseMessageDTO>
{
    std::vector<std::string> lobbyClientIds;
    std::vector<LobbyClient> lobbyClients;

    RECORD_FIELDS_AFTER(LobbyMessageHeader, lobbyClientIds, lobbyClients)
};

struct UpdateLobbyWorldStateResponseMessageDTO : LobbyMessageHeader,
                                                 BinaryRecord<UpdateLobbyWorldStateResponseMessageDTO>
{
    std::vector<LobbyWorldStatePayload> lobbyWorldStatePayloads;

    RECORD_FIELDS_AFTER(LobbyMessageHeader, lobbyWorldStatePayloads)
};

// Unused: the crystal rush, which no server sends.

struct EventCrystalRushSpawnPosition
{
    float x = 0;
    float y = 0;

    RECORD_FIELDS(x, y)
};

struct EventCrystalRush
{
    std::string eventCrystalRushId;
    EventCrystalRushSpawnPosition eventCrystalRushSpawnPosition;

    RECORD_FIELDS(eventCrystalRushId, eventCrystalRushSpawnPosition)
};

struct StartEventCrystalRushResponseMessageDTO : BaseLobbyResponseMessageDTO
{
    EventCrystalRush eventCrystalRush;
};

struct UpdateEventCrystalRushResponseMessageDTO : BaseLobbyResponseMessageDTO
{
    EventCrystalRush eventCrystalRush;
};

struct FinishEventCrystalRushResponseMessageDTO : BaseLobbyResponseMessageDTO
{
    std::string eventCrystalRushId;
};
