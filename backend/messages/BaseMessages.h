#pragma once
#include <cstdint>
#include <string>

#include "backend/records/ReturnCodes.h"
#include "engine/data/Record.h"

// What every request to the back end begins with, and every answer. The salt is new in each of them.

struct BaseRequestDTO
{
    std::string salt;

    RECORD_FIELDS(salt)
};

struct BaseResponseDTO
{
    std::string salt;
    int32_t serverTimestamp = 0; // UTC
    bool isSuccess = false;
    ReturnCodes returnCode = ReturnCodes::NotSent;

    RECORD_FIELDS(salt, serverTimestamp, isSuccess, returnCode)
};

// What really travels: the others, enciphered.

struct EncryptedRequestDTO
{
    std::string encryptedRequestJson;

    RECORD_FIELDS(encryptedRequestJson)
};

struct EncryptedResponseDTO
{
    std::string encryptedResponseJson;

    RECORD_FIELDS(encryptedResponseJson)
};
