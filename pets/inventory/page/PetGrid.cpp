#include "pets/inventory/page/PetGrid.h"

#include <algorithm>

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "engine/pool/ObjectPool.h"
#include "foundation/registry/ControllerManager.h"
#include "pets/inventory/page/PetInventoryPetInfoItemUI.h"
#include "pets/inventory/PetInventoryController.h"

void PetGrid::OnCreate()
{
    _userController = ControllerManager::Instance->UserController;
    _petInventoryController = ControllerManager::Instance->PetInventoryController;
    ControllerManager::Instance->NetworkController->OnRequestsCancelled.Subscribe(this, [this] { _isAsking = false; });
}

void PetGrid::Prepare()
{
    _currentPetInventorySortMode = _userController->GetPetInventorySortMode();
    _sortModeButton->Label->SetText(NameOf(_currentPetInventorySortMode));
    _petInventory.Clear();
    _listView->SetSources(this, this);
    _listView->ClearCells();
    SetTotalPetsCountText();
    SetWaiting(true);
}

void PetGrid::ShowPets(int fromIndex)
{
    _showPetIndex = fromIndex;
    SetTotalPetsCountText(); // Signing in may have brought more pets.
    _petInventoryController->InitializePetInventory();
    const auto& fetched = _petInventoryController->GetPetInventoryWithPagination(_currentPetInventorySortMode);
    if (_petInventory.NeedsFirstPage(static_cast<int>(fetched.size())))
        return GetFirstPage();
    SetWaiting(false);
    InitializePetInventory();
}

void PetGrid::SetTotalPetsCountText()
{
    // Until the first sign-in only the device knows of the player's first pet.
    const int onDevice = static_cast<int>(_userController->GetPetInventory().size());
    _petInventory.SetOwned(std::max(_userController->GetTotalPetsCount(), onDevice),
                           _userController->GetIsFreeBronzeEggClaimable());
    _totalPetsCountText->SetText(_petInventory.TotalCountText());
}

void PetGrid::SetWaiting(bool isWaiting)
{
    _preloader->SetActive(isWaiting);
    _sortModeButton->SetInteractable(!isWaiting);
    _sortModeButton->Face->SetSprite(isWaiting ? "kit/button_grey" : "kit/button_blue");
}

void PetGrid::InitializePetInventory()
{
    InitializePetInventoryList();
    _listView->RefillCells(_showPetIndex);
}

void PetGrid::InitializePetInventoryList()
{
    _petInventory.Fill(_petInventoryController->GetPetInventoryWithPagination(_currentPetInventorySortMode));
    _listView->SetTotalCount(_petInventory.Count());
}

void PetGrid::GetFirstPage()
{
    GetPageAfter("", [this](bool isInShownOrder)
    {
        if (!isInShownOrder)
            return; // it was asked for before the player chose this order
        SetWaiting(false);
        InitializePetInventory();
    });
}

void PetGrid::GetNextPage()
{
    GetPageAfter(_petInventory.LastPetId(), [this](bool isInShownOrder)
    {
        if (isInShownOrder)
            InitializePetInventoryList();
    });
}

void PetGrid::AskAgain()
{
    if (_preloader->IsActiveSelf())
        GetFirstPage();
    else
        GetNextPage();
}

// When the first page fails, the sign that it waits stays.
void PetGrid::GetPageAfter(const std::string& petId, Callback<bool> onPage)
{
    const auto onAnswer = [this, onPage = std::move(onPage)](ReturnCodes returnCode, const auto* answer)
    {
        _isAsking = false;
        if (!IsActiveAndEnabled())
            return;
        if (returnCode == ReturnCodes::OK)
        {
            PageCame.Raise();
            return onPage(answer->petInventorySortMode == _currentPetInventorySortMode);
        }
        _petInventory.StopPaging();
        if (returnCode != ReturnCodes::AllPetInventoryAlreadyReturned)
            PageFailed.Raise();
    };
    _isAsking = true;
    _petInventoryController->GetPetInventoryForwardWithPagination(_currentPetInventorySortMode, petId,
                                                                  Guard(this, onAnswer));
}

Ref<SceneObject> PetGrid::GetObject(int index)
{
    if (_petInventory.AsksForNextPage(index))
        GetNextPage();
    SceneObject& content = _listView->Content->Object();
    const auto item = ObjectPool::Take<PetInventoryPetInfoItemUI>(PetInventoryPetInfoItemTemplate, content);
    item->Object().SetLocalScale(CellScale);
    item->AddListenerToOnClickEvent([this](auto clicked) { PetClicked.Raise(clicked->GetPetDTO(), clicked->CurrentIndex()); });
    return &item->Object();
}

void PetGrid::ReturnObject(SceneObject& cell)
{
    ObjectPool::Return(cell);
}

void PetGrid::ProvideData(SceneObject& cell, int index)
{
    const auto item = cell.Find<PetInventoryPetInfoItemUI>();
    const SharedPet pet = _petInventory.At(index);
    if (!item || !pet)
        return;
    item->SetPetDTO(pet);
    item->SetPetInventoryIndex(index);
    item->UpdateUI();
}

void PetGrid::ChangeSortMode()
{
    _currentPetInventorySortMode = OtherOrder(_currentPetInventorySortMode);
    _sortModeButton->Label->SetText(NameOf(_currentPetInventorySortMode));
    _showPetIndex = 0;
    if (!_petInventoryController->GetPetInventoryWithPagination(_currentPetInventorySortMode).empty())
        return InitializePetInventory();

    SetWaiting(true);
    _petInventory.Clear();
    _listView->ClearCells();
    GetFirstPage();
}
