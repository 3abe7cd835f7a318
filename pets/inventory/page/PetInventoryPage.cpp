#include "pets/inventory/page/PetInventoryPage.h"

#include "backend/account/UserController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/PageController.h"
#include "plugins/kivo/KivoActionExtension.h"

void PetInventoryPage::OnCreate()
{
    _userController = ControllerManager::Instance->UserController;
    _pageController = ControllerManager::Instance->PageController;
    _userController->OnUserAuthFlowCompleted.Subscribe(this, &PetInventoryPage::OnUserAuthFlowCompleted);
    _petGrid->PetClicked.Subscribe(this, &PetInventoryPage::OnPetInfoItemButtonClicked);
}

void PetInventoryPage::ArrangePage(const PageArgs& args)
{
    _onClose = args.OnPageClose;
    _showPetIndex = args.As<PetInventoryPageArgs>().ShowPetIndex;
    _petGrid->Prepare();
    if (_userController->IsUserAuthFlowCompleted())
        OnUserAuthFlowCompleted();
}

void PetInventoryPage::OnUserAuthFlowCompleted()
{
    if (!IsPageClosed())
        _petGrid->ShowPets(_showPetIndex);
}

void PetInventoryPage::OnPetInfoItemButtonClicked(const SharedPet& pet, int index)
{
    if (IsPageClosed())
        return;

    PetInfoPageArgs args;
    args.PetDTO = pet;
    args.PetIndex = index;
    args.OnPageClose = [pages = _pageController, index]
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
    ClosePage(true, [user = _userController, sortMode = _petGrid->Order(), onClose = _onClose]
    {
        user->SetPetInventorySortMode(sortMode);
        SafeInvoke(onClose);
    });
}

// Its cells go back to the pool, for the next opening.
void PetInventoryPage::OnPageHideStarted()
{
    _petGrid->Object().SetActive(false);
}
