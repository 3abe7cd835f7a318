#pragma once
#include "backend/requests/NetworkController.h"
#include "pets/inventory/PagedPetList.h"

// Hands out the pets in pages of 12, in the order of their numbers, when it is told to answer.
class PagedBackEnd : public NetworkController
{
public:
    std::vector<SharedPet> Pets;
    std::string Requests; // "Rarity: Latest:11 "

    void GetPetInventoryForwardWithPaginationRequest(
        PetInventorySortModes sortMode, const std::string& startAfterPetId,
        AnswerCallback<GetPetInventoryForwardWithPaginationResponseDTO> onComplete) override
    {
        Requests += NameOf(sortMode) + ":" + startAfterPetId + " ";
        _sortMode = sortMode;
        _from = startAfterPetId.empty() ? 0 : std::stoi(startAfterPetId) + 1;
        _onComplete = onComplete;
    }

    void Answer(ReturnCodes returnCode = ReturnCodes::OK)
    {
        GetPetInventoryForwardWithPaginationResponseDTO answer;
        answer.returnCode = returnCode;
        answer.petInventorySortMode = _sortMode;
        const auto end = std::min(_from + 12, Pets.size());
        answer.petInventory = std::vector(Pets.begin() + _from, Pets.begin() + end);
        std::exchange(_onComplete, {})(&answer);
    }

private:
    PetInventorySortModes _sortMode{};
    size_t _from = 0;
    AnswerCallback<GetPetInventoryForwardWithPaginationResponseDTO> _onComplete;
};
