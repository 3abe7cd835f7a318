#include "pets/inventory/page/PetInventoryPetInfoItemUI.h"

#include "backend/account/UserController.h"
#include "foundation/registry/ControllerManager.h"
#include "pets/widgets/PetRarity.h"

void PetInventoryPetInfoItemUI::OnCreate()
{
    _userController = ControllerManager::Instance->UserController;
    _userController->OnEquippedPetChanged.Subscribe(this, &PetInventoryPetInfoItemUI::ShowWhetherEquipped);
}

void PetInventoryPetInfoItemUI::AddListenerToOnClickEvent(Callback<Ref<PetInventoryPetInfoItemUI>> onClick)
{
    _button->Clicked().Subscribe(this, [this, onClick] { onClick(this); });
}

void PetInventoryPetInfoItemUI::RemoveAllOnClickListeners()
{
    _button->Clicked().Clear();
}

void PetInventoryPetInfoItemUI::UpdateUI()
{
    if (!_petDTO)
        return;
    const float star = _petDTO->star;
    ShowWhetherEquipped();
    _stars->FillStarsByStarValue(star);
    _petStarValueText->SetText(RarityText(star));
    _petInventoryPetController->InitializePet(_petDTO);
    _background->SetSprite(RaritySprite("pet_inventory/cell_", RarityBadgeOf(star)));
}

void PetInventoryPetInfoItemUI::ShowWhetherEquipped()
{
    _petEquippedOutline->SetActive(_petDTO && _petDTO->petId == _userController->GetEquippedPetId());
}

void PetInventoryPetInfoItemUI::OnDisable()
{
    RemoveAllOnClickListeners();
    _petDTO = nullptr;
    _currentIndex = -1;
}
