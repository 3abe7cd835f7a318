#include "pets/inventory/PetInventoryController.h"

#include <algorithm>
#include <tuple>

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "pets/inventory/PagedPetList.h"

namespace
{
void AddIfNew(PetInventoryController::PetList& pets, const SharedPet& pet)
{
    const auto isSame = [&](const SharedPet& other) { return other->petId == pet->petId; };
    if (pet && std::none_of(pets.begin(), pets.end(), isSame))
        pets.push_back(pet);
}
} // namespace

void PetInventoryController::OnStart()
{
    _userController = ControllerManager::Instance->UserController;
    _networkController = ControllerManager::Instance->NetworkController;
    _supportLogController = ControllerManager::Instance->SupportLogController;
    // The account has gone, and its pets with it.
    _networkController->OnRequestsCancelled.Subscribe(this, &PetInventoryController::ResetPetInventoriesWithPagination);
}

void PetInventoryController::InitializePetInventory()
{
    if (!std::exchange(_isInitialized, true))
        ResetPetInventoriesWithPagination();
}

const PetInventoryController::PetList&
PetInventoryController::GetPetInventoryWithPagination(PetInventorySortModes sortMode) const
{
    static const PetList none;
    switch (sortMode)
    {
    case PetInventorySortModes::Rarity:
        return _petInventoryWithPaginationByRarity;
    case PetInventorySortModes::Latest:
        return _petInventoryWithPaginationByLatest;
    }
    return none;
}

int PetInventoryController::GetPetInventoryWithPaginationByRarityCount() const
{
    return static_cast<int>(_petInventoryWithPaginationByRarity.size());
}

int PetInventoryController::GetPetInventoryWithPaginationByLatestCount() const
{
    return static_cast<int>(_petInventoryWithPaginationByLatest.size());
}

void PetInventoryController::ResetPetInventoriesWithPagination()
{
    ResetPetInventoryWithPaginationByRarity();
    ResetPetInventoryWithPaginationByLatest();
}

void PetInventoryController::GetPetInventoryForwardWithPagination(
    PetInventorySortModes sortMode, const std::string& startAfterPetId,
    ResultCallback<GetPetInventoryForwardWithPaginationResponseDTO> onComplete)
{
    _supportLogController->Log(
        Format("GetPetInventoryForwardWithPagination Started -> Sort Mode: {0} - Start After Id: {1}", NameOf(sortMode),
               startAfterPetId),
        typeid(*this), SupportLogType::INFO);
    _onGetPetInventoryForwardWithPagination = std::move(onComplete);
    _networkController->GetPetInventoryForwardWithPaginationRequest(
        sortMode, startAfterPetId,
        Guard(this, [this](const auto* answer) { OnGetPetInventoryForwardWithPaginationRequestFinished(answer); }));
}

void PetInventoryController::OnGetPetInventoryForwardWithPaginationRequestFinished(
    const GetPetInventoryForwardWithPaginationResponseDTO* answer)
{
    const std::string text = CodeText("OnGetPetInventoryForwardWithPaginationRequestFinished", answer);
    _logController.Log(KivoLogLevels::Warning, text);
    _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);
    if (CodeOf(answer) == ReturnCodes::OK)
        KeepPage(*answer);
    TellResult(_onGetPetInventoryForwardWithPagination, answer);
}

void PetInventoryController::GetPetInventoryBackwardWithPagination(
    PetInventorySortModes sortMode, const std::string& endBeforePetId,
    ResultCallback<GetPetInventoryBackwardWithPaginationResponseDTO> onComplete)
{
    _onGetPetInventoryBackwardWithPagination = std::move(onComplete);
    _networkController->GetPetInventoryBackwardWithPaginationRequest(
        sortMode, endBeforePetId,
        Guard(this, [this](const auto* answer) { OnGetPetInventoryBackwardWithPaginationRequestFinished(answer); }));
}

void PetInventoryController::OnGetPetInventoryBackwardWithPaginationRequestFinished(
    const GetPetInventoryBackwardWithPaginationResponseDTO* answer)
{
    _logController.Log(KivoLogLevels::Warning,
                       CodeText("OnGetPetInventoryBackwardWithPaginationRequestFinished", answer));
    if (CodeOf(answer) == ReturnCodes::OK)
        KeepPage(*answer);
    TellResult(_onGetPetInventoryBackwardWithPagination, answer);
}

// In the order that the answer tells: the player may have chosen another one meanwhile.
void PetInventoryController::KeepPage(const GetPetInventoryForwardWithPaginationResponseDTO& answer)
{
    if (answer.petInventory)
        for (const SharedPet& pet : *answer.petInventory)
            AddPetToPetInventory(answer.petInventorySortMode, pet ? SameObjectOf(pet) : nullptr);
    SortLists();
}

// One pet is one object everywhere, so that a new name stands in every list.
SharedPet PetInventoryController::SameObjectOf(const SharedPet& answeredPet) const
{
    if (const auto owned = _userController->GetPetByPetIdFromPetInventory(answeredPet->petId))
        return owned;
    for (const auto* pets : {&_petInventoryWithPaginationByRarity, &_petInventoryWithPaginationByLatest})
        for (const SharedPet& pet : *pets)
            if (pet->petId == answeredPet->petId)
                return pet;
    return answeredPet;
}

void PetInventoryController::AddPetToPetInventory(PetInventorySortModes sortMode, const SharedPet& pet)
{
    if (sortMode == PetInventorySortModes::Rarity)
        AddIfNew(_petInventoryWithPaginationByRarity, pet);
    else if (sortMode == PetInventorySortModes::Latest)
        AddIfNew(_petInventoryWithPaginationByLatest, pet);
}

void PetInventoryController::AddOpenedPetToPetInventory(const SharedPet& pet)
{
    AddPetToPetInventory(PetInventorySortModes::Rarity, pet);
    AddPetToPetInventory(PetInventorySortModes::Latest, pet);
    SortLists();
}

void PetInventoryController::SortLists()
{
    SortPetInventoryWithPaginationByRarityList();
    SortPetInventoryWithPaginationByLatestList();
}

void PetInventoryController::SortPetInventoryWithPaginationByRarityList()
{
    auto& pets = _petInventoryWithPaginationByRarity;
    std::stable_sort(pets.begin(), pets.end(), [](const SharedPet& a, const SharedPet& b)
    { return std::tuple(-a->star, a->createdTimestamp) < std::tuple(-b->star, b->createdTimestamp); });
}

void PetInventoryController::SortPetInventoryWithPaginationByLatestList()
{
    auto& pets = _petInventoryWithPaginationByLatest;
    std::stable_sort(pets.begin(), pets.end(), [](const SharedPet& a, const SharedPet& b)
    { return std::tuple(a->createdTimestamp, a->star) > std::tuple(b->createdTimestamp, b->star); });
}
