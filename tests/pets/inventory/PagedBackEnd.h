#pragma once
#include <deque>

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
        _waiting.push_back({sortMode, startAfterPetId.empty() ? 0 : std::stoul(startAfterPetId) + 1});
        _onComplete = onComplete;
    }

    // The oldest request, to whoever has asked last.
    void Answer(ReturnCodes returnCode = ReturnCodes::OK)
    {
        const auto [sortMode, from] = _waiting.front();
        _waiting.pop_front();
        GetPetInventoryForwardWithPaginationResponseDTO answer;
        answer.returnCode = returnCode;
        answer.petInventorySortMode = sortMode;
        const auto end = std::min(from + 12, Pets.size());
        answer.petInventory = std::vector(Pets.begin() + from, Pets.begin() + end);
        const auto onComplete = _onComplete; // which may ask for more
        onComplete(&answer);
    }

private:
    std::deque<std::pair<PetInventorySortModes, size_t>> _waiting;
    AnswerCallback<GetPetInventoryForwardWithPaginationResponseDTO> _onComplete;
};
