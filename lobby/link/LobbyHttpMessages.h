#pragma once
#include "backend/records/ReturnCodes.h"
#include "lobby/link/LobbyRecords.h"

// What the lobby asks its game server, and the answers.

struct BaseLobbyRequestDTO
{
    RECORD_FIELDS()
};

struct JoinLobbyRequestDTO
{
    LobbyPetDTO pet;
    LobbyClientPosition lobbyClientPosition;

    RECORD_FIELDS(pet, lobbyClientPosition)
};

using LeaveLobbyRequestDTO = BaseLobbyRequestDTO;

struct ChangePetLobbyRequestDTO
{
    LobbyPetDTO pet;

    RECORD_FIELDS(pet)
};

using EnterMiniGameLobbyRequestDTO = BaseLobbyRequestDTO;

struct BaseLobbyResponseDTO
{
    bool isSuccess = false;
    ReturnCodes returnCode = ReturnCodes::NotSent;

    RECORD_FIELDS(isSuccess, returnCode)
};

struct JoinLobbyResponseDTO : BaseLobbyResponseDTO
{
    LobbyClient selfLobbyClient;
    std::vector<LobbyClient> otherLobbyClients;

    RECORD_FIELDS_AFTER(BaseLobbyResponseDTO, selfLobbyClient, otherLobbyClients)
};

struct LeaveLobbyResponseDTO : BaseLobbyResponseDTO
{
};

struct ChangePetLobbyResponseDTO : BaseLobbyResponseDTO
{
    LobbyClient lobbyClient;

    RECORD_FIELDS_AFTER(BaseLobbyResponseDTO, lobbyClient)
};

struct EnterMiniGameLobbyResponseDTO : BaseLobbyResponseDTO
{
};
