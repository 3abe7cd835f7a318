#pragma once
#include <optional>
#include <vector>

#include "backend/messages/BaseMessages.h"
#include "backend/records/PetDTO.h"
#include "foundation/types/PetEggTypes.h"

// Pets and eggs. The inventory comes in pages, from a pet onward or backward.

struct SetEquippedPetIdRequestDTO : BaseRequestDTO
{
    std::string equippedPetId;

    RECORD_FIELDS_AFTER(BaseRequestDTO, equippedPetId)
};

struct SetEquippedPetIdResponseDTO : BaseResponseDTO
{
    std::string equippedPetId;

    RECORD_FIELDS_AFTER(BaseResponseDTO, equippedPetId)
};

struct GetPetInventoryForwardWithPaginationRequestDTO : BaseRequestDTO
{
    PetInventorySortModes petInventorySortMode{};
    std::string startAfterPetId;

    RECORD_FIELDS_AFTER(BaseRequestDTO, petInventorySortMode, startAfterPetId)
};

struct GetPetInventoryBackwardWithPaginationRequestDTO : BaseRequestDTO
{
    PetInventorySortModes petInventorySortMode{};
    std::string endBeforePetId;

    RECORD_FIELDS_AFTER(BaseRequestDTO, petInventorySortMode, endBeforePetId)
};

struct GetPetInventoryForwardWithPaginationResponseDTO : BaseResponseDTO
{
    PetInventorySortModes petInventorySortMode{};
    std::optional<std::vector<SharedPet>> petInventory;

    RECORD_FIELDS_AFTER(BaseResponseDTO, petInventorySortMode, petInventory)
};

struct GetPetInventoryBackwardWithPaginationResponseDTO : GetPetInventoryForwardWithPaginationResponseDTO
{
};

struct GetPetLeaderboardRequestDTO : BaseRequestDTO
{
};

struct GetPetLeaderboardResponseDTO : BaseResponseDTO
{
    std::string base64Leaderboard; // a 16-bit count, then each pet in its binary form

    RECORD_FIELDS_AFTER(BaseResponseDTO, base64Leaderboard)
};

struct GetPetRequestDTO : BaseRequestDTO
{
    std::string petId;

    RECORD_FIELDS_AFTER(BaseRequestDTO, petId)
};

struct GetPetResponseDTO : BaseResponseDTO
{
    SharedPet pet;

    RECORD_FIELDS_AFTER(BaseResponseDTO, pet)
};

struct ChangePetNameRequestDTO : BaseRequestDTO
{
    std::string petId;
    std::string petName;

    RECORD_FIELDS_AFTER(BaseRequestDTO, petId, petName)
};

struct ChangePetNameResponseDTO : BaseResponseDTO
{
    SharedPet pet;

    RECORD_FIELDS_AFTER(BaseResponseDTO, pet)
};

struct OpenEggRequestDTO : BaseRequestDTO
{
    PetEggTypes petEggType{};

    RECORD_FIELDS_AFTER(BaseRequestDTO, petEggType)
};

struct OpenEggResponseDTO : BaseResponseDTO
{
    PetEggTypes petEggType{};
    std::optional<int32_t> coinAmount;
    std::optional<int32_t> collectedCoinAmount;
    SharedPet pet; // the hatched one

    RECORD_FIELDS_AFTER(BaseResponseDTO, petEggType, coinAmount, collectedCoinAmount, pet)
};
