#pragma once
#include <string>
#include <vector>

#include "backend/messages/PetMessages.h"
#include "backend/requests/Result.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"

class NetworkController;
class SupportLogController;
class UserController;

// Keeps the player's pets as the back end hands them out, page by page: a list for each order, without
// duplicates and always sorted. Whoever shows them copies a list, and asks here for the next page.
class PetInventoryController : public Component
{
public:
    using PetList = std::vector<SharedPet>;

    void InitializePetInventory(); // empties both lists, the first time

    const PetList& GetPetInventoryWithPagination(PetInventorySortModes sortMode) const; // empty for an unknown order
    const PetList& GetPetInventoryWithPaginationByRarity() const { return _petInventoryWithPaginationByRarity; }
    const PetList& GetPetInventoryWithPaginationByLatest() const { return _petInventoryWithPaginationByLatest; }
    int GetPetInventoryWithPaginationByRarityCount() const;
    int GetPetInventoryWithPaginationByLatestCount() const;

    void ResetPetInventoryWithPaginationByRarity() { _petInventoryWithPaginationByRarity.clear(); }
    void ResetPetInventoryWithPaginationByLatest() { _petInventoryWithPaginationByLatest.clear(); }
    void ResetPetInventoriesWithPagination();

    // The page after a pet ("": the first page), or before one. AllPetInventoryAlreadyReturned: there are
    // no more. One caller waits for each direction: a second one takes its place.
    void GetPetInventoryForwardWithPagination(PetInventorySortModes sortMode, const std::string& startAfterPetId,
                                              ResultCallback<GetPetInventoryForwardWithPaginationResponseDTO> onComplete);
    void GetPetInventoryBackwardWithPagination(PetInventorySortModes sortMode, const std::string& endBeforePetId,
                                               ResultCallback<GetPetInventoryBackwardWithPaginationResponseDTO> onComplete);

    void AddPetToPetInventory(PetInventorySortModes sortMode, const SharedPet& pet); // at the end, unless it is there
    void AddOpenedPetToPetInventory(const SharedPet& pet);                           // to both lists

    void SortPetInventoryWithPaginationByRarityList(); // most stars first, of equal ones the older
    void SortPetInventoryWithPaginationByLatestList(); // newest first, of equal ones the one with more stars

protected:
    void OnStart() override;

private:
    void OnGetPetInventoryForwardWithPaginationRequestFinished(
        const GetPetInventoryForwardWithPaginationResponseDTO* answer);
    void OnGetPetInventoryBackwardWithPaginationRequestFinished(
        const GetPetInventoryBackwardWithPaginationResponseDTO* answer);
    void KeepPage(const GetPetInventoryForwardWithPaginationResponseDTO& answer);
    SharedPet SameObjectOf(const SharedPet& answeredPet) const;
    void SortLists();

    Ref<UserController> _userController;
    Ref<NetworkController> _networkController;
    Ref<SupportLogController> _supportLogController;
    KivoLogController _logController{KivoLogLevels::Log, "PetInventoryController"};

    bool _isInitialized = false;
    ResultCallback<GetPetInventoryForwardWithPaginationResponseDTO> _onGetPetInventoryForwardWithPagination;
    ResultCallback<GetPetInventoryBackwardWithPaginationResponseDTO> _onGetPetInventoryBackwardWithPagination;
    PetList _petInventoryWithPaginationByRarity;
    PetList _petInventoryWithPaginationByLatest;
};
