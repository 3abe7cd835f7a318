#include "pets/inventory/page/PetInventoryPage.h"

#include "backend/account/UserController.h"
#include "engine/pool/ObjectPool.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/PageController.h"
#include "pets/inventory/page/PetInventoryPetInfoItemUI.h"
#include "pets/inventory/PetInventoryController.h"
#include "plugins/kivo/KivoActionExtension.h"

void PetInventoryPage::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _pageController = controllers.PageController;
    _petInventoryController = controllers.PetInventoryController;
    _currentPetInventorySortMode = _userController->GetPetInventorySortMode();
    _userController->OnUserAuthFlowCompleted.Subscribe(this, &PetInventoryPage::OnUserAuthFlowCompleted);
}

void PetInventoryPage::ArrangePage(const PageArgs& args)
{
    _onClose = args.OnPageClose;
    _showPetIndex = args.As<PetInventoryPageArgs>().ShowPetIndex;
    _listView->SetSources(this, this);
    _sortModeButton->Label->SetText(NameOf(_currentPetInventorySortMode));
    SetTotalPetsCountText();
    ShowPreloader();
    if (_userController->IsUserAuthFlowCompleted())
        OnUserAuthFlowCompleted();
}

void PetInventoryPage::OnUserAuthFlowCompleted()
{
    if (IsPageClosed())
        return;
    SetTotalPetsCountText(); // Signing in may have brought more pets.
    _petInventoryController->InitializePetInventory();
    const auto& fetched = _petInventoryController->GetPetInventoryWithPagination(_currentPetInventorySortMode);
    if (_petInventory.NeedsFirstPage(static_cast<int>(fetched.size())))
        return GetFirstPage();
    HidePreloader();
    InitializePetInventory();
}

void PetInventoryPage::SetTotalPetsCountText()
{
    _petInventory.SetOwned(_userController->GetTotalPetsCount(), _userController->GetIsFreeBronzeEggClaimable());
    _totalPetsCountText->SetText(_petInventory.TotalCountText());
}

void PetInventoryPage::ShowPreloader()
{
    _preloader->SetActive(true);
    _sortModeButton->SetInteractable(false);
}

void PetInventoryPage::HidePreloader()
{
    _preloader->SetActive(false);
    _sortModeButton->SetInteractable(true);
}

void PetInventoryPage::InitializePetInventory()
{
    InitializePetInventoryList();
    _listView->RefillCells(_showPetIndex);
}

void PetInventoryPage::InitializePetInventoryList()
{
    _petInventory.Fill(_petInventoryController->GetPetInventoryWithPagination(_currentPetInventorySortMode));
    _listView->SetTotalCount(_petInventory.Count());
}

void PetInventoryPage::GetFirstPage()
{
    GetPageAfter("", [this](bool isInShownOrder)
    {
        HidePreloader();
        if (isInShownOrder)
            InitializePetInventory();
    });
}

void PetInventoryPage::GetPetInventoryForwardWithPaginationIfNecessary(int shownIndex)
{
    if (!_petInventory.AsksForNextPage(shownIndex))
        return;
    GetPageAfter(_petInventory.LastPetId(), [this](bool isInShownOrder)
    {
        if (isInShownOrder)
            InitializePetInventoryList();
    });
}

// After a failure no more is asked for. When it was the first page, the sign that the page waits stays.
void PetInventoryPage::GetPageAfter(const std::string& petId, Callback<bool> onPage)
{
    const auto onAnswer = [this, onPage = std::move(onPage)](ReturnCodes returnCode, const auto* answer)
    {
        if (IsPageClosed())
            return;
        if (returnCode != ReturnCodes::OK)
            return _petInventory.StopPaging();
        onPage(answer->petInventorySortMode == _currentPetInventorySortMode);
    };
    _petInventoryController->GetPetInventoryForwardWithPagination(_currentPetInventorySortMode, petId,
                                                                  Guard(this, onAnswer));
}

Ref<SceneObject> PetInventoryPage::GetObject(int index)
{
    GetPetInventoryForwardWithPaginationIfNecessary(index);
    SceneObject& content = _listView->Content->Object();
    const auto item = ObjectPool::Take<PetInventoryPetInfoItemUI>(PetInventoryPetInfoItemTemplate, content);
    item->AddListenerToOnClickEvent([this](auto clickedItem) { OnPetInfoItemButtonClicked(clickedItem); });
    return &item->Object();
}

void PetInventoryPage::ReturnObject(SceneObject& cell)
{
    ObjectPool::Return(cell);
}

void PetInventoryPage::ProvideData(SceneObject& cell, int index)
{
    const auto item = cell.Find<PetInventoryPetInfoItemUI>();
    const SharedPet pet = _petInventory.At(index);
    if (!item || !pet)
        return;
    item->SetPetDTO(pet);
    item->SetPetInventoryIndex(index);
    item->UpdateUI();
}

void PetInventoryPage::OnSortModeButtonClicked()
{
    _currentPetInventorySortMode = OtherOrder(_currentPetInventorySortMode);
    _sortModeButton->Label->SetText(NameOf(_currentPetInventorySortMode));
    _showPetIndex = 0;
    if (!_petInventoryController->GetPetInventoryWithPagination(_currentPetInventorySortMode).empty())
        return InitializePetInventory();

    ShowPreloader();
    _petInventory.Clear();
    _listView->ClearCells();
    GetFirstPage();
}

void PetInventoryPage::OnPetInfoItemButtonClicked(Ref<PetInventoryPetInfoItemUI> item)
{
    if (!item || IsPageClosed())
        return;

    PetInfoPageArgs args;
    args.PetDTO = item->GetPetDTO();
    args.PetIndex = item->CurrentIndex();
    args.OnPageClose = [pages = _pageController, index = args.PetIndex]
    {
        PetInventoryPageArgs backAtThePet;
        backAtThePet.ShowPetIndex = index;
        pages->ShowPetInventoryPage(backAtThePet);
    };
    _pageController->ShowPetInfoPage(args);
    CloseAndKeepSortMode();
}

void PetInventoryPage::OnCloseButtonClicked()
{
    _closeButton->SetInteractable(false);
    CloseAndKeepSortMode();
}

void PetInventoryPage::CloseAndKeepSortMode()
{
    ClosePage(true, [user = _userController, sortMode = _currentPetInventorySortMode, onClose = _onClose]
    {
        user->SetPetInventorySortMode(sortMode);
        SafeInvoke(onClose);
    });
}

// The cells go back to the pool, for the next opening.
void PetInventoryPage::OnPageHideStarted()
{
    _listView->ClearCells();
}
